import { formatNumber } from '../../pipes/format-number';

export type AmountUnit = 'euros' | 'pourcentage' | 'jours';

/** Why a text is no amount, with the sentence that says so. */
export interface AmountFault {
  name: 'notANumber' | 'negative' | 'tooFine' | 'ambiguous';
  key: string;
  interpolation?: { count: number } | { whole: string; decimal: string };
}

export interface ReadAmount {
  /** Null for an empty text, and for a faulty one. */
  value: number | null;
  fault: AmountFault | null;
}

interface Field {
  unit?: AmountUnit;
  decimals?: number;
  /** English has it for thousands; this one was typed before decimals, as on a telephone whose keypad has no dot. */
  isDecimalComma?: boolean;
}

/** Reads what is typed or pasted: "1 234,5 €", "1234.50", "1,234.50". No percentage has thousands. */
export function readAmount(
  text: string,
  language: string,
  { unit = 'euros', decimals = 2, isDecimalComma = false }: Field = {},
): ReadAmount {
  const figures = text.replace(/^[\s€%]+|[\s€%]+$|\s/g, '').replace('\u2212', '-');
  if (!figures) return { value: null, fault: null };

  const mark = unit === 'pourcentage' ? '' : thousandsMark(figures, language, decimals, isDecimalComma);
  if (mark === null) {
    const whole = formatNumber(Number(figures.replace(/[.,]/, '')), language, 0);
    const decimal = formatNumber(Number(figures.replace(',', '.')), language, decimals);
    return refuse('ambiguous', 'ui.form.amount.ambiguous', { whole, decimal });
  }
  const number = figures.replaceAll(mark, '').replace(',', '.');
  if (!/^[+-]?(\d{1,12}\.?\d*|\.\d+)$/.test(number))
    return refuse('notANumber', 'ui.form.amount.not_a_number');
  const value = Number(number) || 0;
  if (value < 0) return refuse('negative', 'ui.form.amount.negative');
  // In the text: as a number, "20.000" has no decimals.
  const isTooFine = (number.split('.')[1]?.length ?? 0) > decimals;
  return isTooFine
    ? refuse('tooFine', 'ui.form.amount.too_fine', { count: decimals })
    : { value, fault: null };
}

/** The comma or dot that separates thousands, if any. Null where it may as well stand before decimals: the saver is asked. */
function thousandsMark(
  figures: string,
  language: string,
  decimals: number,
  isDecimalComma: boolean,
): string | null {
  const [, sure] = /^\d{1,3}([.,])\d{3}(?:(?:\1\d{3})+|(?:\1\d{3})*(?!\1)[.,]\d*)$/.exec(figures) ?? [];
  if (sure) return sure;
  const [, mark, rest = ''] = /^[1-9]\d{0,2}([.,])(\d+)$/.exec(figures) ?? [];
  const isGroup = rest.length === 3;
  if (!language.startsWith('en')) return isGroup ? null : '';
  if (isDecimalComma && !isGroup) return '';
  // "12,50.00" is "12,500.00" with a figure erased, and "12,50" may be what is left of it in the end.
  if (/,\d*\.\d+$/.test(figures)) return ',';
  if (mark === ',') return isGroup ? mark : null;
  return isGroup && decimals < 3 ? null : '';
}

function refuse(
  name: AmountFault['name'],
  key: string,
  interpolation?: AmountFault['interpolation'],
): ReadAmount {
  return { value: null, fault: { name, key, interpolation } };
}
