import type { PositionProgrammable, RachatProgParams } from '@zuv/models';
import { capitalizeFirstLetter, getArrondisInf, groupBy, later, monthsBetween, sumAmounts } from '@zuv/utils';
import {
  facteurPeriodicite,
  type FormsProgramme,
  JOUR_RETRAIT_PROG,
  type MontantPeriodeForm,
  type PeriodiciteRachat,
  type SouhaitEpargneForm,
} from '../../core/rachat/rachat.model';

/** What the account keeper allows, for one periodicity. */
export interface Limites {
  /** Months between two instalments. */
  facteur: number;
  /** Months. */
  dureeMinRachatProg: number;
  dureeMaxRachatProg: number;
  /** The least of one instalment, and of all together. */
  montantMinRachatProgParEch: number;
  montantMinRachatProgAutorise: number;
}

export function limitesOf(
  periodicite: PeriodiciteRachat,
  montantMin: number,
  dureeMin: number,
  dureeMax: number,
): Limites {
  const facteur = facteurPeriodicite[periodicite];
  return {
    facteur,
    dureeMinRachatProg: dureeMin,
    dureeMaxRachatProg: dureeMax,
    montantMinRachatProgParEch: montantMin * facteur,
    montantMinRachatProgAutorise: montantMin * dureeMin * facteur,
  };
}

/** The n-th 15th to come; on a 15th, that day's is past. */
export function calculDate(n: number, today: string): string {
  const thisMonths = `${today.slice(0, 8)}${JOUR_RETRAIT_PROG}`;
  return later(thisMonths, { months: today < thisMonths ? n - 1 : n });
}

/** The 15ths to come, from the `first` of them to the `last`. */
export function datesBetween(first: number, last: number, today: string): string[] {
  return Array.from({ length: last - first + 1 }, (_, index) => calculDate(first + index, today));
}

/** How many 15ths there are from the next one to this month's. */
export function calculNbEcheances(fin: string, today: string): number {
  return monthsBetween(calculDate(1, today), fin) + 1;
}

const timesIn = (total: number, part: number) => getArrondisInf(total / part, 0);

/** The months in which a schedule may end, given what is available. */
export function moisDeFin(disponible: number, limites: Limites, today: string): string[] {
  const { facteur, dureeMinRachatProg, dureeMaxRachatProg, montantMinRachatProgParEch } = limites;
  const longest = Math.min(dureeMaxRachatProg, timesIn(disponible, montantMinRachatProgParEch) * facteur);
  return datesBetween(Math.max(dureeMinRachatProg, facteur), longest, today);
}

export interface Duree {
  annee: number;
  mois: number;
}

/** In months below two years. */
export function dureeOf(months: number): Duree {
  return months < 24 ? { annee: 0, mois: months } : { annee: Math.floor(months / 12), mois: months % 12 };
}

/** Counts both this month and the last. A yearly schedule of two years or more lasts a year for each instalment. */
export function dureeFromNowUntil(fin: string, today: string, isAnnuel: boolean): Duree {
  if (!isAnnuel) return dureeOf(monthsBetween(today, fin) + 1);
  const duree = dureeOf(calculNbEcheances(fin, today));
  return duree.annee ? { ...duree, mois: 0 } : duree;
}

/** How long a total lasts with this instalment, told no longer than a schedule may be. */
export function calculDuree(total: number, montant: number, { facteur, dureeMaxRachatProg }: Limites): Duree {
  return dureeOf(montant ? Math.min(timesIn(total, montant) * facteur, dureeMaxRachatProg) : 0);
}

export const nbRetraitsOf = (nbEcheances: number, { facteur }: Limites): number =>
  Math.floor(nbEcheances / facteur);

/** The bounds of one instalment. */
export function bornesOf(critere: MontantPeriodeForm, disponible: number, limites: Limites) {
  const { facteur, dureeMinRachatProg, dureeMaxRachatProg, montantMinRachatProgParEch: least } = limites;
  if (critere.typeRetrait === 'periode') {
    return {
      minMontantPossible: least,
      montantEchMax: timesIn(disponible, nbRetraitsOf(critere.nbEcheances, limites)),
    };
  }
  const isTooLong = timesIn(critere.montant, least) * facteur > dureeMaxRachatProg;
  const minMontantPossible = isTooLong ? timesIn(critere.montant * facteur, dureeMaxRachatProg) : least;
  return {
    minMontantPossible,
    // Yearly, the shortest schedule may last longer than the longest.
    montantEchMax: Math.max(getArrondisInf(critere.montant / dureeMinRachatProg, 2), minMontantPossible),
  };
}

/** The companies that offer schedules, each with its families of plans. */
export function entreprisesOf(positions: readonly PositionProgrammable[]) {
  return Object.entries(groupBy(positions, 'idEnt')).map(([idEnt, held]) => ({
    idEnt,
    nomEntreprise: held[0]!.nomEntreprise,
    regroupements: [...new Set(held.map(({ codeRegroupement }) => codeRegroupement))],
  }));
}

export function pochesOf(
  positions: readonly PositionProgrammable[],
  { frequenceForm }: FormsProgramme,
): SouhaitEpargneForm[] {
  const chosen = positions.filter(
    ({ idEnt, codeRegroupement }) =>
      idEnt === frequenceForm?.entreprise && codeRegroupement === frequenceForm.regroupement,
  );
  return Object.entries(groupBy(chosen, 'naturePoche')).map(([naturePoche, held]) => ({
    naturePoche,
    montant: sumAmounts(held.map(({ mtBrutDispo }) => mtBrutDispo)),
  }));
}

/** Absent until every step has its answer. */
export function rachatProgParamsOf(
  forms: FormsProgramme,
  limites: Limites,
  today: string,
): RachatProgParams | undefined {
  const { frequenceForm, souhaitEpargneForm, montantPeriodeForm: critere, montantPercuForm } = forms;
  const { periodicite, moisExecution, entreprise, regroupement } = frequenceForm ?? {};
  if (!periodicite || !entreprise || !regroupement || !souhaitEpargneForm || !critere || !montantPercuForm)
    return undefined;
  return {
    idEnt: entreprise,
    codeRegroupement: regroupement,
    natureFiscale: (regroupement === 'ER' ? 'RETRAITE_' : '') + souhaitEpargneForm.naturePoche,
    frequence: capitalizeFirstLetter(periodicite),
    moisExecution: moisExecution ?? calculDate(1, today),
    montant: montantPercuForm.montantCible,
    ...(critere.typeRetrait === 'montant'
      ? { montantTotal: critere.montant }
      : { nombreOccurrencesDemande: nbRetraitsOf(critere.nbEcheances, limites) }),
  };
}
