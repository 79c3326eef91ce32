import type { TypeDispositif } from './dispositif';
import type { InstructionVersement } from './versement';

export interface SimulationAbondementParams {
  idEnt: string;
  idInd: string;
  mtVersement: number;
  /** "VV" for a voluntary payment, else the kind of a bonus. */
  casGestion: string;
  origineAvoirs: string;
  cadre: string;
  valType: 'montant';
  instructions: InstructionVersement[];
}

interface MontantsAbondement {
  mtAbondementBrut: number;
  /** After its levies. */
  mtAbondementNet: number;
}

/** What the company would add to a payment, in all and for each of its lines. */
export interface SimulationAbondement extends MontantsAbondement {
  instructions: (InstructionVersement & MontantsAbondement)[];
  /** The most that the plans of these lines can still get this year. */
  mtAbondementPossible: number;
}

/** The matching rules of one plan, by group of funds. */
export interface ReglesAbondement {
  typeDispositif: TypeDispositif;
  /** "QUE_DISPO": a transfer is matched only when it moves available savings. */
  abondementSurTransfertPerco?: string | null;
  listeAbondementGroupeFondsDto: GroupeFondsAbondement[];
}

export interface GroupeFondsAbondement {
  listeFondsDto: { id: string; libelle: string }[];
  flagAbondementIndefini?: boolean | string;
  flagSansAbondement?: boolean | string;
  abondementRegleDto?: {
    id: string;
    /** The origin that the rule is for; none when all origins share its ceiling. */
    oav?: string | null;
    plafondRegle?: number | null;
    /** A ceiling shared with other rules. */
    plafondInterRegle?: number | null;
    listeAbondementRegleTrancheDto: TrancheAbondement[];
  };
}

export interface TrancheAbondement {
  codeLibelleTranche: string;
  montantBorneInf: number | null;
  montantBorneSup: number | null;
  /** In percent. */
  tauxBorneTranche?: number | null;
  forfaitBorneTranche: number | null;
}
