/*
 * Turns one operation into the flat object that a timeline shows, with one builder for a switch
 * between funds and one for a withdrawal. Both start from the lines that `lignesEnVigueur` keeps
 * and take their trigger flags from `seuilOf`. Real dates win over planned ones: a step gets its
 * day only once all its lines or settlements are through, and until then an estimate stands beside
 * it or in its place. The file keeps no state, so a changed operation needs a new call.
 */
import type { DateVl, DemandeService, InstructionOperation, Reglement } from '@zuv/models';
import { frenchTime, getArrondis } from '@zuv/utils';
import { DemandeObj, DemandeState } from '../demandes-service/demandes-service.model';
import {
  atteintRetention,
  fondsCcb,
  isFondNonQuotidien,
  lignesEnVigueur,
  reglementEntreprise,
  sumKnown,
} from './operation-facts';
import type { OperationAffichee } from './operation.model';

type Ligne = Partial<InstructionOperation>;

/**
 * Derived from what the builder returns, so a field added or dropped there changes this type too.
 */
export type ArbitrageTimeline = ReturnType<typeof opArbitrageToTimeline>;
export type RachatTimeline = ReturnType<typeof opRachatToTimeline>;

/** How far a switch has come. `fondsVl` tells when its funds are next valued; without it the lines' own days stand. */
export function opArbitrageToTimeline(
  fondsVl: readonly DateVl[] | null | undefined,
  operation: OperationAffichee,
) {
  const lignes = lignesEnVigueur(operation);
  const sources = lignes.filter(({ indicateurArbitrage }) => indicateurArbitrage === 'Source');
  const cibles = lignes.filter(({ indicateurArbitrage }) => indicateurArbitrage === 'Cible');
  // Keeps the valuation days of the funds being sold only; those of a target fund play no part in
  // the estimates.
  const dates = (fondsVl ?? []).filter(({ fondsDto }) =>
    sources.some(({ idFonds }) => idFonds === fondsDto.id),
  );
  const planned = (side: Ligne[]) => latest(side.map(({ dateVlExecution }) => dateVlExecution));
  // Set only when every source line has its real day, so one line still waiting also holds back
  // the amount below.
  const dateRachatPart = executedOn(sources);
  const valeurPartRachat = dateRachatPart ? sumKnown(sources.map(({ montantNet }) => montantNet)) : undefined;
  // Counts funds, not lines: two source lines on the same fund, of 1.5 and 2.25 units, still make
  // one source with 3.75 units. Units of different funds can't be added up, hence no total for
  // them.
  const isOneSource = new Set(sources.map(({ idFonds }) => idFonds)).size === 1;
  const parts = sources.reduce((sum, { nombreDeParts }) => sum + (nombreDeParts ?? 0), 0);
  const isBooked = operation.statut === 'CPTA';
  // The two estimates differ in kind. For the sale, the lines' planned day is a fallback, used
  // only when no next valuation day is known. For the purchase it competes: a settlement on the
  // 3rd and a target line planned for the 5th give the 5th. `montantFinal` stays undefined even on
  // a booked operation while a source line lacks its real day.
  return {
    idOperation: operation.idOpeInd,
    ...seuilOf(lignes),
    isOneSource,
    nbPartSource: isOneSource && parts ? getArrondis(parts, 4) : undefined,
    libellePilote: sources.find(({ modeDeGestion }) => modeDeGestion === 'Piloté')?.nomDispositif,
    montantInitial: operation.montantBrut,
    isRachatPartOk: !!dateRachatPart,
    dateRachatPart,
    valeurPartRachat,
    dateRachatPartEstimee: latest(dates.map(date => date.dateProchaineVL)) ?? planned(sources),
    dateSouscription: executedOn(cibles),
    dateSouscriptionEstimee: latest([...dates.map(date => date.dateDenouement), planned(cibles)]),
    dateCompta: isBooked ? operation.dateComptabilisation : undefined,
    montantFinal: isBooked ? valeurPartRachat : undefined,
  };
}

