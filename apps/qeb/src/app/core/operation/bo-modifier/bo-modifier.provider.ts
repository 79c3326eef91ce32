import { InjectionToken } from '@angular/core';
import type { Operation, PositionDispositif } from '@zuv/models';
import type { Observable } from 'rxjs';
import { BoModifierProviderImpl } from './bo-modifier-provider.impl';

/** A form that the saver has answered and would like to answer again. */
export interface BoModifierProvider {
  /** How many forms wait for the saver. */
  getNumberBulletinsOptions(): Observable<number>;
  getDetailsOi(idOpeInd: string): Observable<Operation | undefined>;
  /** What the saver holds in the plans of this company. */
  getAllDispositifs(idEnt: string): Observable<PositionDispositif[]>;
  /** The forms that go with this one. */
  getOperationsConcomitantes(idOpeInd: string): Observable<Operation[]>;
  /** Emits once the form is open again, fails with a refusal; `cas` is "echeanceLegale" for the choice at a maturity. */
  putRemiseEnCours(idOpeInd: string, cas?: string): Observable<unknown>;
}

export const BO_MODIFIER_PROVIDER = new InjectionToken<BoModifierProvider>('BO_MODIFIER_PROVIDER', {
  factory: () => new BoModifierProviderImpl(),
});
