import type {
  AbonnementWexil,
  Alerte,
  BlocagesWexil,
  CibleWexil,
  ContextWexil,
  ModeTarificationWexIl,
  Pco,
  ValeurListe,
} from '@zuv/models';
import type { CarteDispositif } from '../dispositifs/cartes';

/** A plan that the service is offered for, with the fields of its subscription where it has one. */
export interface CarteWexil
  extends
    CarteDispositif,
    BlocagesWexil,
    Partial<
      Pick<AbonnementWexil, 'codeProjet' | 'profilProjet' | 'dureeProjet' | 'dtEcheanceProjet' | 'dtCreation'>
    > {
  /** Of its free part, like the two dates. */
  idDispositif: string;
  dtSignatureLettreMissionWexIl?: string | null;
  dtPremiereCompta?: string | null;
  /** One of the blocking flags holds. */
  blocagesWexil: boolean;
  /** Its funds have drifted from their target. */
  alerteDerive: boolean;
  /** The profile that it was subscribed with is no longer open to the saver. */
  alerteDeriveProfil?: boolean;
  /** Despite its name: some of the plan lies outside the diversifiable amount. */
  isMtTotalGeree?: boolean;
}

export interface ProfilWexil extends ValeurListe {
  /** Riskier than the saver's questionnaire allows. */
  selectionDisabled?: boolean;
}

export interface TarifWexil {
  modeTarification: ModeTarificationWexIl;
  /** In euros; 0 unless "PAYANT". */
  tarif: number;
}

/** By plan code. */
export type TarifsWexil = Readonly<Record<string, TarifWexil>>;

export interface Horizon {
  /** In years; a subscription's may have a fraction. */
  duree: number;
  /** "yyyy-MM-dd" */
  dateRealisation: string;
}

/** What decides on the target allocation. */
export interface SouhaitWexil {
  idDispositif: string;
  codeProjet: string;
  profil: string;
  /** "dd/MM/yyyy" */
  dateEcheance: string;
}

export interface DemandeCone {
  /** Despite its name, in months. */
  anneesCone: number;
  mtBrutWexil: number;
  /** The volatility. */
  volume: number;
  rendement: number;
}

export interface Mouvement {
  libelleFond: string;
  montant: number;
  /** 0 for a purchase. */
  nbParts: number;
}

/** What a change sells and buys, the largest amount first. */
export interface DeltaPlacement {
  rachat: Mouvement[];
  souscription: Mouvement[];
}

export interface SyntheseWexil {
  referenceOp: string;
  idDispositif: string;
  libelleCarte: string;
  libelleEntreprise: string;
  codeRegroupement: string;
  nomProjet: string;
}

/** 1 for each step that is done. */
export type ProgressionWexil = Partial<Record<'projet' | 'echeance' | 'profil', 0 | 1>>;

/** Where "back" leads from the step that the consultation has opened. */
export interface UrlRetourInfo {
  urlRetour: string;
  targetStep: 'projet' | 'profil' | 'validation';
}

/** What the saver has entered for one plan, and where he stands. */
export interface WexilEntries {
  choixWexilCarteForm?: { codeCarteChoisi: string };
  choixWexilProjetForm?: { choixProjet: string };
  choixWexilDureeForm?: Horizon;
  choixWexilProfilForm?: { choixProfil: string };
  deltaPlacement?: DeltaPlacement;
  context?: ContextWexil;
  urlRetourInfo?: UrlRetourInfo;
  progressionWexil?: ProgressionWexil;
  /** He answers the questionnaire again although he has a profile. */
  wexilModifyProfil?: boolean;
}

export interface WexilModel {
  alertes: Alerte[];
  /** Null where the back office has no such list: it is asked for again. */
  listByType: Readonly<Record<string, ValeurListe[] | null>>;
  /** The confirmations of the saver's questionnaires, oldest first. */
  pcoProfil: Pco[];
  tarifWexil?: TarifsWexil;
  repartitionCible?: CibleWexil;
  syntheseOp?: SyntheseWexil;
  entries: WexilEntries;
}

export const WEXIL_INITIAL_STATE: WexilModel = { alertes: [], listByType: {}, pcoProfil: [], entries: {} };
