import type { HttpErrorResponse } from '@angular/common/http';
import type {
  Frais,
  InstructionRachat,
  Operation,
  PositionEligible,
  Reglement,
  SimulationRachat,
} from '@zuv/models';
import { frenchDay, groupBy, laterRunningOver, monthsBetween, sumAmounts, toFixedNumber } from '@zuv/utils';
import {
  atteintRetention,
  fondsCcb,
  reglementEntreprise,
  sumKnown,
} from '../../core/operation/operation-facts';
import { netParAvoirsOf } from '../../core/rachat/synthese';
import { isSameFond } from './instructions';
import { type PlanRachetable, plansOf } from './plans';

/** What is sold of one fund, both kinds of savings together. Only a fund that isn't valued daily has dates. */
export interface LigneRecap {
  libelleFonds: string;
  /** The pocket, in a plan that has several. */
  naturePoche?: string;
  montant: number;
  nbParts: number;
  dateVlExecution?: string | null;
  dateDenouement?: string | null;
}

export interface PlanRecap extends PlanRachetable {
  lignes: LigneRecap[];
  totalDispositif: number;
}

const isDaily = (periodicite: string | null | undefined) => periodicite?.toLowerCase() === 'quotidien';

export function repartitionOf(
  positions: readonly PositionEligible[],
  instructions: readonly InstructionRachat[],
  { operationsIndividuellesDto }: SimulationRachat,
): PlanRecap[] {
  const simulated = operationsIndividuellesDto.flatMap(operation => operation.instructions);
  const lignesOf = ({ idDispositif, fonds, flagDeployePacte, naturePoche }: PositionEligible) =>
    fonds.flatMap(({ idFonds, libelleFonds, fondOrigine }): LigneRecap[] => {
      const lines = instructions.filter(line => isSameFond(line, { idDispositif, idFonds }));
      if (!lines.length) return [];
      const info = simulated.find(line => isSameFond(line, { idDispositif, idFonds }));
      const waits = lines.some(({ seuil }) => seuil) && !isDaily(fondOrigine.periodiciteVlFonds);
      return [
        {
          libelleFonds,
          naturePoche: flagDeployePacte ? naturePoche : undefined,
          montant: sumAmounts(lines.map(({ montant }) => montant)),
          nbParts: lines.reduce((units, { nbParts }) => units + nbParts, 0),
          ...(info && !isDaily(info.periodVLFonds)
            ? { dateVlExecution: info.dateVlExecution, dateDenouement: info.dateDenouement }
            : waits && { dateVlExecution: fondOrigine.dtVl }),
        },
      ];
    });
  return plansOf(positions)
    .map(plan => {
      const lignes = plan.parts.flatMap(lignesOf);
      return { ...plan, lignes, totalDispositif: sumAmounts(lignes.map(({ montant }) => montant)) };
    })
    .filter(({ lignes }) => lignes.length);
}

/** Where a part of the money goes: "VIROUT", "CHQOUT", "ENTPAY" or "NOTAIRE". */
export interface Destination {
  type: string;
  montant: number;
  nomBeneficiaire?: string;
}

/** A payee whose two names are the same is named once. */
export function nomBeneficiaireOf({
  nomBeneficiaire,
  prenomBeneficiaire,
}: Partial<Reglement>): string | undefined {
  return [...new Set([nomBeneficiaire, prenomBeneficiaire])].filter(Boolean).join(' ') || undefined;
}

/** What the back end says of a withdrawal that it refuses. */
export const refusalOf = ({ status, error }: HttpErrorResponse): string =>
  (status === 422 && (error as { message?: string } | null)?.message) || 'rachat#recap.simulation_echec';

/** What a simulation leaves to the saver, and where it goes. A notary gets only what is released early. */
export function montantsOf(
  { montantNet, operationsIndividuellesDto: operations }: SimulationRachat,
  toNotaire: boolean,
) {
  const payments = operations.flatMap(({ reglements, typeAvoirs }) =>
    (reglements ?? []).map(one =>
      toNotaire && typeAvoirs === 'INDISPO' && one.type !== 'ENTPAY' ? { ...one, type: 'NOTAIRE' } : one,
    ),
  );
  const frais = operations
    .flatMap(operation => operation.frais ?? [])
    .filter(({ montantTTC }) => montantTTC > 0);
  return {
    montantTotal: montantNet,
    ...netParAvoirsOf(operations),
    frais: Object.values(groupBy(frais, 'nomProduit')).map((same): Frais => ({
      ...same[0]!,
      montantTTC: sumAmounts(same.map(({ montantTTC }) => montantTTC)),
    })),
    destinations: Object.entries(groupBy(payments, 'type')).map(([type, same]): Destination => ({
      type,
      montant: sumAmounts(same.map(({ montant }) => montant)),
      nomBeneficiaire: nomBeneficiaireOf(same[0]!),
    })),
  };
}

/** The last day of a case: its event, moved on by the case's window. */
export function calculDelaiDate(dateMotif: string, dateMinimaleMotif: string, today: string): string {
  return laterRunningOver(frenchDay(dateMotif), monthsBetween(frenchDay(dateMinimaleMotif), today));
}

/** One operation that the withdrawal will create. */
export interface DonneeTimeline {
  operation: Operation;
  /** Gross, at the funds' last prices where they are known. */
  montantRachat: number;
  isRachatDispo: boolean;
  hasSeuil: boolean;
  isFullEntPay: boolean;
  containsEntPay: boolean;
  isFullCCB: boolean;
  isCCBAndFCP: boolean;
  /** It is large enough to be held for a check. */
  hasAlerteSeuilRachat: boolean;
  /** The saver still has documents to send: no day of payment is known. */
  attendPieces: boolean;
}

/** What it waits for first has no day yet. */
export const undated = (operation: Operation): Operation => ({
  ...operation,
  datePrevReglementFCP: null,
  datePrevReglementCCB: null,
  datePrevComptaCCB: null,
});

export function donneeTimelineOf(
  operation: Operation,
  asked: readonly InstructionRachat[],
  {
    isExceptionnel,
    seuilRetention,
    hasPieces,
  }: { isExceptionnel: boolean; seuilRetention: number; hasPieces: boolean },
): DonneeTimeline {
  const { instructions, reglements, typeAvoirs } = operation;
  const { isCCB, isPartielCCB } = fondsCcb(instructions);
  const valeurs = instructions.map(({ nombreDeParts, derniereVl }) =>
    nombreDeParts && derniereVl ? toFixedNumber(nombreDeParts * derniereVl) : null,
  );
  const montantRachat = sumKnown(valeurs) ?? operation.montantBrut ?? 0;
  const isRachatDispo = isExceptionnel || typeAvoirs === 'DISPO';
  const hasAlerteSeuilRachat = atteintRetention(typeAvoirs, montantRachat, seuilRetention);
  const attendPieces = hasAlerteSeuilRachat || (!isRachatDispo && !hasPieces);
  return {
    operation: {
      ...(attendPieces ? undated(operation) : operation),
      ...(isExceptionnel && montantRachat && { montantNet: montantRachat }),
    },
    montantRachat,
    isRachatDispo,
    hasSeuil: instructions.some(line => asked.some(one => one.seuil && isSameFond(one, line))),
    ...reglementEntreprise(reglements),
    isFullCCB: isCCB,
    isCCBAndFCP: isPartielCCB,
    hasAlerteSeuilRachat,
    attendPieces,
  };
}
