import { InjectionToken } from '@angular/core';
import type { CreneauRendezVous, Individu, RendezVous } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { RendezVousChange } from './call-back.service';
import { CallBackProviderImpl } from './call-back-provider.impl';

/** A call that the saver is promised. Each stream fails with its request. */
export interface CallBackProvider {
  getIndividu(): Observable<Individu>;
  /** A list whose first element is the appointment. */
  getInfoRdv(id: string): Observable<RendezVous[]>;
  getDispo(): Observable<CreneauRendezVous[]>;
  /** He has one contract only, of article 83. False too until his plans are loaded. */
  isMono83(): boolean;
  /** He holds savings that are still blocked, in employee savings plans or in retirement contracts. */
  hasZuvIndispo(): Observable<boolean>;
  hasRcIndispo(): Observable<boolean>;
  deleteRdv(id: string): Observable<unknown>;
  /** `success` is false when somebody took the slot meanwhile. */
  modifierRdv(change: RendezVousChange): Observable<{ success: boolean }>;
}

export const CALL_BACK_PROVIDER = new InjectionToken<CallBackProvider>('CALL_BACK_PROVIDER', {
  factory: () => new CallBackProviderImpl(),
});
