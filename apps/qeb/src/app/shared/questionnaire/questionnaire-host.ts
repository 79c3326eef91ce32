import { InjectionToken } from '@angular/core';

/** The area that the questionnaire runs in. */
export interface QuestionnaireHost {
  /** The page that starts it, and that its first step leads back to. */
  start: string;
  /** The page that shows its result. */
  end: string;
  /** Of the bar, in percent. */
  progress: () => number;
  /** Class of a plan's colour, where it is answered for a plan. */
  theme?: () => string;
}

export const QUESTIONNAIRE_HOST = new InjectionToken<QuestionnaireHost>('QUESTIONNAIRE_HOST');
