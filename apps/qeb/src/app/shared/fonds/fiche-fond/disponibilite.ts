import type { EcheanceFonds } from '@zuv/models';
import { frenchDay, frenchTime, sumAmounts } from '@zuv/utils';

/** When a holding becomes available, seen from a moment. */
export interface Disponibilite {
  dejaDisponible: number;
  /** Earliest first, those of amount 0 included. */
  echeancesFuturs: EcheanceFonds[];
  /** All of it is more than ten calendar years ahead: at retirement. */
  isRetraite: boolean;
}

/** Nothing for a holding without maturities. */
export function disponibilite(
  echeances: readonly EcheanceFonds[] | null | undefined,
  now: Date,
): Disponibilite | null {
  if (!echeances?.length) return null;
  const moment = frenchTime(now);
  const year = (date: string | Date) => Number(frenchDay(date).slice(0, 4));
  const isAhead = ({ dtEcheance }: EcheanceFonds) => frenchTime(dtEcheance) > moment;
  return {
    dejaDisponible: sumAmounts(echeances.filter(echeance => !isAhead(echeance)).map(({ mtBrut }) => mtBrut)),
    echeancesFuturs: echeances
      .filter(isAhead)
      .sort((a, b) => frenchTime(a.dtEcheance).localeCompare(frenchTime(b.dtEcheance))),
    isRetraite: echeances.every(({ dtEcheance }) => year(dtEcheance) - year(now) > 10),
  };
}
