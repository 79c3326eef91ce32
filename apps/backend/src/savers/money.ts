// The application's own arithmetic, so that both sides agree to the cent.
export { getArrondis as rounded, sumAmounts as total, toFixedNumber as cents } from '@zuv/utils/numbers';
export { splitAmount as cut } from '@zuv/utils/split';

/** "1 742,60 €", with the no-break spaces of French typography. */
export function inEuros(amount: number): string {
  return `${new Intl.NumberFormat('fr-FR', { minimumFractionDigits: 2 })
    .format(amount)
    .replaceAll('\u202f', '\u00a0')}\u00a0€`;
}
