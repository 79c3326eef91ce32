import type { TypeDispositif } from './dispositif';
import type { Encart } from './encart';

/** `motifDeblocage` of a withdrawal that takes available savings alone. */
export const AVOIRS_DISPONIBLES = 'AD - Avoirs Disponibles';

export const DEBLOCAGE_EXCEPTIONNEL = 'DEX_DEBLOCAGE-EXCEPT-2022';

/** `codeMotifDeblocage` of the releases that count towards the 10 000 € of the exceptional one. */
export const DEBLOCAGES_PLAFONNES = ['DE1_DEBLOCAGE-EXCEPT-2022', DEBLOCAGE_EXCEPTIONNEL];

/** `nomProduit` of the taxes that are social levies. */
export const PRELEVEMENTS_SOCIAUX = ['CAPS', 'CRSA', 'PS', 'PSOLD', 'PSOL'];

/**
 * An operation of the saver. Once it is booked, to the cent: gross + gross matching − fees = net + net matching
 * = the lines bought + the payments out; and the lines sold add up to the gross amount.
 */
export interface Operation {
  idOpeInd: string;
  /** "SOUS", "DISTRIBUTION", "ARB", "OST", "ECHLEG", "RACH_AE", "RACH_HE" or "TRSF". */
  type: string;
  /** "ZUV" for savings plans, "ASSU" for the contracts that an insurer keeps. */
  metier: string;
  /** "EN_COURS" (to answer, or to pay), "FIN_SAISIE", "VALIDE", "CPTA" (booked) or "ANNULE". */
  statut: string;
  casDeGestion: string | null;
  /** The type followed by the case; it names the operation's label. */
  codeLibelleComm: string | null;
  codeEnt: string | null;
  idEnt: string | null;
  dateCreation: string | null;
  /** The day of the order: periods are chosen by it. */
  dateOperation: string | null;
  dateDeLaDemande: string | null;
  dateComptabilisation: string | null;
  montantBrut: number | null;
  /** 0 when the company adds nothing, null while that isn't known. */
  montantBrutAbondement: number | null;
  montantNet: number | null;
  montantNetAbondement: number | null;
  montantOperation: number | null;
  frais: Frais[];
  /** What is subject to income tax at source. */
  listPAS: { assiettePas: number }[];
  reglements: Reglement[];
  instructions: InstructionOperation[];
  canalValidation: string | null;
  operationAnnulable: boolean;
  /** Identifiers of the operations that belong with this one. */
  operationsLiees: string[];
  avis: AvisOperation[];
  idDS: string | null;
  referenceDS: string | null;
  flagFiltrageOiWebSal: boolean | null;
  specifiqueEcheanceLegale: SpecifiqueEcheanceLegale | null;
  operationCollective: OperationCollective | null;
  remuneration?: { montantNet: number } | null;

  // Contracts
  contrat?: ContratOperation | null;
  numAffilie?: string | null;

  // Withdrawals
  /** "DISPO" or "INDISPO". */
  typeAvoirs: string | null;
  /** The `codeSousMotif` of an early release. */
  codeMotifDeblocage: string | null;
  motifDeblocage?: string | null;
  evenementMotifDto?: { flagReglementTiers?: boolean } | null;
  montantNetEstime?: number | null;
  /** The day the proofs arrived. */
  dateNumerisation?: string | null;
  datePrevReglementFCP?: string | null;
  datePrevReglementCCB?: string | null;
  datePrevComptaCCB?: string | null;
  typeFonds?: string | null;

  // Bonuses
  montantBrutOi?: number | null;
  prelevementSociaux?: number | null;
  /** What the saver has to share between his account and his plans. */
  montantNetLegal?: number | null;
  datePrevComptaFCP?: string | null;

  // Leave days
  cetNbJoursCumules?: number | null;
  cetNbJoursTransferables?: number | null;
  cetNbJoursSaisi?: number | null;
  cetNbJoursTransferablesAbd?: number | null;
  cetNbJoursAbdSaisi?: number | null;
  /** What the days on offer are worth; once the form is answered, those that are transferred. */
  cetMontantGlobalValorise?: number | null;

