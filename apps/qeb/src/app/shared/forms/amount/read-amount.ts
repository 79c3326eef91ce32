import { getNumberPrecision } from '@zuv/utils';

export type AmountUnit = 'euros' | 'pourcentage' | 'jours';

/** Why a text is no amount. */
export type AmountFault = 'notANumber' | 'negative' | 'tooFine';

export interface ReadAmount {
  /** Null for an empty text, and for a faulty one. */
  value: number | null;
  fault: AmountFault | null;
}

/** Reads what is typed or pasted: "1 234,5 €", "1234.50", "1,234.50". */
export function readAmount(text: string, decimals = 2): ReadAmount {
  const figures = withoutThousands(text.replace(/[\s€%]/g, '').replace('\u2212', '-')).replace(',', '.');
  if (!figures) return { value: null, fault: null };
  if (!/^[+-]?(\d{1,12}\.?\d*|\.\d+)$/.test(figures)) return { value: null, fault: 'notANumber' };
  const value = Number(figures) || 0;
  if (value < 0) return { value: null, fault: 'negative' };
  return getNumberPrecision(value) > decimals ? { value: null, fault: 'tooFine' } : { value, fault: null };
}

/** A comma or a dot separates thousands only where the other one follows: alone, "1,234" could mean either. */
function withoutThousands(figures: string): string {
  const [, mark] = /^-?\d{1,3}([.,])\d{3}(?:\1\d{3})*(?!\1)[.,]\d*$/.exec(figures) ?? [];
  return mark ? figures.replaceAll(mark, '') : figures;
}

/** Key of the sentence for each fault. */
export const AMOUNT_FAULT_TEXTS: Readonly<Record<AmountFault, string>> = {
  notANumber: 'ui.form.amount.not_a_number',
  negative: 'ui.form.amount.negative',
  tooFine: 'ui.form.amount.too_fine',
};
