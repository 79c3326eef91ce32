/*
 * Gives callers the service requests without their knowing the store: commands become actions, and
 * reads are streams selected from `DemandesState`.
 */
import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import type { DemandeService } from '@zuv/models';
import type { Observable } from 'rxjs';
import { CancelDSRequest, DemandesRequest } from './demandes-service.action';
import { DemandesState } from './demandes-service.state';

export class DemandesProviderImpl {
  private readonly store = inject(Store);

  init(): void {
    this.store.dispatch(new DemandesRequest());
  }

  getDemandes(): Observable<DemandeService[] | undefined> {
    return this.store.select(DemandesState.getDemandes);
  }

  isDemandesLoaded(): Observable<boolean> {
    return this.store.select(DemandesState.demandesLoaded);
  }

  /**
   * Returns nothing, so the outcome shows only through the store.
   */
  cancelDS(idDemande: string): void {
    this.store.dispatch(new CancelDSRequest(idDemande));
  }
}
