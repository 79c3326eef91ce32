import type {
  BaseJuridique,
  PositionProgrammable,
  PositionsEligibles,
  RachatParams,
  RachatProgramme,
  SeuilFonds,
  SimulationRachat,
} from '@zuv/models';

export enum TypeParcoursRachat {
  /** Available savings, once. */
  DISPO = 'DISPO',
  /** Available savings, in instalments. */
  DISPO_PROG = 'DISPO_PROG',
  /** An early release. */
  INDISPO = 'INDISPO',
  TOTAL = 'TOTAL',
}

/** Months between two instalments. The back end writes these names with a capital. */
export const facteurPeriodicite = { mensuelle: 1, trimestrielle: 3, semestrielle: 6, annuelle: 12 } as const;
export type PeriodiciteRachat = keyof typeof facteurPeriodicite;

/** Day of the month on which instalments are paid. */
export const JOUR_RETRAIT_PROG = 15;

export enum FrequenceRachat {
  PONCTUEL = 'ponctuel',
  PROGRAMME = 'programme',
}

/** The case of an early release. What isn't chosen is an empty text. */
export interface ChoixRachat {
  /** Empty for all companies. */
  choixEntreprise: string;
  /** Employee savings, or a retirement contract. */
  typeRachat: 'ES' | 'RC' | '';
  contratPer: string;
  choixMotif: string;
  choixSSmotif: string;
  /** "yyyy-MM-dd", like every day of this slice. */
  dateMotif: string;
}

/** "TOTAL-VVDF" is everything but the deductible payments. */
export type ChoixRemboursement = 'TOTAL' | 'TOTAL-VVDF' | 'PARTIEL';

/** To the saver's own account, or to his notary's. */
export type ModeReglementRachat = 'PRELEV' | 'NOTAIRE';

export interface SaisieFond {
  checked: boolean;
  montant: number | null;
}

/** The entries of one plan: by sub-plan, then by fund, or by "pilote-" and a managed sub-plan. */
export type DispositifForm = Record<string, Record<string, SaisieFond>>;

/** What one case has gathered. It stays while the saver tries another case. */
export interface DataParcours {
  positionsEligibles?: PositionsEligibles;
  seuils?: SeuilFonds[];
  lotUpload?: string;
  isUploadValidated?: boolean;
  flagAttestationSimplifiee?: boolean | null;
}

export interface FrequenceForm {
  frequence: FrequenceRachat;
  periodicite?: PeriodiciteRachat;
  /** First instalment of a yearly schedule. */
  moisExecution?: string;
  entreprise?: string;
  regroupement?: string;
}

/** The pocket that a schedule draws on, and what is available in it. */
export interface SouhaitEpargneForm {
  naturePoche: string;
  montant: number;
}

/** What ends a schedule: a total, or a month. `nbEcheances` counts months, whatever the periodicity. */
export type MontantPeriodeForm =
  | { typeRetrait: 'montant'; montant: number }
  | { typeRetrait: 'periode'; calcDate: string; nbEcheances: number; periode: string };

export interface MontantPercuForm {
  montantCible: number;
  dureeEstimee: string;
}

export interface FormsProgramme {
  frequenceForm?: FrequenceForm;
  souhaitEpargneForm?: SouhaitEpargneForm;
  montantPeriodeForm?: MontantPeriodeForm;
  montantPercuForm?: MontantPercuForm;
}

/** How much of the exceptional release is used up. */
export interface InfosRachatExceptionnel {
  multiEntreprise: boolean;
  glossimExtendMultiOrMono: 'multi_entreprise' | 'mono_entreprise';
  montantTotalNetDebloque: number;
  /** May be negative. */
  montantTotalNetRestant: number;
  entreprisesWithExceptionnel: string[];
}

/** What a withdrawal leaves to the saver of his available savings, and of those that are released early. */
export interface NetParAvoirs {
  mtDispo: number;
  mtIndispo: number;
}

/** What the confirmation tells. The lists have an entry for each operation. */
export interface RachatSynthese {
  statut: string[];
  references: string[];
  /** "DISPO" or "INDISPO"; absent where no operation tells. */
  typesAvoirs?: (string | null)[];
  idEntreprises: string[];
  typeRetrait: 'ponctuel' | 'programme';
  /** Name of the case, for analytics. */
  nomMotifTag: string;
  /** Service requests whose proofs the saver has left for later. */
  idDemandesSansPieces?: string[];
  /** Service requests that withdrawals of available savings wait for. */
  referencesDS?: string[];
  montantNet?: number;
  netParAvoirs?: NetParAvoirs;
  /** IBANs of the accounts that get all of the money. */
  comptes?: string[];
  frequence?: string;
  dateProchEx?: string;
}

export interface RachatModel extends FormsProgramme {
  typeParcours?: TypeParcoursRachat;
  choixRachatForm?: ChoixRachat;
  /** By `parcoursKey`. */
  parcoursMotif: Record<string, DataParcours>;

  /** The cases of the contract that was asked about last. */
  art83BaseJuridique?: BaseJuridique[];
  positionsEligiblesDispo?: PositionsEligibles;
  positionsEligiblesProg?: PositionProgrammable[];
  infosRachatExceptionnel?: InfosRachatExceptionnel;

  choixRemboursement?: ChoixRemboursement;
  /** By plan code. */
  formByDispositif: Record<string, DispositifForm>;
  /** By plan code: its available savings are left out. */
  switchDispositif: Record<string, boolean>;

  modeReglement?: ModeReglementRachat;
  isUploadIbanNotaireValidated?: boolean;
  /** The saver has seen where the money goes, and went on. */
  isReglementValidated?: boolean;

  /** The request of the last simulation, and its answer. Any new entry drops both. */
  rachatParams?: RachatParams;
  rachatSimulationResponse?: SimulationRachat;
  /** The company pays all of it itself: no account is needed. */
  isFullEntPay?: boolean;

  /** The saver's schedules; absent until loaded. */
  programmes?: RachatProgramme[];
}

export const RACHAT_INITIAL_STATE: RachatModel = {
  parcoursMotif: {},
  formByDispositif: {},
  switchDispositif: {},
};

export function parcoursKey({ typeParcours, choixRachatForm: form }: RachatModel): string {
  return typeParcours === TypeParcoursRachat.DISPO
    ? 'dispo'
    : `${form?.choixMotif ?? ''}${form?.choixSSmotif ?? ''}`;
}
