import type { AvoirsEligibles, EcheanceArbitrable, FondsArbitrable } from '@zuv/models';
import { frenchDay, getArrondis, groupBy, sumAmounts } from '@zuv/utils';

/** Decimals of a fund's units. */
export const precisionOf = ({ precisionParts }: Pick<FondsArbitrable, 'precisionParts'>) =>
  precisionParts || 4;

/** Adds up units without the remainders of binary numbers, which lie far below any fund's precision. */
export function sumParts(parts: readonly (number | null | undefined)[]): number {
  return getArrondis(
    parts.reduce<number>((sum, one) => sum + (one ?? 0), 0),
    8,
  );
}

/** A fund can have two maturities on one day, and an order names a maturity by its day alone: they become one. */
export function foldEcheances(avoirs: AvoirsEligibles): AvoirsEligibles {
  const fold = (echeances: EcheanceArbitrable[]) => {
    const withDays = echeances.map(echeance => ({ ...echeance, day: frenchDay(echeance.dateEcheance) }));
    return Object.values(groupBy(withDays, 'day')).map(same => ({
      dateEcheance: same[0]!.dateEcheance,
      nbPartsArbitrable: sumParts(same.map(({ nbPartsArbitrable }) => nbPartsArbitrable)),
      mntArbitrable: sumAmounts(same.map(({ mntArbitrable }) => mntArbitrable)),
    }));
  };
  return { ...avoirs, fonds: avoirs.fonds.map(fond => ({ ...fond, echeances: fold(fond.echeances) })) };
}