  // Maturities
  nombrePartsReinvesties?: number | null;
  nombrePartsArbitres?: number | null;
  nombrePartsReglees?: number | null;
  montantBrutReinvesti?: number | null;
  montantBrutArbitre?: number | null;
  montantBrutRegle?: number | null;

  // Corporate actions
  montantPONL?: number | null;
}

/** Of a maturity to choose for: what becomes available, and whether it may be switched, locked again, collected. */
export interface OptionsEcheance {
  montantSource: number;
  asArbitrage: boolean;
  asReblocage: boolean;
  asRachat: boolean;
}

export interface SpecifiqueEcheanceLegale extends Partial<OptionsEcheance> {
  dateSaisieOptionDefautEchLeg?: string | null;
}

/** A bonus that waits for the saver's choice. */
export type BulletinPrime = Operation & { montantNetLegal: number };
/** A maturity that does. */
export type BulletinEcheance = Operation & { specifiqueEcheanceLegale: OptionsEcheance };

/** The choice for a maturity as it was recorded, in euros. */
export interface SyntheseAmed {
  referenceOp: string;
  dateSaisie: string;
  dateLimiteRetourBO: string;
  montantRachat: number;
  montantMaintien: number;
  montantReblocage: number;
  montantArbitrage: number;
}

/** The campaign of the company, or the event in a fund's life, that an operation belongs to. */
export interface OperationCollective {
  idEntreprise?: string;
  nomEntreprise: string;
  nomEtablissement?: string | null;
  /** "NORMAL" or "PPV" for a bonus; "CET", "CONGES_PAYES" or "RTT" for leave days. */
  cadre: string | null;
  /** The last day to answer, when the operation is a form. */
  dateLimiteRetourBO: string | null;
  /** What the company says about it, as HTML, and the documents that it sends along. */
  motEntreprise?: string | null;
  encarts?: Encart[] | null;
  dateDebutExercice?: string | null;
  dateFinExercice?: string | null;
  /** Of a bonus: what all employees share, the average, and the least that is invested, in percent. */
  enveloppeGlobale?: number | null;
  montantMoyen?: number | null;
  tauxInvestissementMinimumRSP?: number | null;
  /** Of a maturity without an answer: "REMB" paid out, "MAINT_DISPO" left available. */
  optionDefautEcheanceLegale?: string | null;
  titreDispositif1?: string | null;
  libelleFonds1?: string | null;
  libelleFonds2?: string | null;
  dateAttente?: string | null;
  sousType?: string | null;
  valeurUnitaireCoupon?: number | null;
  vlAvant?: number | null;
  vlApres?: number | null;
}

/** What an operation buys or sells of one fund in one sub-plan. Matching is a line of its own. */
export interface InstructionOperation {
  idInstruction: string;
  idOpeInd: string;
  statut: string;
  /** "ARB" switched; of a maturity also "REINV" locked again, "MAINT" left, "RACH_TIT" collected; else the operation's type. */
  type: string;
  /** "Source" or "Cible" where money moves from one side to another. */
  indicateurArbitrage: string | null;
  casDeGestion: string | null;
  /** "VV" the saver's own money, "ABD" matching, or the kind of a bonus. */
  origineAvoirs: string | null;
  dateCreation: string | null;

  idFonds: string;
  codeFonds: string;
  nomFonds: string;
  natureFonds: string;
  /** "Quotidien", or how seldom the fund is valued. */
  periodVLFonds: string | null;

  idDispositif: string;
  codeDispositif: string;
  typeDispositif: TypeDispositif;
  nomDispositif: string;
  libelleDispositifMetier: string;
  naturePoche: string | null;
  libelleCompartiment: string | null;
  /** "Libre" or "Piloté". */
  modeDeGestion: string | null;
  natureDeGestion: string | null;
  typeGestionnaire: string | null;

  /** The day it is to be carried out; none while a threshold isn't reached. */
  dateVlExecution: string | null;
  /** Of a sale that is yet to come: the fund's last price, and the day its money is due. */
  derniereVl?: number | null;
  dateDenouement?: string | null;
  /** The price that was applied, and its day: only once the line is carried out. */
  dateVlReel: string | null;
  vlReel: number | null;
  montantNet: number | null;
  nombreDeParts: number | null;
  pourcentage: number | null;
  montantNetInvesti?: number | null;
  montantAbondementNet?: number | null;
  nombreDePartsAbdt?: number | null;

