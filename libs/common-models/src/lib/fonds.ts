/** A fund, with what the saver holds of it when it comes inside a sub-plan. */
export interface PositionFonds {
  idFonds: string;
  libelleFonds: string;
  libelle: string;
  /** "FCPE", "EURO" … */
  nature: string;
  mtBrut: number;
  nbParts: number;
  precisionParts: number;
  /** Value of one unit, and its day. */
  vl: number;
  dtVl: string;
  /** Gain or loss. */
  mtPMV: number | null;
  /** "1" to "7", or "0 - Non Communiqué". */
  SRRI: string | null;
  horizonPlacement: string | null;
  ordreAffichage: number;
  statutFonds: string;
  vvautoriseC: boolean;
  fondsVerrouille: boolean;
  performanceUnAn?: number | null;
  performanceCinqAns?: number | null;
  performanceCinqAnsCumul?: number | null;
  performanceDtoList: Performance[];
  positionSalarieFondsEchDto: EcheanceFonds[];
  urlFicheFonds: string | null;
  periodiciteVlFonds: string | null;
  idVideo: string | null;
  montantGaranti: number | null;
  vlGarantie: number | null;
  flagAbondableVV: boolean;
  flagAbondableINT: boolean;
  flagAbondableRSP: boolean;
  /** It takes an incentive bonus; it takes any other bonus. Left out means no. */
  flagINT?: boolean;
  flagRSP?: boolean;
  /** Its share of such a bonus by default, in percent. */
  pourcentageINT?: number;
  pourcentageRSP?: number;
  flagAlerteFondsVLActive: boolean;
  flagAlerteFondsReportActive: boolean;
  /** "GEL_OST" while the fund is frozen, with the first and the last day. */
  modeTraitementII?: string | null;
  dateDebutTrtII?: string | null;
  dateFinTrtII?: string | null;
  /** The prices that a sale can be made to wait for. */
  instrumentsDeclenchement?: InstrumentDeclenchement[];
}

export interface InstrumentDeclenchement {
  id: string;
  /** "VPP" for the fund's own unit price; any other value for the price of a share. */
  type: string;
  libelle: string;
  /** The sale waits for a price above the threshold; else for one below. */
  sensPlancher: boolean;
  /** Absent for euros. */
  devise?: string | null;
}

/** A sale that waits until an instrument reaches a price. */
export interface Seuil {
  instrument: InstrumentDeclenchement;
  seuil: number;
}

/** The threshold of one fund in one sub-plan. */
export interface SeuilFonds extends Seuil {
  idFonds: string;
  idDispositif: string;
}

export interface Performance {
  codeDonnee: string;
  valeur: number;
  dtFin: string;
  /** "FOURNI", or "CALCULE" when the figure was worked out by the account keeper. */
  source: string;
}

/** What becomes available on one day; "2100-01-01" stands for retirement. */
export interface EcheanceFonds {
  dtEcheance: string;
  mtBrut: number;
  nbParts: number;
}

export interface AlerteFonds {
  id: string;
  idFonds: string;
  sens?: 'PLAFOND' | 'PLANCHER' | null;
  type: 'VL' | 'REPORT';
  valeur?: string | null;
  statut: string;
}

/** When an order on a fund is carried out, and when its money arrives. */
export interface DateVl {
  dateProchaineVL: string;
  dateDenouement: string;
  fondsDto: { id: string; periodiciteVl: string | null };
}
