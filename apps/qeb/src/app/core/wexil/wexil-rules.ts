/*
 * Holds the rules of the managed allocation as functions without state: which plans are offered,
 * which profiles are open, how far the saver is and what the service costs. `cartesWexil` ties
 * most of them together: it finds the sub-plan that a card stands on, lays the subscription over
 * it and then works out the blocking and drift marks. It needs the profiles as `profilsWexil`
 * returns them for the saver's result, because the closed ones decide on the profile drift.
 */
import {
  type AbonnementWexil,
  type Alerte,
  type BlocagesWexil,
  CodeAlerte,
  ModeTarificationWexIl,
  type Pco,
  type PositionDispositif,
  QUESTIONNAIRES_A_DAY,
  type ValeurListe,
} from '@zuv/models';
import { getArrondis } from '@zuv/utils';
import type { CarteDispositif } from '../dispositifs/cartes';
import { PROGRESSIONS } from '../survey/survey.model';
import { isEpargneSalariale } from '../utils/plan-family';
import type {
  CarteWexil,
  ProfilWexil,
  ProgressionWexil,
  SouhaitWexil,
  TarifWexil,
} from './wexil-journey.model';

/**
 * `satisfies` checks the spelling of the names, not that the list is complete. A flag missing here
 * neither blocks a card nor gets copied onto it.
 */
const BLOCAGES = [
  'flagAlerteBlocagePartsWexIl',
  'flagAlerteOpeEnCoursWexIl',
  'flagAlerteSousEnCoursWexIl',
  'flagBlocageWexIlEnCours',
  'flagBlocageFondsWexIl',
] as const satisfies readonly (keyof BlocagesWexil)[];

const isBlocked = (flags: BlocagesWexil) => BLOCAGES.some(flag => flags[flag]);

export const isDerive = ({ code }: Alerte) =>
  code === CodeAlerte.DERIVE_SRRI || code === CodeAlerte.DERIVE_MACRO_CATEGORIE;

/** The sub-plan that an alert names: the first of its values with "code" in its name. */
export function codeDispositifOf({ data }: Pick<Alerte, 'data'>): string | null {
  // Missing data becomes an empty text, which `JSON.parse` refuses, so it ends in the `catch` like
  // any malformed data.
  try {
    const values = Object.entries<string>(JSON.parse(data ?? ''));
    return values.find(([name]) => name.toLowerCase().includes('code'))?.[1] ?? null;
  } catch {
    return null;
  }
}

/** The service's profiles, the safest first; those beyond the saver's own are closed. */
export function profilsWexil(list: readonly ValeurListe[], codeQuestionnaire?: string | null): ProfilWexil[] {
  // `filter` makes a new array, so the sort leaves the caller's list as it was.
  const profils = list.filter(({ high }) => high === 'WEXIL').sort((a, b) => a.orderBy - b.orderBy);
  if (!codeQuestionnaire) return profils;
  const own = profils.findIndex(({ nom }) => nom === codeQuestionnaire);
  // A result that is not in the list gives -1, and the test `own >= 0` then keeps every profile
  // open instead of closing them all.
  return profils.map((profil, rank) => ({ ...profil, selectionDisabled: own >= 0 && rank > own }));
}

export function findDispositifLibreInCarte(
  { listeDispositifsDto: parts, typeDispositif, codeDispositifMetier }: CarteDispositif,
  all: readonly PositionDispositif[],
): PositionDispositif | undefined {
  // A lone sub-plan is taken however it is managed. Otherwise a savings plan looks among the
  // card's own parts, and another plan among all "ES" pockets with the same business code; without
  // a free one the plan is not offered.
  if (parts.length === 1) return parts[0];
  const candidates = isEpargneSalariale(typeDispositif)
    ? parts
    : all.filter(part => part.codeDispositifMetier === codeDispositifMetier && part.naturePoche === 'ES');
  return candidates.find(part => part.modeGestionDispositif === 'LIBRE');
}

/**
 * Rounding to cents keeps a floating-point remainder from passing for an amount outside.
 */
export const isPartlyOutside = ({ mtBrut, mtBrutWexil }: CarteDispositif) =>
  getArrondis(mtBrut - mtBrutWexil, 2) !== 0;

