import { AVOIRS_DISPONIBLES, type Frais, PRELEVEMENTS_SOCIAUX, type Reglement } from '@zuv/models';
import { sumKnown } from '../../../core/operation/operation-facts';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { grouped } from './breakdown';

export const goesOut = (type: string | undefined) => ['CHQOUT', 'VIROUT', 'VIRADMC'].includes(type ?? '');

/** Transfers and direct debits; a cheque or a card has no account to show. */
export const hasAccount = (type: string | undefined) => ['VIROUT', 'VIRADMC', 'PRELEV'].includes(type ?? '');

/** A notary, or somebody else than the saver, receives the money. */
export function isPaidToThirdParty(oi: OperationAffichee, modeReglement: string | null | undefined): boolean {
  if (oi.motifDeblocage === AVOIRS_DISPONIBLES) return false;
  return (
    (modeReglement === 'NOTAIRE' && oi.typeAvoirs === 'INDISPO') ||
    (!!oi.evenementMotifDto?.flagReglementTiers && oi.reglements?.[0]?.particularite === 'INDIV')
  );
}

/** One entry for each type and account. What the account keeper moves for itself is none of the saver's payments. */
export function reglementsAggreges({
  reglements = [],
  type,
  codeLibelleComm,
}: OperationAffichee): Partial<Reglement>[] {
  if (reglements[0]?.type === 'VIRADMC' && (type === 'RACH_HE' || codeLibelleComm === 'SOUSCOTIS_REGUL'))
    return [];
  return grouped(reglements, one => [one.type, one.iso, one.bban].join()).map(same => ({
    ...same[0],
    montant: sumKnown(same.map(one => one.montant)),
  }));
}

export function isPrelevementSocial({ nomProduit, type }: Frais): boolean {
  return type === 'TAXES' && PRELEVEMENTS_SOCIAUX.includes(nomProduit);
}
