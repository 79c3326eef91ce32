import type { TypeDispositif } from './dispositif';
import type { Operation } from './operation';

/** Direct debit, cheque, card. */
export type ModeReglement = 'PRELEV' | 'CHQIN' | 'CBQIN';
/** One-off, scheduled. */
export type TypeVersement = 'VVL' | 'VVP';

export const PERIODICITES = ['Mensuelle', 'Trimestrielle', 'Semestrielle', 'Annuelle'] as const;
export type Periodicite = (typeof PERIODICITES)[number];

/** Euros for one fund of one sub-plan. A managed part names its first fund. */
export interface InstructionVersement {
  idDispositif: string;
  idFonds: string;
  valeur: number;
}

export interface ContratVersement {
  idContrat: string;
  numAffilie: string;
}

// Fees and checks

export interface SimulationTarificationParams {
  idInd: string;
  idEnt: string;
  idUser: string;
  valType: 'montant';
  typeReglement: string;
  montant: number;
  instructions: InstructionVersement[];
}

export interface SimulationTarification {
  fraisDtoListe?: { nomProduit: string; montantTTC: number }[] | null;
}

export interface FraisVersement {
  montantFraisVersement: number;
  /** In percent. */
  tauxFraisVersement: number;
  montantNetVersement: number;
}

export interface CheckLcbftParams extends ContratVersement {
  montantVersementActuel: number;
  codeTypeVersement: TypeVersement;
  frequence?: Periodicite;
}

/** The insurer's check against money laundering. */
export interface CheckLcbft {
  /** A direct debit needs proofs. */
  lcbft: boolean;
  /** The payment may not be made. */
  blocageVv: boolean;
}

// Contracts that an insurer keeps

/** How an insurer writes yes and no. */
export type OuiNon = 'O' | 'N';

export interface MandatContrat {
  /** Empty without an account. */
  iban: string;
  bic: string;
  /** "ACT" active, "ATT" waiting; anything else is not active. */
  codeStatutMandat: string;
  libelleStatutMandat?: string;
  rum?: string;
  dateSignature?: string;
  infoCreancier?: { ics: string };
}

export interface AutorisationVersement {
  codeTypeVersement: TypeVersement;
  autorisationTypeVersement: OuiNon;
  codeMotifRejet?: string | null;
}

/** What a contract needs and allows for a payment. */
export interface InitVersement {
  mandat?: MandatContrat;
  /** The account that the card provider credits. */
  compteReflet?: string;
  listeTypeVersement?: { typeVersements: AutorisationVersement[] };
  jourPrelevements?: { jourPrelevements: number[] };
  /** The contract's allocation, in percent. */
  supports?: { idFonds: string; libelleFonds: string; risque: string | null; pourcentageSupport: number }[];
}

// Orders

/** How one compartment of an insurer-managed plan is invested; without lines, as it is today. */
export interface RepartitionVersement {
  numContrat: string;
  codeCompartiment: string;
  investissementAHorizon?: { profilDeRisque?: string; pourcentage: number };
  investissementsLibres: { idFonds: string; pourcentage: number }[];
}

export interface OrdreVersement {
  montantVersement: number;
  modeReglement: ModeReglement;
  instructions: InstructionVersement[];
  /** Of a schedule. */
  periodicite?: Periodicite;
  jourPrelevement?: number;
  /** Batches of proofs: where the money comes from, and what the insurer's check asks for. */
  idLotUpload?: string;
  idLotUploadLcbft?: string;
  repartitions?: RepartitionVersement[];
}

/** What an order for an "ART 83" contract says besides. */
export interface ParametresVersementPer extends ContratVersement {
  /** "NOUVEAU" when the payment brings the account that was just signed for. */
  statutRib: 'NOUVEAU' | 'EXISTANT';
  flagSignature: boolean;
  /** From the taxable income, which can't be changed later. */
  deductible: OuiNon;
}

/** What the back end has recorded: an operation, or a schedule. */
export type VersementEnregistre = Partial<Operation> & {
  idOperation?: string;
  dateProchainInvestissement?: string;
  /** The insurer's answer names an operation, and its contract, in its own way. */
  referenceOperation?: string;
  typeReferenceOperation?: string;
  idContrat?: string;
  codeStatut?: string;
  codeStatutCommunication?: string;
};

export interface VersementProgramme {
  idOperation: string;
  montantNet: number;
  codeFrequence: Periodicite;
  dateProchainInvestissement: string;
  idEnt: string;
  nomEntreprise: string;
  /** "ZUV" or "ASSU". */
  metier: string;
  contrat?: { numeroContrat: string; typeContrat: string; libelleSousCompartiment: string };
  vvpInstruction: InstructionProgrammee[];
}

export interface InstructionProgrammee {
  idDispositif: string;
  titreDuDispositif: string;
  libelleDispositifMetier: string;
  typeDeDispositif: TypeDispositif;
  modeGestionDispositif: string;
  naturePoche: string;
  natureFonds: string;
  nomFonds: string;
  montantNet: number;
  libelleCompartiment: string | null;
  profilRisque: string | null;
}

// Cards

export interface InfosIndividu {
  firstName: string;
  lastName: string;
  adress: string | null;
  zipCode: string | null;
  city: string | null;
  countryCode: string | null;
}

/** Where the provider sends the saver back to: addresses of the application, which get `status` and `reference`. */
export interface RetourCb {
  paye: string;
  nonPaye: string;
}

export interface DemandeCb {
  idOpeInd: string;
  langue: string;
  email: string | null;
  infosIndividu: InfosIndividu;
  retour: RetourCb;
}

export interface EtatCb {
  etat: 'PAYE' | 'EN_ATTENTE' | 'ANNULE';
  operation: Operation;
}