export function mergeCartesDispositifAndWexil(
  carte: CarteWexil,
  abonnements: readonly AbonnementWexil[],
): CarteWexil {
  const abonnement = abonnements.find(({ idDispositif }) => idDispositif === carte.idDispositif);
  if (!abonnement) return carte;
  const { statutWexIL: statutWexil, ...fields } = abonnement;
  // The order matters: the subscription's fields overwrite those of the card, flags included. Its
  // status is spelled `statutWexIL` and has to be renamed, or the card would keep the old one.
  return { ...carte, ...fields, statutWexil, isMtTotalGeree: isPartlyOutside(carte) };
}

export function cartesWexil(
  cartes: readonly CarteDispositif[],
  all: readonly PositionDispositif[],
  abonnements: readonly AbonnementWexil[],
  derives: readonly (string | null)[],
  profils: readonly ProfilWexil[],
): CarteWexil[] {
  return cartes.flatMap(carte => {
    const libre = carte.statutWexil && findDispositifLibreInCarte(carte, all);
    if (!libre) return [];
    const offered: CarteWexil = {
      ...carte,
      ...Object.fromEntries(BLOCAGES.map(flag => [flag, libre[flag]])),
      idDispositif: libre.idDispositif,
      dtSignatureLettreMissionWexIl: libre.dtSignatureLettreMissionWexIl,
      dtPremiereCompta: libre.dtPremiereCompta,
      blocagesWexil: isBlocked(libre),
      alerteDerive: carte.listeDispositifsDto.some(({ codeDispositif }) => derives.includes(codeDispositif)),
    };
    // Without subscriptions the card leaves `alerteDeriveProfil` and `isMtTotalGeree` unset.
    if (!abonnements.length) return offered;
    const merged = mergeCartesDispositifAndWexil(offered, abonnements);
    return {
      ...merged,
      blocagesWexil: isBlocked(merged),
      alerteDeriveProfil: profils.some(
        ({ nom, selectionDisabled }) => selectionDisabled && nom === merged.profilProjet,
      ),
    };
  });
}

/** The last questionnaire was given up or has to be renewed, and the saver may still answer one today. */
export function isProfilEditable(pcoProfil: readonly Pco[], answeredToday = 0): boolean {
  return (
    answeredToday < QUESTIONNAIRES_A_DAY &&
    ['ABANDONE', 'A_REVALIDER'].includes(pcoProfil.at(-1)?.statut ?? '')
  );
}

/** In percent. `questionnaire` is the progression within it, where its steps count. */
export function progression(steps: ProgressionWexil, questionnaire?: number): number {
  const done = Object.values(steps).filter(Boolean).length;
  if (questionnaire === undefined) return Math.round((done / 3) * 100);
  // A value that is not in `PROGRESSIONS` gives -1 and takes one step off; the floor of 0 keeps
  // the percentage from going negative.
  const place = Math.max(done + PROGRESSIONS.indexOf(questionnaire), 0);
  return Math.round((place / (3 + PROGRESSIONS.length)) * 100);
}

/** The back end answers a price or the name of a mode; with any other answer nobody knows the price. */
export function readTarif(message: string | null | undefined): TarifWexil {
  // Only plain decimals pass, with a sign or blanks around them: " 12.5 " becomes 12.5. `Number`
  // alone would read an empty answer as a price of 0.
  if (/^\s*[+-]?(\d+\.?\d*|\.\d+)\s*$/.test(message ?? '')) {
    return { modeTarification: ModeTarificationWexIl.PAYANT, tarif: Number(message) };
  }
  const mode = Object.values(ModeTarificationWexIl).find(name => name === message);
  return { modeTarification: mode ?? ModeTarificationWexIl.INDISPONIBLE, tarif: 0 };
}

/**
 * `day` must be a bare "yyyy-MM-dd": "2030-06-15" becomes "15/06/2030", while a time part would
 * end up inside the day. Four strings in a row also mean that the compiler won't notice two
 * swapped arguments.
 */
export function souhaitOf(
  idDispositif: string,
  codeProjet: string,
  profil: string,
  day: string,
): SouhaitWexil {
  return { idDispositif, codeProjet, profil, dateEcheance: day.split('-').reverse().join('/') };
}
