import { InjectionToken } from '@angular/core';
import type { DemandeService } from '@zuv/models';
import type { Observable } from 'rxjs';
import { DemandesProviderImpl } from './demandes-service-provider.impl';

/** The saver's service requests, for widgets. */
export interface DemandesProvider {
  /** Starts loading them. */
  init(): void;
  getDemandes(): Observable<DemandeService[] | undefined>;
  isDemandesLoaded(): Observable<boolean>;
  cancelDS(idDemande: string): void;
}

export const DEMANDES_PROVIDER = new InjectionToken<DemandesProvider>('DEMANDES_PROVIDER', {
  factory: () => new DemandesProviderImpl(),
});
