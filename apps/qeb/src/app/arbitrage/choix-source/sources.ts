import type { AvoirsEligibles, DispositifCible, DispositifEligible, FondsArbitrable } from '@zuv/models';
import { frenchDay, getArrondis, getArrondisInf, removeDuplicates, sumAmounts } from '@zuv/utils';
import type { ChoixSource, DatesVl } from '../../core/arbitrage/arbitrage.model';
import { precisionOf, sumParts } from '../../core/arbitrage/echeances';
import { getEcheancesFiltrees, getListEcheances } from '../../core/utils/maturity-dates';
import { getDispoSource, getFondSource, type SourceForm } from '../../core/utils/source-amount';
import type { DatesFonds, PlanSource } from '../arbitrage.types';

const PILOTE = 'pilote-';

/** What a switch can sell: one fund, or all the funds of a managed part. */
export interface Source {
  idDispositif: string;
  /** The fund's identifier, or "pilote-" and the part's. */
  key: string;
  pilote: boolean;
  /** With the maturities that are kept. */
  fonds: FondsArbitrable[];
  /** What these are worth. */
  montant: number;
}

export const nbPartsOf = ({ echeances }: FondsArbitrable) =>
  sumParts(echeances.map(one => one.nbPartsArbitrable));
export const montantOf = ({ echeances }: FondsArbitrable) =>
  sumAmounts(echeances.map(one => one.mntArbitrable));

/** All the sub-plans of the chosen one's plan and pocket. */
export function getPlanSource(
  eligibles: readonly DispositifEligible[],
  id: string | undefined,
): PlanSource | undefined {
  const chosen = eligibles.find(({ idDispositif }) => idDispositif === id);
  const isOfPlan = (one: DispositifEligible) =>
    one.codeDispositifMetier === chosen?.codeDispositifMetier &&
    (!chosen.naturePoche || one.naturePoche === chosen.naturePoche);
  return chosen && [chosen, ...eligibles.filter(one => one !== chosen && isOfPlan(one))];
}

/** The days on which something can be switched, the earliest first. */
export function getEcheances(avoirs: readonly AvoirsEligibles[]): string[] {
  const echeances = avoirs.flatMap(({ fonds }) => fonds).flatMap(fond => fond.echeances);
  return getListEcheances([{ echeances: echeances.filter(one => one.nbPartsArbitrable) }]).sort();
}

/** The funds with the maturities of these days, or with all for no day. A fund that keeps none is left out. */
export function filterByEcheance(
  fonds: readonly FondsArbitrable[],
  days: readonly string[],
): FondsArbitrable[] {
  return fonds
    .map(fond => {
      const open = fond.echeances.filter(({ nbPartsArbitrable }) => nbPartsArbitrable);
      return { ...fond, echeances: days.length ? getEcheancesFiltrees(open, days) : open };
    })
    .filter(({ echeances }) => echeances.length);
}

function sourceOf(idDispositif: string, key: string, fonds: FondsArbitrable[]): Source {
  return {
    idDispositif,
    key,
    pilote: key.includes(PILOTE),
    fonds,
    montant: sumAmounts(fonds.map(montantOf)),
  };
}

/** What can be chosen; then, to tell why, what is held and has no unit left to switch. */
export function getSources(
  plan: readonly DispositifEligible[],
  avoirs: readonly AvoirsEligibles[],
  days: readonly string[],
): Source[] {
  const sources = avoirs.flatMap(({ idDispositif, fonds }) => {
    const kept = filterByEcheance(fonds, days);
    const heldBack = fonds.filter(fond => !fond.nbPartsArbitrable).map(fond => ({ ...fond, echeances: [] }));
    const all = [...kept, ...heldBack];
    if (!plan.find(one => one.idDispositif === idDispositif)?.pilote) {
      return all.map(fond => sourceOf(idDispositif, fond.idFonds, [fond]));
    }
    return all.length ? sourceOf(idDispositif, PILOTE + idDispositif, all) : [];
  });
  return [...sources.filter(({ montant }) => montant), ...sources.filter(({ montant }) => !montant)];
}

export function toSourceForm({ idDispositif, key }: Source, montant: number): SourceForm {
  return { [idDispositif]: { fond: key, [key]: { montant } } };
}

/** The source that the saver has chosen, over the maturities that he has kept. */
export function getSource(
  avoirs: readonly AvoirsEligibles[],
  { fondsSource, echeances }: ChoixSource,
): Source {
  const [idDispositif = '', key = ''] = [getDispoSource(fondsSource), getFondSource(fondsSource)];
  const held = avoirs.find(one => one.idDispositif === idDispositif)?.fonds ?? [];
  const fonds = key.includes(PILOTE) ? held : held.filter(({ idFonds }) => idFonds === key);
  return sourceOf(idDispositif, key, filterByEcheance(fonds, echeances));
}

/** The units of a fund that an amount is sure to take: rounded down, for the hint under the field. */
export function calculPartFond(montant: number, fond: FondsArbitrable): number {
  const worth = montantOf(fond);
  return worth && getArrondisInf((montant * nbPartsOf(fond)) / worth, precisionOf(fond));
}

/** The units that an amount sells of each fund: the same fraction of all, and every unit for the whole amount. */
export function getNbresParts(source: Source, montant: number): number[] {
  const fraction = source.montant && Math.min(montant / source.montant, 1);
  return source.fonds.map(fond => getArrondis(nbPartsOf(fond) * fraction, precisionOf(fond)));
}

/** When the last of these funds is valued, and paid. */
export function getDernieresDates(
  fonds: readonly { idFonds: string }[],
  dates: DatesFonds,
): DatesVl | undefined {
  const known = fonds.flatMap(({ idFonds }) => dates[idFonds] ?? []);
  const latest = (field: keyof DatesVl) =>
    known
      .flatMap(one => (one[field] ? frenchDay(one[field]) : []))
      .sort()
      .at(-1) ?? '';
  return known.length
    ? { dateProchaineVL: latest('dateProchaineVL'), dateDenouement: latest('dateDenouement') }
    : undefined;
}

/** The sub-plans that a source may go to. A fund that waits for a threshold is no target of its own. */
export function getFondsCibles(
  plan: readonly DispositifEligible[],
  avoirs: readonly AvoirsEligibles[],
  choix: ChoixSource,
): DispositifCible[] {
  const { idDispositif, key, pilote, fonds } = getSource(avoirs, choix);
  const idFonds = pilote ? fonds[0]?.idFondsMaitre : key;
  const cibles = plan
    .filter(part => (pilote ? part.idDispositif === idDispositif : !part.pilote))
    .map(part => part.fonds.find(({ id }) => id === idFonds) ?? (pilote ? part.fonds[0] : undefined))
    .flatMap(fond => fond?.dispositifsCible.dispositifs ?? []);
  return removeDuplicates(cibles, 'idDispositif')
    .map(cible =>
      choix.seuil && !cible.pilote ? { ...cible, fonds: cible.fonds.filter(({ id }) => id !== key) } : cible,
    )
    .filter(cible => cible.fonds.length);
}
