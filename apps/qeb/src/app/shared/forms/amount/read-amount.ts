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

/** A comma or a dot before three figures, and what follows them: further thousands, or decimals behind the other mark. */
const THREE_FIGURES = /^[1-9]\d{0,2}([.,])\d{3}((?:\1\d{3})*(?:(?!\1)[.,]\d*)?)$/;

/**
 * Reads what is typed or pasted: "1 234,5 €", "1234.50", "1,234.50". Alone, the comma of "1,234" separates thousands in
 * English; in French it is as likely a decimal one, and the saver is asked which she means. No percentage has thousands.
 */
export function readAmount(
  text: string,
  language: string,
  { unit = 'euros', decimals = 2 }: { unit?: AmountUnit; decimals?: number } = {},
): ReadAmount {
  const figures = text.replace(/^[\s€%]+|[\s€%]+$|\s/g, '').replace('\u2212', '-');
  if (!figures) return { value: null, fault: null };

  const [, mark = '', more] = THREE_FIGURES.exec(figures) ?? [];
  const isAlone = !!mark && !more && unit !== 'pourcentage';
  const isComma = formatNumber(1000, language, 0).includes(',');
  const separatesThousands = !!more || (isAlone && isComma && mark === ',');
  const number = (separatesThousands ? figures.replaceAll(mark, '') : figures).replace(',', '.');
  if (isAlone && !separatesThousands && (!isComma || decimals < 3)) {
    const whole = formatNumber(Number(figures.replace(mark, '')), language, 0);
    const decimal = formatNumber(Number(number), language, decimals);
    return refuse('ambiguous', 'ui.form.amount.ambiguous', { whole, decimal });
  }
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

function refuse(
  name: AmountFault['name'],
  key: string,
  interpolation?: AmountFault['interpolation'],
): ReadAmount {
  return { value: null, fault: { name, key, interpolation } };
}
