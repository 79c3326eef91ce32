import type { PositionFonds } from './fonds';
import type { MandatContrat } from './versement';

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
  optionsVersement: { autorisationTypeVersement: string; mandat?: MandatContrat };
}

export interface Compartiment {
  codeCompartiment: string;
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

/** How a compartment is to be invested. The percentages add up to 100; without any, the allocation stays. */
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