/** How far a withdrawal has come, and what its payment waits for. */
export function opRachatToTimeline(
  operation: OperationAffichee,
  ds: DemandeService | null | undefined,
  warningIban: boolean | undefined,
  mtRetentionRachat: number | undefined,
) {
  const { statut, typeAvoirs } = operation;
  const lignes = lignesEnVigueur(operation);
  const reglements = operation.reglements ?? [];
  const isRachatDispo = !!operation.isRachatDispo || typeAvoirs === 'DISPO' || !!operation.isOpException;
  // The length check matters because `every` is true on an empty list: without it, a withdrawal
  // with no settlement yet would pass for paid out.
  const emissionReglement = reglements.length > 0 && reglements.every(one => one.statut === 'EMIS');
  // With no settlement yet, the money is taken to go to the saver's account, so a missing IBAN is
  // already reported. Later a single such settlement among several is enough.
  const surSonCompte = !reglements.length || reglements.some(vaSurSonCompte);
  const manqueCompte = !!warningIban && surSonCompte;
  const state = ds && new DemandeObj(ds).state;
  // Without a service request `state` is null or undefined and matches neither case, so nothing is
  // pending.
  const isDossierEnAttente = state === DemandeState.PROOFS || state === DemandeState.OTHER_PROOFS;
  // While something is missing, nobody can tell the day.
  const prevu =
    isDossierEnAttente || manqueCompte
      ? undefined
      : (operation.datePrevReglementFCP ?? operation.datePrevReglementCCB ?? operation.datePrevComptaCCB);
  // Once all settlements are issued, the latest issue date replaces the forecast; if none of them
  // carries a date, the forecast still stands. A withdrawal at status FIN_SAISIE counts as valid
  // only when `isRachatDispo` holds.
  return {
    idOperation: operation.idOpeInd,
    ...seuilOf(lignes),
    isRachatDispo,
    demandeValide: statut === 'VALIDE' || statut === 'CPTA' || (isRachatDispo && statut === 'FIN_SAISIE'),
    receptionPiece: operation.dateNumerisation,
    isDossierEnAttente,
    emissionReglement,
    datePrevReglement:
      (emissionReglement ? latest(reglements.map(one => one.dateEmission)) : undefined) ?? prevu,
    idReglement: reglements.flatMap(one => one.idReglement ?? []).join(', '),
    reglementEnCreance: reglements.some(one => one.statut === 'CREANCE'),
    oiCompta: statut === 'CPTA',
    ...reglementEntreprise(reglements),
    ...fondsCcb(lignes),
    hasFondNonQuotidien: lignes.some(isFondNonQuotidien),
    hasAlerteRetentionRachat: atteintRetention(typeAvoirs, operation.montantBrut, mtRetentionRachat),
    warningIban: manqueCompte,
    surSonCompte,
  };
}

/** A cheque, what the company pays, and what a notary gets need no account of the saver's. */
function vaSurSonCompte({ type, particularite }: Partial<Reglement>): boolean {
  return type !== 'CHQOUT' && type !== 'ENTPAY' && particularite !== 'INDIV';
}

/**
 * Only lines with a trigger direction count. With two of them and one execution date, `isSeuil` is
 * true and `isSeuilValidated` false; with none, both are false.
 */
function seuilOf(lignes: Ligne[]) {
  const waiting = lignes.filter(({ sensDeclenchement }) => sensDeclenchement);
  const isSeuil = waiting.length > 0;
  return { isSeuil, isSeuilValidated: isSeuil && waiting.every(({ dateVlExecution }) => dateVlExecution) };
}

/** The day the last line of a side was carried out; none while one still waits. */
function executedOn(side: Ligne[]): string | undefined {
  // An empty side passes `every` but has no date to pick, so it gives undefined as well.
  return side.every(({ dateVlReel }) => dateVlReel)
    ? latest(side.map(({ dateVlReel }) => dateVlReel))
    : undefined;
}

/**
 * Sorts in descending order of the `frenchTime` keys and takes the first, so the result is one of
 * the strings passed in, unchanged. Missing and empty dates are skipped, and undefined comes back
 * when nothing is left. `filter` makes a new array, which leaves the caller's list in its order.
 */
export function latest(dates: readonly (string | null | undefined)[]): string | undefined {
  return dates
    .filter((date): date is string => !!date)
    .sort((one, other) => frenchTime(other).localeCompare(frenchTime(one)))[0];
}
