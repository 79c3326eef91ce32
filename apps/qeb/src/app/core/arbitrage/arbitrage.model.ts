import type {
  AvoirsEligibles,
  CompartimentPer,
  ContratPer,
  DispositifCible,
  DispositifEligible,
  ModeleCotisations,
  SeuilFonds,
  SupportPer,
} from '@zuv/models';
import type { SourceForm } from '../utils/source-amount';

export interface ContratCompartiments extends ContratPer {
  /** Null when they could not be loaded. */
  compartiments: CompartimentPer[] | null;
  /** As `eligiblesOutdated`. */
  isOutdated?: boolean;
}

export interface AccueilForm {
  /** "JYX" for a retirement contract. */
  choixParcours: 'ES' | 'JYX';
  /** A sub-plan's identifier, or a contract's number. */
  choixDispositif: string;
  /** A contract's compartment; empty for its first. */
  choixNaturePoche: string;
}

export interface DatesVl {
  dateProchaineVL: string;
  dateDenouement: string;
}

export interface ChoixSource {
  fondsSource: SourceForm;
  /** The days that the saver has ticked; none keeps them all. */
  echeances: string[];
  seuil?: SeuilFonds;
}

/** The funds chosen in one target plan. */
export interface ChoixCible {
  /** Which of the two figures was typed. */
  isEuro: boolean;
  lignes: LigneCible[];
}

export interface LigneCible {
  idDispositif: string;
  /** Null for a managed part. */
  idFonds: string | null;
  mtEuro: number;
  /** Of the plan's amount. */
  mtPourcent: number;
}

export interface GestionChoisie {
  codeInvestissement: string;
  libelleInvestissement: string;
  /** "ARB" or "PAR" under "LS", else "GES". */
  codeTypeArbitrage: string;
  codeProfilInvestissement: string | null;
  libelleProfilInvestissement: string | null;
}

export interface SupportChoisi extends SupportPer {
  pourcentage: number;
}

/** What the saver has answered. */
export interface ArbitrageEntries {
  arbitrageAccueilForm?: AccueilForm;

  source?: ChoixSource;
  /** When the source is sold and paid. */
  datesSource?: DatesVl;
  /** Where the source may go. */
  fondsCibles?: DispositifCible[];
  /** Euros by plan code, for the plans that get some, in the order shown. */
  repartition?: { codeDispositifMetier: string; montant: number }[];
  cibleByDispositif?: Record<string, ChoixCible>;

  gestionFinanciereChoisie?: GestionChoisie;
  stocksPerForm?: SupportChoisi[];
  supportsEligiblesPerForm?: SupportChoisi[];

  /** The sub-plan whose future compulsory contributions are split anew. */
  majProfilPlacementAccueilForm?: { choixDispositif: string };
}

/** As the steps ask: a changed answer drops those after it. */
export const ENTRY_ORDER: readonly (keyof ArbitrageEntries)[] = [
  'arbitrageAccueilForm',
  'source',
  'datesSource',
  'fondsCibles',
  'repartition',
  'cibleByDispositif',
  'gestionFinanciereChoisie',
  'stocksPerForm',
  'supportsEligiblesPerForm',
];

export interface ArbitrageModel {
  dispositifsEligibles?: DispositifEligible[];
  /** An operation was recorded or refused since: they stay for the page on screen, and the next request loads them. */
  eligiblesOutdated?: boolean;
  avoirsEligibles: AvoirsEligibles[];
  contratsCompartimentsPer: ContratCompartiments[];
  modelesCotisations?: ModeleCotisations[];
  entries: ArbitrageEntries;
}

export const ARBITRAGE_INITIAL_STATE: ArbitrageModel = {
  avoirsEligibles: [],
  contratsCompartimentsPer: [],
  entries: {},
};

/** Names a compartment of a contract under one kind of management. */
export interface CompartimentParams {
  idContrat: string;
  numAffilie: string;
  codeCompartiment: string;
  codeInvestissement: string;
  codeProfilInvestissement: string;
}
