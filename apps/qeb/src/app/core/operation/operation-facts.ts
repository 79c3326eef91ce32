import { AVOIRS_DISPONIBLES, type Frais, type InstructionOperation, type Reglement } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import type { OperationAffichee } from './operation.model';

type Ligne = Partial<InstructionOperation>;

export function getTotalFrais(frais: readonly Frais[] | null | undefined): number {
  return sumAmounts((frais ?? []).map(({ montantTTC }) => montantTTC));
}

/** Undefined where one of the amounts isn't known: the others alone would be a wrong sum. */
export function sumKnown(amounts: readonly (number | null | undefined)[]): number | undefined {
  return amounts.some(amount => amount === null || amount === undefined) ? undefined : sumAmounts(amounts);
}

/** An exceptional release, which a law opens for some months. Absent when there is no case of release. */
export function isOpException({ codeMotifDeblocage }: OperationAffichee): boolean | undefined {
  return codeMotifDeblocage ? codeMotifDeblocage.startsWith('DE') : undefined;
}

export function isRachatDispo({ motifDeblocage }: OperationAffichee): boolean {
  return !!motifDeblocage?.includes(AVOIRS_DISPONIBLES);
}

/** Key of what to know before an operation is cancelled: an early release can be asked for only for a while. */
export function perteParAnnulation({ type }: OperationAffichee): string | undefined {
  return type === 'RACH_HE' ? 'ui.component.annulation_operation.deblocage' : undefined;
}

/** The insurer sells units to pay itself. */
export function isFraisDeGestion({ casDeGestion }: OperationAffichee): boolean {
  return casDeGestion === 'FR_ENC_EU' || casDeGestion === 'FR_ENC_UC';
}

export function lignesEnVigueur({ instructions }: OperationAffichee): Ligne[] {
  return (instructions ?? []).filter(({ statut }) => statut !== 'ANNULE');
}

/** Whether the company pays the saver itself: everything, or at least a part. */
export function reglementEntreprise(reglements: readonly Partial<Reglement>[] | null | undefined) {
  const { all, some } = share(reglements, ({ type }) => type === 'ENTPAY');
  return { isFullEntPay: all, containsEntPay: some };
}

/** Whether the money comes from a current account that the company keeps: all of it, or only a part. */
export function fondsCcb(lignes: readonly Ligne[] | null | undefined) {
  const { all, some } = share(lignes, ({ nomFonds, idFonds }) => `${nomFonds} ${idFonds}`.includes('CCB'));
  return { isCCB: all, isPartielCCB: some && !all };
}

export function isFondNonQuotidien({ periodVLFonds }: Ligne): boolean {
  return !!periodVLFonds && periodVLFonds.toLowerCase() !== 'quotidien';
}

/** A large withdrawal of available savings is checked before it is paid. A threshold of 0, or none, holds nothing. */
export function atteintRetention(
  typeAvoirs: string | null | undefined,
  montant: number | null | undefined,
  seuil: number | null | undefined,
): boolean {
  return typeAvoirs === 'DISPO' && !!seuil && (montant ?? 0) >= seuil;
}

/** An empty list has neither. */
function share<T>(items: readonly T[] | null | undefined, is: (item: T) => boolean) {
  const some = !!items?.some(is);
  return { some, all: some && !!items?.every(is) };
}
