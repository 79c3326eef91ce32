/**
 * Rounds on the decimal value, halves away from zero: 1.005 gives 1.01. The last digits of a computed number,
 * where 3 × 1.15 is 3.4499999999999997, don't count. An empty entry is 0.
 */
export function getArrondis(value: number | string | null | undefined, decimals: number): number {
  const number = Number(value ?? 0);
  const rounded = shift(Math.round(shift(Number(Math.abs(number).toPrecision(15)), decimals)), -decimals);
  return number < 0 && rounded > 0 ? -rounded : rounded;
}

/** Rounds down on the decimal value: 4.35 stays 4.35, though 4.35 × 100 is 434.99999999999994. */
export function getArrondisInf(value: number, decimals: number): number {
  return shift(Math.floor(shift(Number(value.toPrecision(15)), decimals)), -decimals);
}

/** An amount in euros, held as a number or a text, to the cent. */
export function toFixedNumber(amount: number | string | null | undefined): number {
  return getArrondis(amount, 2);
}

/** `part` in percent of `total`, to two decimals; 0 when there is no total. */
export function getPercentage(total: number, part: number | null | undefined): number {
  return total ? getArrondis(((part ?? 0) * 100) / total, 2) : 0;
}

/** Adds up amounts of money; a missing one is 0. */
export function sumAmounts(amounts: readonly (number | null | undefined)[]): number {
  return getArrondis(
    amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0),
    2,
  );
}

/** Moves the decimal point in the text of the number: a multiplication would bring binary remainders. */
function shift(value: number, places: number): number {
  if (!Number.isFinite(value)) return value;
  const [digits, exponent = 0] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}

/** Count of decimals that a number is written with: 0 for a whole one, 8 for 1.5e-7. */
export function getNumberPrecision(value: number): number {
  const [digits = '', exponent = 0] = String(value).split('e');
  return Math.max(0, (digits.split('.')[1]?.length ?? 0) - Number(exponent));
}
