/** Why a sub-plan can't be given to the managed allocation for now. */
export interface BlocagesWexil {
  flagAlerteBlocagePartsWexIl?: boolean;
  flagAlerteOpeEnCoursWexIl?: boolean;
  flagAlerteSousEnCoursWexIl?: boolean;
  flagBlocageWexIlEnCours?: boolean;
  flagBlocageFondsWexIl?: boolean;
}

/** Pricing of the managed allocation for one plan. The back end names it, or gives the price: "12.5", with a point. */
export enum ModeTarificationWexIl {
  /** The price isn't known, and the service can still be confirmed. Where it isn't offered, `mtBrutWexIl` is null. */
  INDISPONIBLE = 'INDISPONIBLE',
  GRATUIT = 'GRATUIT',
  EXONERE = 'EXONERE',
  /** The application's own, where there is a price. */
  PAYANT = 'PAYANT',
}

export type ClasseActifs = 'Monetaires' | 'Obligations' | 'Actions';

/** What a fund holds of one asset class, within one sector or zone or as a whole. */
export interface LigneRepartition {
  /** "CLASSES_ACTIFS", "SECTEURS" or "ZONES". */
  type: string;
  codeType: string;
  libelleType: string;
  codeSousType: ClasseActifs;
  /** A fraction of 1. */
  taux: number;
}

export interface FondsWexil {
  idFonds: string;
  libelleFonds: string;
  SRRI: string | null;
  repartitionFondsWexIl: LigneRepartition[];
}

/** The allocation that suits a plan, a project, a profile and a date, beside the one held. */
export interface CibleWexil {
  /** Lines of the allocation grid; yield and volatility are yearly fractions of 1. */
  repartitionCible: { idLigne: string; rendement: number; volatilite: number }[];
  /** Of the target funds, in percent a year. */
  fraisGestionProrate?: number | null;
  /** What the diversifiable amount is held in. */
  wexIlPosition: (FondsWexil & { mtBrut: number; nbParts: number })[];
  wexIlCible: (FondsWexil & { pourcentage: number })[];
}

export interface PerformanceWexil {
  dtDebut: string;
  dtFin: string;
  /** A fraction of 1. */
  perfGlobale: number;
}

export interface ProjectionWexil {
  /** Euros for each month from today: the median, then the four boundaries from the lowest. */
  serie: { data: number[] }[];
}

/** "RELANCE" answers a drift, "MODIF" is the saver's own change; a first subscription has none. */
export type ContextWexil = 'RELANCE' | 'MODIF';

export interface ValidationWexil {
  codeProjet: string;
  idDispositif: string;
  profil: string;
  /** "dd/MM/yyyy" */
  dateEcheance: string;
  idLigneGrille: string;
  context: ContextWexil | null;
}
