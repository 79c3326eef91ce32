import type { DispositifEntreprise, Operation } from '@zuv/models';
import type { SwitchValue } from '../constants/montant-pourcent';

export interface TransfertForm {
  days: number;
  /** Matched days, on top of the others. */
  abdDays: number;
  /** What is left of the cap. */
  currentDays: number;
}

/** A fund, or a whole managed part, that gets days. */
export interface FondTransfert {
  idDispositif: string;
  /** Both are absent for a managed part, which has a profile instead. */
  idFonds?: string;
  libelle?: string;
  profilDeRisque?: string;
  /** In euros or in percent of its plan, as that plan was entered. */
  valeur: number;
}

/** Each record is by the business code of a plan. */
export interface CetModel {
  operation?: Operation;
  /** The company's sub-plans that are open to days. */
  dispositifs?: DispositifEntreprise[];
  transfertForm?: TransfertForm;
  /** In days. */
  repartitionDispositifTransfertForm?: Record<string, number>;
  /** The plans that get days: each has a page for its funds. */
  steps?: string[];
  currentStep?: string;
  repartitionParFond?: Record<string, FondTransfert[]>;
  switchForm?: Record<string, SwitchValue>;
}
