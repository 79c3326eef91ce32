import type { Alerte, AlerteFonds } from '@zuv/models';

/** Where an alert stands on the screens. */
export enum Categorie {
  ACCUEIL_PRIME = 'ACCUEIL_PRIME',
  ACCUEIL_ALERTE = 'ACCUEIL_ALERTE',
  ACCUEIL_POPIN = 'ACCUEIL_POPIN',
  ACCUEIL_SLIDER_TOP = 'ACCUEIL_SLIDER_TOP',
  ACCUEIL_SLIDER_BOTTOM = 'ACCUEIL_SLIDER_BOTTOM',
  VERSEMENT_ACCUEIL_SLIDER_TOP = 'VERSEMENT_ACCUEIL_SLIDER_TOP',
  VERSEMENT_ACCUEIL_POPIN = 'VERSEMENT_ACCUEIL_POPIN',
  VERSEMENT_ACCUEIL_ALERTE = 'VERSEMENT_ACCUEIL_ALERTE',
  VERSEMENT_FONDS_POPIN = 'VERSEMENT_FONDS_POPIN',
  VV_SYNTHESE_SLIDER_BOTTOM = 'VV_SYNTHESE_SLIDER_BOTTOM',
  ARBITRAGE_ACCUEIL_ALERTE = 'ARBITRAGE_ACCUEIL_ALERTE',
  ARBITRAGE_ACCUEIL_SLIDER_TOP = 'ARBITRAGE_ACCUEIL_SLIDER_TOP',
  ARBITRAGE_ACCUEIL_POPIN = 'ARBITRAGE_ACCUEIL_POPIN',
  ARBITRAGE_FONDS_POPIN = 'ARBITRAGE_FONDS_POPIN',
  ARBITRAGE_RECAP_SLIDER_BOTTOM = 'ARBITRAGE_RECAP_SLIDER_BOTTOM',
  RACHAT_ACCUEIL_SLIDER_TOP = 'RACHAT_ACCUEIL_SLIDER_TOP',
  RACHAT_ACCUEIL_POPIN = 'RACHAT_ACCUEIL_POPIN',
  RACHAT_ACCUEIL_ALERTE = 'RACHAT_ACCUEIL_ALERTE',
  RACHAT_ACCUEIL_SLIDER_BOTTOM = 'RACHAT_ACCUEIL_SLIDER_BOTTOM',
  RACHAT_FONDS_POPIN = 'RACHAT_FONDS_POPIN',
  RACHAT_RECAP_SLIDER_BOTTOM = 'RACHAT_RECAP_SLIDER_BOTTOM',
  PRIME_TOP = 'PRIME_TOP',
  PRIME_POPIN = 'PRIME_POPIN',
  PRIME_FONDS_POPIN = 'PRIME_FONDS_POPIN',
  ROBOT_ACCUEIL_ALERTE = 'ROBOT_ACCUEIL_ALERTE',
  ROBOT_ACCUEIL_SLIDER_TOP = 'ROBOT_ACCUEIL_SLIDER_TOP',
  ROBOT_ACCUEIL_POPIN = 'ROBOT_ACCUEIL_POPIN',
  ROBOT_RECAP_SLIDER_BOTTOM = 'ROBOT_RECAP_SLIDER_BOTTOM',
  WEXIL_CENTRE = 'WEXIL_CENTRE',
  CONTACT_ACCUEIL_BOTTOM = 'CONTACT_ACCUEIL_BOTTOM',
  CONTACT_ACCUEIL_MIDDLE = 'CONTACT_ACCUEIL_MIDDLE',
  Journal = 'Journal',
  Slider = 'Slider',
}

/** Alerts that screens ask for by their code. */
export enum CodeAlerte {
  CommOFAC = 'CommOFAC',
  /** Unread secure messages. */
  SMB_NON_LU = 'SMB_NON_LU',
}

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
