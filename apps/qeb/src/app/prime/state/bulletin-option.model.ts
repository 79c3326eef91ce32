import type { BulletinPrime, Entreprise, OptionsPaiement } from '@zuv/models';
import type { Instruction } from '../../core/operation/bo/bo.model';
import type { SwitchValue } from '../../core/constants/montant-pourcent';
import type { TwoUses } from '../../shared/forms/two-uses/two-uses';

/** The form in hand, with what decides its road. */
export interface Bulletin {
  operation: BulletinPrime;
  optionsPaiement: OptionsPaiement;
  entreprise: Entreprise;
  /** The company tells its matching, and has some left for this saver. */
  abd: boolean;
}

export interface BulletinOptionModel {
  bulletin?: Bulletin;
  primeForm?: TwoUses;
  /** Unit of the plans' step, and of each plan's funds. */
  switchMontantPourcentForm: SwitchValue;
  switchByCode: Record<string, SwitchValue>;
  instructions: Instruction[];
}

export const BULLETIN_OPTION_INITIAL_STATE: BulletinOptionModel = {
  switchMontantPourcentForm: 'euros',
  switchByCode: {},
  instructions: [],
};
