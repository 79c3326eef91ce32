import type { PositionFonds } from './fonds';
import type { MandatContrat, OrdreVersement, OuiNon } from './versement';

/** Who allocates a part of a retirement contract's compartment. */
export enum PanachageModeGestionEnum {
  /** Follows a glide path. */
  PILOTE = 'PILOTE',
  /** Allocated by the saver. */
  LIBRE = 'LIBRE',
  /** The whole compartment under one management. */
  INTEGRAL = 'INTEGRAL',
}

/** What a new allocation of a retirement contract applies to. */
export enum PanachagePerimetreEnum {
  /** The savings held. */
  STOCK = 'STOCK',
  /** Future payments. */
  FLUX = 'FLUX',
  FLUX_STOCK = 'FLUX_STOCK',
  NONE = 'NONE',
}

/** A retirement contract of the saver, compartment by compartment. */
export interface Affiliation {
  idAffiliation: string;
  idContrat: string;
  /** The plan's code. */
  numeroContrat: string;
  nomContrat: string;
  nomEntreprise: string;
  compartiments: Compartiment[];
  numAffilie: string;
  optionsVersement: {
    autorisationTypeVersement: OuiNon;
    mandat?: MandatContrat;
    jourPrelevements?: number[];
    /** The account that the card provider credits. */
    compteReflet?: string;
  };
}

export interface Compartiment {
  /** The saver pays into "VVDF" where the payment is deducted, else into "VVNDF". */
  codeCompartiment: string;
  libelleCompartiment?: string;
  montantEncours: number;
  dispositifs: PartCompartiment[];
}

export interface PartCompartiment {
  idDispositif: string;
  /** See `PanachageModeGestionEnum`. */
  modeGestion: string;
  type: string;
  poche: string;
  /** Its share of the allocation in force. */
  pourcentage: number;
  /** Of the managed part. */
  profilDeRisque?: string | null;
  profilsDisponible?: string[];
  /** Of the free part. */
  fonds?: FondsCompartiment[];
}

export type FondsCompartiment = PositionFonds & { pourcentage: number };

/** How a compartment is to be invested. The percentages add up to 100. */
export interface RepartitionCible {
  nomContrat: string;
  numContrat: string;
  codeCompartiment: string;
  perimetre?: PanachagePerimetreEnum;
  investissementAHorizon?: {
    idDispositif: string;
    type: string;
    naturePoche: string;
    profilDeRisque?: string;
    pourcentage: number;
  };
  investissementsLibres: FondsCompartiment[];

  // Of a payment
  montantVersement?: number;
  isVersementUnique?: boolean;
  /** The saver has changed the allocation in force. */
  modified?: boolean;
  montantBrutVersement?: number;
  montantNetVersement?: number;
  montantFraisVersement?: number;
  tauxFraisVersement?: number;
}

/** How requests name a compartment. */
export interface CibleCompartiment {
  idAffiliation: string;
  codeCompartiment: string;
}

/** What may be switched in a compartment: its future payments, its holdings. */
export interface OptionsArbitrage {
  flux: boolean;
  stock: boolean;
  /** Why not: "OPERATION_EN_COURS", or a setting of the contract. */
  motifRejetFlux?: string | null;
  motifRejetStock?: string | null;
}

/** A new allocation in percent, or a new profile alone. */
export interface OrdreRepartition {
  perimetre?: PanachagePerimetreEnum;
  investissementAHorizon?: { profilDeRisque?: string; pourcentage?: number };
  investissementsLibres?: { idFonds: string; pourcentage: number }[];
}

/** Its amount is gross. Without lines it follows the allocation in force. */
export type OrdreVersementCompartiment = OrdreRepartition &
  Pick<
    OrdreVersement,
    'montantVersement' | 'modeReglement' | 'periodicite' | 'jourPrelevement' | 'idLotUploadLcbft'
  > & {
    isVersementUnique: boolean;
  };

export interface ResultatPanachage {
  /** Recorded, or "ANNULE": not carried out. */
  statut: 'FIN_SAISIE' | 'VALIDE' | 'ANNULE';
  referenceOperation?: string;
  /** Stands in for a reference that is missing. */
  message?: string;
}