  /** An order that waits for a price: "PLANCHER" or "PLAFOND", the price, its instrument, its last day. */
  sensDeclenchement: string | null;
  valeurSeuil: number | null;
  /** Absent for euros. */
  deviseSeuil?: string | null;
  /** Whose price is waited for: the fund, or a share. */
  idSousJacent: string | null;
  /** Of a share. */
  libelleSousJacent?: string | null;
  datePeremption: string | null;
}

export interface Frais {
  nomProduit: string;
  /** "TAXES" or "FRAIS". */
  type: string;
  montantTTC: number;
}

/** Money that comes in or goes out. */
export interface Reglement {
  /** In: "PRELEV", "CHQIN", "CBQIN". Out: "VIROUT", "CHQOUT", "VIRADMC", and "ENTPAY" when the company pays. */
  type: string;
  /** "EN_COURS", "EMIS", or "CREANCE" while it is held as a claim. */
  statut: string;
  montant: number;
  /** The account's IBAN in two halves; none while it is being validated. */
  iso: string | null;
  bban: string | null;
  dateCreation: string;
  idReglement: string | null;
  dateEmission: string | null;
  /** "INDIV": paid to somebody else than the saver. */
  particularite?: 'INDIV' | null;
  nomBeneficiaire?: string | null;
  prenomBeneficiaire?: string | null;
}

export interface AvisOperation {
  idRu: string;
  nom: string;
}

export interface ContratOperation {
  idContrat: string;
  typeContrat: string;
  numeroContrat: string;
  libelleSousCompartiment: string | null;
}

export interface OperationsPage {
  operationsIndividuelles: Operation[];
  /** Of all pages together. */
  nbOperationsIndividuelles: number;
}

/** What names an operation of a retirement contract in an address. */
export interface ReferenceOperationPer {
  idContrat: string;
  numAffilie: string;
  referenceOperation: string;
  typeReferenceOperation: string;
}

/** An operation of a retirement contract from before it was taken over, as lists show it. */
export interface OperationMigree extends ReferenceOperationPer {
  /** "VERSEMENT" or "ARBITRAGE". */
  nature: string;
  statut: string;
  dateDeLaDemande: string;
  montantOperation: number | null;
  /** "PDF" or "ALL" when it has papers. */
  codeDetailOperation: string | null;
}

/** The detail of a migrated operation: either a payment or a switch. */
export interface OperationPer {
  versement?: VersementMigre;
  arbitrage?: ArbitrageMigre;
  infoContrat?: { raisonSociale?: string; libelleProduit?: string; numeroContrat?: string };
  supports?: SupportMigre[];
  supportsSource?: SupportMigre[];
  supportsCible?: SupportMigre[];
}

export interface VersementMigre {
  libelleTypeVersement: string;
  codeTypeVersement?: string;
  typeReferenceOperation?: string;
  referenceOperation?: string;
  gestionFinanciere?: { libelleCompartiment?: string };
  dateDebutExercice?: string;
  dateFinExercice?: string;
  dateDemandeVersement?: string;
  codeCanalOperation?: string;
  codeStatutDemande?: string;
  codeModePaiement?: string;
  echeancier?: { codePeriodicite?: string; jourPrelevement?: number };
  montantVersementBrut?: number;
  montantVersementNet?: number;
  tauxFraisVersement?: number;
}

export interface ArbitrageMigre {
  gestionFinanciere: {
    libelleTypeArbitrage: string;
    codeTypeArbitrage?: string;
    libelleCompartiment?: string;
  };
  typeReferenceOperation?: string;
  referenceOperation?: string;
  dateTraitementArbitrage?: string;
  codeCanalOperation?: string;
  codeStatutDemande?: string;
}

export interface SupportMigre {
  nomSupport: string;
  montantSupport?: number;
  montantNetSupport?: number;
  nbPartsSupport?: number;
  pourcentageSupport?: number;
}
