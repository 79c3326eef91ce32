import type {
  AutorisationVersement,
  CheckLcbft,
  ModeReglement,
  Periodicite,
  PositionDispositif,
  PositionFonds,
  RepartitionCible,
} from '@zuv/models';
import type { GroupeDispositifs } from '../utils/plan-groups';

/** The goal: savings plans, retirement plans, or the plans that earn matching. */
export type ChoixOperation = 'versement-es' | 'versement-er' | 'abondement';
export type FrequenceVersement = 'unique' | 'programme';

/** The plans open to a payment, sub-plan by sub-plan. */
export interface DispositifsChoix {
  hasDispoEs: PositionDispositif[];
  hasDispoEr: PositionDispositif[];
  /** Those where a payment can lower the income tax. */
  reduireImpot: PositionDispositif[];
  verLength: number;
  /** Savings plans that are locked for another time than five years, or not at all, and those that are. */
  dispPELT: PositionDispositif[];
  dispNoPELT: PositionDispositif[];
}

/** What the company adds to one line. */
interface Abonde {
  mtAbondementBrut?: number;
  mtAbondementNet?: number;
}

export interface FondsChoisi extends PositionFonds, Abonde {
  montantSupport?: number;
  percentSupport?: number;
}

export interface PositionChoisie extends PositionDispositif, Abonde {
  positionsSalarieFondsDto: FondsChoisi[];
  /** Of a managed part, which is paid into as a whole. */
  montantDispo?: number;
  percentDispo?: number;
}

/** A support of an insurer's contract, with its part of the net amount. */
export interface SupportContrat {
  idFonds: string;
  libelleFonds: string;
  risque: string | null;
  pourcentageSupport: number;
  montantSupport: number;
}

/** What one amount costs in one plan, and what the insurer says of it. */
export interface Devis {
  montantFrais: number;
  pourcentageFrais?: number;
  montantsNetsFrais?: number;
  checkLCBFT?: CheckLcbft;
}

/** A plan that gets money, narrowed to the sub-plans that can take it. */
export interface DispositifChoisi extends GroupeDispositifs, Devis, Abonde {
  listDispos: PositionChoisie[];
  /** Gross. */
  montantSaisi: number;
  /** Its split is recorded. */
  isReparti?: boolean;
  /** The saver has entered that split in percent. */
  isPercent?: boolean;
  /** It earns matching, and the back end could not estimate it. */
  isAbondementInconnu?: boolean;
  /** Of an insurer's plan: the contract's own supports, and the kinds of payment that it allows. */
  supports?: SupportContrat[];
  typeVersements?: AutorisationVersement[];
  /** Of a contract whose payment goes on in its own pages: the compartment that is paid into. */
  codeCompartiment?: string;
  /** Of an insurer-managed plan with compartments. */
  repartitionCible?: RepartitionCible;
  /** The same, line by line, as the saver saw it. */
  lignesCompartiment?: {
    key: string;
    libelleFonds?: string;
    profilDeRisque?: string | null;
    montant: number;
    pourcentage: number;
  }[];
}

/** Everything that the saver has entered. It holds no account, code or file: it may outlive a trip to the card provider. */
export interface SaisieVersement {
  choixOperation?: ChoixOperation;
  idEntrepriseChoisie?: string;
  frequenceVersement?: FrequenceVersement;
  periodicite?: Periodicite;
  dispositifsChoisis?: DispositifChoisi[];
  modeReglementVersement?: ModeReglement;
  jourPrelev?: number;
  /** Validated batches of proofs, by the code of their sub-motive. */
  lotsUpload?: Record<string, string>;
}

/** An entry of `choixDispositifForm`. */
export interface MontantDispositif {
  montant: number;
  switchZuv: 'deductible' | 'non-deductible';
  montantFraisVersement: number;
  tauxFraisVersement?: number;
  montantNetVersement?: number;
}
