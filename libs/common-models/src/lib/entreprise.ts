import type { TypeDispositif } from './dispositif';

export interface Entreprise {
  idEntreprise: string;
  nomEntreprise: string;
  typeClient: string;
  datePactisation: string | null;
  flagVVEInternet: boolean;
  flagVVPInternet: boolean;
  /** It belongs to the parent banking group. */
  flagGroupeVoth?: boolean;
  editiqueEntreprise: { telephonePlateform: string | null; plageHorairePlateforme: string | null } | null;
  habilitationEntreprise: HabilitationEntreprise;
  /** The company's own annuity simulator. */
  urlSimulateurRente?: string | null;
  parametreAbondement?: ParametreAbondement | null;
}

/** What the company switches on for its employees; a missing flag is off. */
export interface HabilitationEntreprise {
  flagInternetPval?: boolean;
  flagInternetRachat?: boolean;
  /** Scheduled withdrawals need both. */
  flagRachatProg?: boolean;
  hasPrestationRP?: boolean;
  flagInternetARB?: boolean;
  /** The managed allocation doesn't show its past performance. */
  flagMasquagePerfPassees?: boolean;
  /** Switches inside a retirement contract. */
  flagArbitrageEpargneRetraiteWeb?: boolean;
  /** Savers who live in the United States can neither pay in nor switch. */
  flagBlocageDoddFrank?: boolean;
  flagInternetVVCB?: boolean;
  flagInternetVVCHEQUE?: boolean;
  flagInternetModifAdr?: boolean;
  flagSimulateurAbd?: boolean;
  flagCommunicationAbd?: boolean;
  /** A bonus goes into the plan of type "RSP" or into retirement plans, never both. */
  flagExclusiviteCcbPerco?: boolean;
  flagSimulateurBri?: boolean;
  flagPropositionPretConso?: boolean;
  flagAdiWeb?: boolean;
}

export interface ParametreAbondement {
  /** "STANDARD", "SANS_ABD", or "ENT_CALC" when the company works the matching out itself. */
  modeAbondement: string;
  dateDebutPeriodeAbd: string | null;
  dateFinPeriodeAbd: string | null;
}

/** A picture as base64; empty for a company without a logo. */
export interface LogoEntreprise {
  mimeType: string;
  content: string;
}

/** What the company has added to the saver's payments this year, and may still add. */
export interface Abondement {
  instructionsAbondement: InstructionAbondement[];
  abondementRestant: number;
  /** Yearly ceilings: savings plan, retirement plan, all plans together; outside and for employee shareholding. */
  plafondPEENonActionnariat?: number | null;
  plafondPEEActionnariat?: number | null;
  plafondPERCO?: number | null;
  plafondMultiDispNonActionnariat?: number | null;
  plafondMultiDispActionnariat?: number | null;
  flagNonAffichagePlafond?: boolean;
  /** A ceiling that several plans share is split in proportion to the payments. */
  flagRepartitionPropMultiDisp?: boolean;
}

export interface InstructionAbondement {
  montantBrut: number;
  codeDispositifMetier: string;
  typeDispositif: TypeDispositif;
  /** What was matched, its frame, and the translation key of its name. */
  oav: string;
  cadre: string;
  oavLibelle: string;
}

/** A payment into one plan, with the matching that it brings. */
export interface VersementAbonde {
  codeDispositifMetier: string;
  libelleDispositifMetier: string;
  typeDispositif: TypeDispositif;
  mtVersement: number;
  mtAbondement: number;
  mtAbondementNet: number;
}

/** What the payments are to be worked out for. */
export interface OptimisationParams {
  /** "VV" for a payment, else the kind of a bonus. */
  oav: string;
  /** "NORMAL" or "PPV". */
  cadre?: string;
  /** "Dispositif". */
  niveau?: string;
  /** What the saver has already received counts. */
  flagAbondementConsomme?: boolean;
  /** "PEE" or "PERCO" for the plans of one family; empty for all. */
  groupeDispositif?: string;
  /** Spread over the plans; without it each plan gets what brings the most. */
  mtVersement?: number;
}

/** The payments that bring the most matching. */
export interface OptimisationVersement {
  /** Absent for a saver who has no right to matching; empty once he has had all of it. */
  versement?: VersementAbonde[];
}

export interface OptionsPaiement {
  /** The company pays a bonus out itself: no bank account is asked. */
  entreprisePayeuse: boolean;
  tarifCheque: number;
}

/** What came in during a year. */
export interface Contributions {
  displayContributions: boolean;
  montantEpargne: number;
  montantPercu: number;
  cotisationVerse: number;
}
