import { InjectionToken } from '@angular/core';
import type { DemandeService } from '@zuv/models';
import type { Observable } from 'rxjs';
import { DemandesProviderImpl } from './demandes-service-provider.impl';
import type { DemandesByKind } from './demandes-service.model';

/** The saver's service requests, for widgets. */
export interface DemandesProvider {
  /** Starts loading them. */
  init(): void;
  getDemandes(): Observable<DemandeService[] | undefined>;
  isDemandesLoaded(): Observable<boolean>;
  /** Loads them anew, also after each recorded operation, and follows them by kind. Fails with a load. */
  getDemandesServices(): Observable<DemandesByKind>;
  /** Emits once the request is gone, and fails with a refusal. */
  cancelDS(idDemande: string): Observable<unknown>;
}

export const DEMANDES_PROVIDER = new InjectionToken<DemandesProvider>('DEMANDES_PROVIDER', {
  factory: () => new DemandesProviderImpl(),
});
