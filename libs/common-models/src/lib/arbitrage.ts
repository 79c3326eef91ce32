import type { TypeDispositif } from './dispositif';
import type { PositionFonds, SeuilFonds } from './fonds';
import type { InstructionOperation } from './operation';

// Between the funds of plans

interface NomsDispositif {
  idDispositif: string;
  codeDispositifMetier: string;
  libelleDispositifMetier: string;
  typeDeDispositif: TypeDispositif;
  libelleEntreprise: string;
  naturePoche: string | null;
  /** A managed part: it is sold and bought as a whole. */
  pilote: boolean;
}

/** A sub-plan whose savings can be switched, and where each of its funds may go. */
export interface DispositifEligible extends NomsDispositif {
  idEntreprise: string;
  libelleNaturePoche: string | null;
  /** To its own plan; to another one. */
  flagArbitrage: boolean;
  flagTransfert: boolean;
  /** Each with the fund's identifier. */
  fonds: { id: string; dispositifsCible: { dispositifs: DispositifCible[] } }[];
}

export interface DispositifCible extends NomsDispositif {
  fonds: FondsCible[];
}

type Recyclage = 'modeTraitementII' | 'dateDebutTrtII' | 'dateFinTrtII';

export interface FondsCible extends Pick<PositionFonds, 'idFonds' | 'libelle' | 'SRRI' | Recyclage> {
  id: string;
}

export interface AvoirsEligibles {
  idDispositif: string;
  fonds: FondsArbitrable[];
}

export interface FondsArbitrable extends Pick<
  PositionFonds,
  'idFonds' | 'libelleFonds' | 'SRRI' | 'instrumentsDeclenchement' | Recyclage
> {
  /** The fund that stands for a managed part. */
  idFondsMaitre: string | null;
  /** Decimals of its units; 4 when absent or 0. */
  precisionParts?: number | null;
  nbPartsTotal: number;
  /** The units held, less those of the blockages and of the operations in progress. */
  nbPartsArbitrable: number;
  echeances: EcheanceArbitrable[];
  blocages: { libelle: string; nbParts: number; dtFinContrainte?: string | null }[];
  operationsEnCours: { idOpeInd: string; dateOperation: string; nbParts: number }[];
}

export interface EcheanceArbitrable {
  dateEcheance: string;
  nbPartsArbitrable: number;
  mntArbitrable: number;
}

export interface ArbitragePost {
  dispositifs: { idSource: string; fonds: InstructionArbitrage[] }[];
  /** No maturity was chosen: only the targets' own `nbParts` count. */
  flagAllEcheance: boolean;
  /** The euros that the saver asked for. The units are what is sold. */
  montant?: number;
  seuil?: SeuilFonds;
}

/** What one fund gives. The units of its targets add up to its own. */
export interface InstructionArbitrage {
  idSource: string;
  nbParts: number;
  cibles: { idDispositifCible: string; fonds: InstructionFondsCible[] }[];
}

export interface InstructionFondsCible {
  idFondsCible: string;
  /** Euros, or percent of its plan's amount: the unit that the last plan was typed in. */
  montant: number;
  /** What it gets in all, from every fund that is sold. Rounded units alone would put it a cent or two beside. */
  mtEuro: number;
  /** Units of the source. */
  nbParts: number;
  echeances: { dateEcheance: string; nbParts: number }[];
}

export interface SyntheseArbitrage {
  idOpeInd: string;
  idEnt: string | null;
  /** What is switched: less than was asked when units were held back meanwhile. */
  montantActuel: number;
  /** The sales alone. Without them, the saver isn't told of a switch that was reduced. */
  instructions?: InstructionOperation[];
}

// Inside a retirement contract

/** A way to manage a compartment: "LS" the saver's own choice, "DR" a risk profile, "GE" the fund in euros. */
export interface GestionFinanciere {
  codeInvestissement: string;
  libelleInvestissement: string;
  /** The profile of a mode that offers no choice of one. */
  codeProfilInvestissement?: string;
  listeTypeArbitragePossible?: {
    /** "ARB" moves one support, "PAR" splits all anew. */
    typeArbitragePossibles: { codeTypeArbitrage: string; libelleTypeArbitrage: string }[];
  };
  /** Always there under "DR": the saver picks one of them. */
  listeProfilInvestissement?: {
    profilInvestissements: { codeProfilInvestissement: string; libelleProfilInvestissement: string }[];
  };
}

export interface SupportPer {
  codeSupport: string;
  libelleSupport: string;
  srri: string | null;
  /** What the compartment holds of it. */
  montantSupport?: number;
}

export interface SupportsPer {
  arbitrageLibre: { supports: SupportPer[] };
}

export interface SupportPost {
  codeSupport: string;
  /** Always empty: an order gives percentages alone. */
  partMontantSupport: '';
  pourcentageSupport: number;
}

export interface ArbitragePerPost {
  codeCompartiment: string;
  codeInvestissement: string;
  codeProfilInvestissement: string | null;
  /** "ARB", "PAR", or "GES" for a change of management. */
  codeTypeArbitrage: string;
  supportsDesinvestissement: SupportPost[];
  supportsReinvestissement: SupportPost[];
  email?: string;
}

export interface SyntheseArbitragePer {
  idOpeInd: string;
  idContrat: string;
}

// Future compulsory contributions

export interface ModeleCotisations {
  idContrat: string;
  instructions: {
    modeGestionDispositif: string;
    idFonds?: string | null;
    pourcentage: number;
    profilDeRisque?: string | null;
  }[];
}

export interface MajProfilPlacement {
  investissementPilote?: { pourcentage: number; profilDeRisque: string | null };
  investissementsLibres: { idFonds: string; pourcentage: number | null }[];
}
