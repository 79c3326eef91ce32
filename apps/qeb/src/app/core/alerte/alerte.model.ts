import type { Alerte, AlerteFonds } from '@zuv/models';

/** What a screen shows of an alert. Title and body are HTML. */
export interface AlerteRendue {
  title: string;
  body: string;
  codeMaquette: string;
}

/** One that the saver has to acknowledge. */
export interface AlerteAcquittable extends AlerteRendue, Pick<Alerte, 'code' | 'contexte' | 'id'> {}

/** What is acknowledged together: several notices, or one communication alone. */
export type StepAcquittement = AlerteAcquittable[] | AlerteAcquittable;

/** An alert that the saver wants on a fund. */
export type AlerteFondsVoulue = Omit<AlerteFonds, 'id' | 'statut'>;

export interface AlerteModel {
  /** Of the last load: each screen replaces those of the screen before. */
  alerte: Alerte[];
  pending: boolean;
  /** What must end before the alerts are worth loading. */
  blockingUpdateAlertEvent: string[];
  /** A step that is acknowledged stays, empty: addresses name the others by their place. */
  stepsAcquittements: StepAcquittement[];
  /** What the steps were made of. */
  acquitte: AlerteAcquittable[];
  /** The first step that is open. */
  currentStepAcquittement: number | null;
  /** The back end has told what is to be acknowledged. */
  isCheckedAcquittable: boolean;
  /** On the fund that was loaded last. */
  currentAlertesFond: AlerteFonds[];
  /** That fund. */
  currentIdFonds?: string;
  /** Its alerts were changed and could not be read back. */
  isAlertesFondOutdated?: boolean;
}

export const NOTHING_TO_ACKNOWLEDGE = {
  stepsAcquittements: [],
  acquitte: [],
  currentStepAcquittement: null,
  isCheckedAcquittable: false,
};

export const ALERTE_INITIAL_STATE: AlerteModel = {
  alerte: [],
  pending: false,
  blockingUpdateAlertEvent: [],
  ...NOTHING_TO_ACKNOWLEDGE,
  currentAlertesFond: [],
};

/** Something in it still waits for the saver. */
export function isOpen(step: StepAcquittement | undefined): step is StepAcquittement {
  return Array.isArray(step) ? step.length > 0 : !!step;
}
