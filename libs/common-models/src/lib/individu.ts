/** The saver's record. Every field is always there; null when nothing is known. */
export interface Individu {
  id: string;
  login: string;
  civilite: string | null;
  nom: string;
  prenom: string;
  dtNaissance: string | null;
  codePaysNaissance: string | null;
  villeNaissance?: string | null;
  /** A country's code of three letters. */
  nationalite?: string | null;
  codeLangue: string | null;
  idTc: string;
  idTccpLienWebAco: string | null;
  idEntreprise: string | null;
  codeEntreprise: string | null;
  nomEntreprise: string | null;
  entreprisesDto: { idEntreprise: string }[];
  estIndividuZUV: boolean;
  estIndividuPER: boolean;
  /** Receives an annuity. */
  estSalarieRentier: boolean;
  organisationTCCPDto: { libelle: string; adresse: AdressePostale } | null;
  idEntWexIl: string | null;
  idEntWexIlAcces: string | null;
  /** "Decede" once the back end knows that the saver has died. */
  oppositionIndividu: string | null;
  oppositionVVAutorise: boolean;
  oppositionRachatAutorise: boolean;
  oppositionArbitrageAutorise: boolean;
  flagRetraiteJustifiee: boolean;
  rachatProgrammeAgeLegal: boolean;
  estSoumisOfac: boolean;
  flagOfacValide: boolean;
  priseEnChargeNiv2: string | null;
  priseEnChargeNiv3: string | null;
  flagAccesNiv2: boolean;
  flagAccesNiv3: boolean;
  nbPcoMifDateDuJour: number;
  statutPcoMif: string | null;
  dtDerNewsLue: string | null;
  isEmailChangedFromProfile: boolean;
  estVisionAgregeeActiveeEnt: boolean;
  loginVisionAgregee: string | null;
  /** "Y" or "N"; some back ends send a boolean. */
  estNPAIIndividu: string | boolean | null;
  idAdressePrincipale: string | null;
  adressePrincipaleDto: AdressePostale | null;
  ibanDto: Iban[];
  individuUserDto: IndividuUser | null;
  individuFiscaliteDto: { residenceFiscale: string | null; codePaysFiscalDeclare: string | null } | null;
  perimetreFiscal: string | null;
  individuProfilDto: IndividuProfil | null;
  /** Known to the application only: the back end doesn't send it. */
  offrePret?: OffrePret;
}

/** What the saver could borrow against his savings. */
export interface OffrePret {
  mtEmpruntable: number;
  /** Of which from available savings. */
  mtEmpruntableDispo: number;
  /** Of which from savings that are still blocked. */
  mtEmpruntableIndipo: number;
}

export interface AdressePostale {
  complementDestinataire?: string | null;
  complementGeographique?: string | null;
  voie: string | null;
  lieuDit: string | null;
  codePostal: string | null;
  ville: string | null;
  pays: string | null;
  paysIso3?: string | null;
  codeUn?: string | null;
}

/** Use of a bank account. */
export enum IbanFlux {
  /** Pays by direct debit. */
  PREL = 'PREL',
  /** Receives transfers. */
  VIR = 'VIR',
}

/** The one bank account of a use. Closed ones aren't listed. */
export interface Iban {
  id: string;
  flux: `${IbanFlux}`;
  iban: string;
  codeBic: string;
  /** "Actif" in force; with any other one the account is still being checked. */
  statut: string;
  /** "ZUV", or "ASSU" for a contract that an insurer keeps. */
  metier: string;
  created: string;
  mandatDto?: MandatDto | null;
}

/** Direct-debit mandate, in `codeStatutMandat`. */
export enum StatutMandat {
  /** Not yet in force. */
  ATT = 'ATT',
  ACT = 'ACT',
}

/** The direct-debit mandate of an account. */
export interface MandatDto {
  id: string;
  /** See `StatutMandat`. */
  codeStatutMandat: string;
  /** Unique reference of the mandate. */
  rum?: string;
  /** Identifier of the creditor. */
  ics?: string;
  dtSignature?: string;
}

export interface IndividuUser {
  dateAcceptationCGU: string | null;
  dtAvantDerConnexionUtilisateur: string | null;
  /** Signed in with a provisional password. */
  flagMdpProvisoire: boolean;
}

/** Status of the saver's e-mail address or mobile number. */
export enum StatutCoord {
  /** Valid and in force. */
  INTEG = 'INTEG',
  /** Entered by the saver, not yet confirmed. */
  A_INTEG = 'A_INTEG',
}

export interface IndividuProfil {
  email: string | null;
  origineEmail: string | null;
  /** See `StatutCoord`. */
  statutEmail: string | null;
  flagConfirmEmail: boolean;
  idPcoEmail: string | null;
  flagAdresseMailObligatoire: boolean;
  telPortable: string | null;
  indicatifTelPortable: string | null;
  statutTelPortable: string | null;
  flagConfimTelPortable: boolean;
  idPcoTelPortable: string | null;
  flagTelPortableObligatoire: boolean;
  flagSuspensionMobileObligatoire: boolean;
  telBureau?: string | null;
  telDomicile?: string | null;
  type2FA: string | null;
  flagActivation2fa: boolean;
  flagObligation2fa: boolean;
  dateDernierDepotCGU: string | null;
  codeQuestionnaire: string | null;
  dateQuestionnaire: string | null;
  /** "Y" or "N". */
  abonnementReleveElectronique: string | null;
}
