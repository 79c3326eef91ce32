import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { StepAcquittement } from './alerte.model';

/** Alerts that the saver must acknowledge before going on, step by step. */
export interface AlerteProvider {
  /**
   * What the step shows, as soon as the back end has told. A step that has nothing to show gives nothing:
   * the saver is led to the first one that is open, or on to the page that he wanted.
   */
  getAlerteAcquittables(step: number): Observable<StepAcquittement>;
  /** True while no other step is open. */
  isLastStep(): Observable<boolean>;
  /** Records what the step shows as acknowledged, then leads on. False when it could not be recorded. */
  navigateNext(step: number): Observable<boolean>;
}

/** Each area that shows alerts provides its own instance. */
export const ALERTE_PROVIDER = new InjectionToken<AlerteProvider>('ALERTE_PROVIDER');
