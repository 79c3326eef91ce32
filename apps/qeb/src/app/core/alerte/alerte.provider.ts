import { InjectionToken } from '@angular/core';
import type { Alerte } from '@zuv/models';
import type { Observable } from 'rxjs';

/** Alerts that the saver must acknowledge before going on, step by step. */
export interface AlerteProvider {
  /** Several alerts to acknowledge together, or one communication. */
  getAlerteAcquittables(step: number): Observable<Alerte[] | Alerte>;
  /** True while the step in progress is the last one. */
  isLastStep(): Observable<boolean>;
}

/** Each area that shows alerts provides its own instance. */
export const ALERTE_PROVIDER = new InjectionToken<AlerteProvider>('ALERTE_PROVIDER');
