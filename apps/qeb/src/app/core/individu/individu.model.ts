import type { StateContext } from '@ngxs/store';
import {
  type Consentement,
  type ContratPer,
  type CredentialOrSMSCode,
  type Iban,
  type Individu,
  YesNoEnum,
} from '@zuv/models';

export interface IndividuModel {
  /** Absent until the first load. */
  individu?: Individu;
  pending: boolean;
  /** The address on file was sent again, and its code is awaited. */
  mailConfirmed: boolean;
  /** The same for the mobile number. */
  telPortableConfirmed: boolean;
  consentements?: Consentement[];
  contratsPer?: ContratsPer;
  /** Held on the linked account: null once it is unlinked. */
  montantVisionAgregee?: number | null;
  informationReferentiel?: InformationReferentiel;
  /** Absent while no proof goes up. */
  uploadProgress?: UploadProgress;
}

/** Selects the saver's record; undefined until it is loaded, and as long as his lazy slice is not. */
export const saverRecord = (state: { IndividuState?: IndividuModel }) => state.IndividuState?.individu;

export const INDIVIDU_INITIAL_STATE: IndividuModel = {
  pending: false,
  mailConfirmed: false,
  telPortableConfirmed: false,
};

export type IndividuContext = StateContext<IndividuModel>;

/** Letters to the saver's address came back. Back ends write it in two ways. */
export const isNPAI = (individu?: Individu): boolean =>
  individu?.estNPAIIndividu === true || individu?.estNPAIIndividu === YesNoEnum.YES;

/** The saver's retirement contracts. */
export interface ContratsPer {
  contrats: ContratPer[];
}

export interface DroitsRente {
  montantTotal: number;
  droitsRenteAffiliation: { nomEntreprise: string; montant: number }[];
}

/** Who collects by direct debit: shown when a mandate is signed. */
export interface InformationReferentiel {
  creancier: string;
  adresse: string;
  ics: string;
  rum: string;
}

/** The answer of the list of bank accounts. */
export interface IbanList {
  ibanDto: Iban[];
}

export interface BankDetails {
  iban: string;
  bic: string;
}

export interface BankAccountChange extends BankDetails, CredentialOrSMSCode {
  /** Use of the account, see `IbanFlux`; "TOUS" is both, a missing one "VIR". */
  type?: string;
  /** Batch of the proofs. */
  idLotUpload?: string | null;
}

/** Fields of a form, the batch of its proofs, and the saver's second factor. */
export type ProvedChange = Partial<CredentialOrSMSCode> & {
  idLotUpload?: string | null;
  [formField: string]: unknown;
};

export interface DonneesFiscalesValidation {
  dateValidite: string;
  idPco: string;
  idDs: string;
  idLotUpload?: string | null;
}

/** A file that proves something, and what it proves. */
export interface ProofUpload {
  lotUpload: string;
  file: File;
  canal: 'WEBSAL';
  sousMotifId: string;
  sousMotifCode: string;
  packId: string;
  pieceId: string;
  pieceCode: string;
}

export interface UploadProgress {
  /** From 1. */
  currentFileIndex: number;
  filesCount: number;
  /** Of all files together; undefined on a phone, which can't tell. */
  progressPercentage?: number;
}

/** "[a_priori]": sent with a request. "[a_posteriori]": sent later, for one that waits for it. */
export type UploadKind = '[a_priori]' | '[a_posteriori]';

/** What an event says that the saver has read. */
export interface EvenementDetails {
  listeBnEvtDetail: { donnee: string; valeurAvant: string; valeurApres: string }[];
}

/** Asked when somebody lost the mobile that his codes go to. */
export interface MobileRecovery {
  /** With the dialling prefix. */
  mobile: string;
  captcha?: string;
  [identityField: string]: unknown;
}
