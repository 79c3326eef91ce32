import {
  type BaseJuridique,
  DEBLOCAGES_PLAFONNES,
  type Entreprise,
  type InstructionEnCours,
  type Operation,
  type PositionDispositif,
  type PositionEligible,
  type TypeAvoirs,
} from '@zuv/models';
import { groupBy, sumAmounts, toFixedNumber } from '@zuv/utils';
import { waitsForRetirement } from '../../core/dispositifs/retirement';
import type { InfosRachatExceptionnel } from '../../core/rachat/rachat.model';

export type TypeEpargne = 'ES' | 'RC';

/** What holds back the savings of one plan. */
export type BlocagesPlan = Pick<PositionEligible, 'libelleDispositifMetier' | 'blocages' | 'insOpeEnCours'>;

export const MOTIF_EXCEPTIONNEL = 'POUVOIR_ACHAT';
/** Net, for all exceptional releases together. */
const PLAFOND_EXCEPTIONNEL = 10_000;

/** Savers never see an "ART39", nor can they have it released. */
export const mtIndispoOf = (plans: readonly PositionDispositif[]): number =>
  sumAmounts(
    plans
      .filter(({ typeDispositif }) => typeDispositif !== 'ART39')
      .map(({ mtBrut, mtBrutDispo }) => mtBrut - mtBrutDispo),
  );

/** The kinds of which the saver has unavailable savings, in one company or in all. */
export function typesEpargneOf(plans: readonly PositionDispositif[], idEntreprise = ''): TypeEpargne[] {
  const held = plans.filter(
    plan => mtIndispoOf([plan]) > 0 && (!idEntreprise || plan.idEntreprise === idEntreprise),
  );
  return (['ES', 'RC'] as const).filter(type => held.some(plan => !!plan.idContratPER === (type === 'RC')));
}

/** In the order of the plans. */
export function getEntreprisesAvecAvoirs(
  plans: readonly PositionDispositif[],
  entreprises: readonly Entreprise[],
): Entreprise[] {
  const ids = new Set(plans.filter(({ mtBrut }) => mtBrut > 0).map(({ idEntreprise }) => idEntreprise));
  return [...ids].flatMap(id => entreprises.find(({ idEntreprise }) => idEntreprise === id) ?? []);
}

/** The two conditions may be met by two companies. */
export function getFlagRachatProgrammesAutorisee(entreprises: readonly Entreprise[]): boolean {
  return (
    entreprises.some(({ typeClient }) => typeClient === 'Client') &&
    entreprises.some(({ habilitationEntreprise: may }) => may.flagRachatProg && may.hasPrestationRP)
  );
}

/** The cases by their motive, the motives in the order of their first case. A case without a motive isn't offered. */
export function casParMotif(
  cases: readonly BaseJuridique[],
  type: TypeEpargne,
): Record<string, BaseJuridique[]> {
  const [code, ordre] =
    type === 'ES'
      ? (['codeMotifPrincWebZuv', 'ordreMotifPrincWebZuv'] as const)
      : (['codeMotifPrincWebArt83', 'ordreMotifPrincWebArt83'] as const);
  const offered = cases.filter(one => one[code]);
  const groups = Object.entries(groupBy(offered, code));
  return Object.fromEntries(groups.sort(([, [a]], [, [b]]) => Number(a?.[ordre]) - Number(b?.[ordre])));
}

export function infosExceptionnelOf(
  operations: readonly Operation[],
  multiEntreprise: boolean,
): InfosRachatExceptionnel {
  const released = operations.filter(({ codeMotifDeblocage }) =>
    DEBLOCAGES_PLAFONNES.includes(codeMotifDeblocage ?? ''),
  );
  const net = sumAmounts(
    released.map(one => (one.statut === 'CPTA' ? one.montantNet : one.montantNetEstime)),
  );
  return {
    multiEntreprise,
    glossimExtendMultiOrMono: multiEntreprise ? 'multi_entreprise' : 'mono_entreprise',
    montantTotalNetDebloque: net,
    montantTotalNetRestant: sumAmounts([PLAFOND_EXCEPTIONNEL, -net]),
    entreprisesWithExceptionnel: [...new Set(released.flatMap(({ idEnt }) => idEnt ?? []))],
  };
}

/** What is held back, plan by plan: of one kind of savings, or of both. */
export function blocagesOf(positions: readonly PositionEligible[], avoirs?: TypeAvoirs): BlocagesPlan[] {
  const concerns = (one: { avoirs: TypeAvoirs }) => !avoirs || one.avoirs === avoirs;
  return Object.values(groupBy(positions, 'codeDispositifMetier'))
    .map(parts => ({
      libelleDispositifMetier: parts[0]!.libelleDispositifMetier,
      blocages: parts.flatMap(({ blocages }) => blocages ?? []).filter(concerns),
      insOpeEnCours: parts.flatMap(({ insOpeEnCours }) => insOpeEnCours ?? []).filter(concerns),
    }))
    .filter(({ blocages, insOpeEnCours }) => blocages.length || insOpeEnCours.length);
}

/** What operations in progress are going to sell, at today's value. A position that is gone counts for nothing. */
export function getMontantNonEligible(
  instructions: readonly InstructionEnCours[],
  plans: readonly PositionDispositif[],
): number {
  return sumAmounts(
    instructions.map(({ idDispositif, idFonds, nombreDeParts }) => {
      const plan = plans.find(one => one.idDispositif === idDispositif);
      const fond = plan?.positionsSalarieFondsDto.find(one => one.idFonds === idFonds);
      return fond?.nbParts ? toFixedNumber((nombreDeParts * fond.mtBrut) / fond.nbParts) : 0;
    }),
  );
}

/** What the home says of the two kinds of savings. */
export function resumeEpargneOf(
  positions: readonly PositionEligible[],
  plans: readonly PositionDispositif[],
) {
  const dispositifBlocage = blocagesOf(positions, 'INDISPO');
  const montantTotalIndispo = Math.max(mtIndispoOf(plans), 0);
  const bloque = sumAmounts(
    dispositifBlocage.flatMap(({ blocages = [], insOpeEnCours = [] }) => [
      ...blocages.map(({ montant }) => montant),
      getMontantNonEligible(insOpeEnCours, plans),
    ]),
  );
  return {
    montantDisponible: sumAmounts(positions.map(({ mtBrutDispoTot }) => mtBrutDispoTot)),
    montantNonEligibleDispo: sumAmounts(positions.map(({ mtNonEligible }) => mtNonEligible)),
    dispositifBlocageDispo: blocagesOf(positions, 'DISPO'),
    montantTotalIndispo,
    // The units of a sale are rounded: together they may be worth a cent more than what is held.
    montantNonEligibleIndispo: Math.min(bloque, montantTotalIndispo),
    dispositifBlocage,
    attendRetraite: plans.some(plan => mtIndispoOf([plan]) > 0 && waitsForRetirement(plan)),
  };
}

export type ResumeEpargne = ReturnType<typeof resumeEpargneOf>;

/** A name as analytics want it: "Déblocage exceptionnel" gives "deblocage_exceptionnel". */
export function normalizeString(name: string): string {
  const words = name
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .match(/[a-z\d]+/g);
  return words?.join('_') ?? '';
}
