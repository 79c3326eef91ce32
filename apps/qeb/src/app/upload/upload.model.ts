import type {
  ActiviteDemande,
  AttestationSimplifiee,
  BaseJuridique,
  DemandeService,
  Individu,
  Operation,
} from '@zuv/models';
import { DemandeServiceEnum } from '../core/demandes-service/demandes-service.model';

export enum TypeEnvoiEnum {
  INTERNET = 'INTERNET',
  COURRIER = 'COURRIER',
}

export interface ActiviteUpload {
  activite: ActiviteDemande;
  /** Absent when nothing proves it online. */
  baseJuridique?: BaseJuridique;
  /** Of a withdrawal whose case accepts an attestation. */
  attestationDto?: AttestationSimplifiee;
}

/** A pending request, with all that its page shows. */
export interface DemandeUpload {
  ds: DemandeService;
  activites: ActiviteUpload[];
  individu: Individu;
  operation?: Operation;
}

export type UploadData = DemandeUpload | 'unknown' | 'failed';

/** The name of the page in analytics, by kind of request. */
export const tagCorrespondance: Readonly<Record<string, string | undefined>> = {
  [DemandeServiceEnum.ADRESSE_INDIVIDU]: 'adresse_postale',
  [DemandeServiceEnum.ETAT_CIVIL]: 'mon_etat_civil',
  [DemandeServiceEnum.DATE_RETRAITE]: 'mise_a_jour_statut',
  [DemandeServiceEnum.FISCAL_INDIVIDU]: 'donnees_personnelles',
  [DemandeServiceEnum.IBAN_VIREMENT]: 'compte_de_virement',
  [DemandeServiceEnum.IBAN_PRELEVEMENT]: 'compte_de_prelevement',
  [DemandeServiceEnum.RACHAT]: 'rachat',
};
