import type { EcheanceFonds, PositionFonds } from '@zuv/models';
import { frenchDay, getArrondis, sumAmounts } from '@zuv/utils';
import { RETRAITE } from '../../core/dispositifs/retirement';

/** What is held of one fund until one day. */
export interface Echeance extends EcheanceFonds {
  associatedFond: Omit<PositionFonds, 'positionSalarieFondsEchDto'>;
  /** Day as a number that can be compared: 20260314. */
  formattedDate: number;
}

export interface Echeancier {
  listeDispo: Echeance[];
  totalDispo: number;
  /** In the order of their days. */
  listeByDate: { date: string; total: number; listEcheance: Echeance[] }[];
  listeRetraite: Echeance[];
  totalRetraite: number;
}

/** A fund, with what a row of the schedule holds of it. */
export type LigneAvoir = Echeance['associatedFond'] & { nbPartsCourant: number; mtBrutDispoCourant: number };

export const dayStamp = (day: string) => Number(day.replaceAll('-', ''));
const retirement = dayStamp(RETRAITE);

/** Sorts everything that is held by the day on which it becomes available. */
export function toEcheancier(fonds: readonly PositionFonds[], today: number): Echeancier {
  const echeances = fonds
    .flatMap(({ positionSalarieFondsEchDto, ...associatedFond }) =>
      (positionSalarieFondsEchDto ?? []).map(echeance => ({
        ...echeance,
        associatedFond,
        formattedDate: dayStamp(frenchDay(echeance.dtEcheance)),
      })),
    )
    .filter(({ mtBrut }) => mtBrut > 0)
    .sort((a, b) => a.formattedDate - b.formattedDate);

  const listeRetraite = echeances.filter(({ formattedDate }) => formattedDate === retirement);
  const listeDispo = echeances.filter(({ formattedDate }) => formattedDate <= today);
  const later = echeances.filter(({ formattedDate: day }) => day > today && day !== retirement);
  const days = [...new Set(later.map(({ formattedDate }) => formattedDate))];
  return {
    listeDispo,
    totalDispo: totalOf(listeDispo),
    listeByDate: days.map(day => {
      const listEcheance = later.filter(({ formattedDate }) => formattedDate === day);
      return { date: listEcheance[0]!.dtEcheance, total: totalOf(listEcheance), listEcheance };
    }),
    listeRetraite,
    totalRetraite: totalOf(listeRetraite),
  };
}

/** One line for each fund, in the order in which they first come. */
export function mergeEcheances(echeances: readonly Echeance[]): LigneAvoir[] {
  const lines = new Map<string, LigneAvoir>();
  for (const { associatedFond, nbParts, mtBrut } of echeances) {
    const { nbPartsCourant = 0, mtBrutDispoCourant = 0 } = lines.get(associatedFond.idFonds) ?? {};
    lines.set(associatedFond.idFonds, {
      ...associatedFond,
      nbPartsCourant: getArrondis(nbPartsCourant + nbParts, 4),
      mtBrutDispoCourant: getArrondis(mtBrutDispoCourant + mtBrut, 2),
    });
  }
  return [...lines.values()];
}

const totalOf = (echeances: readonly Echeance[]) => sumAmounts(echeances.map(({ mtBrut }) => mtBrut));
