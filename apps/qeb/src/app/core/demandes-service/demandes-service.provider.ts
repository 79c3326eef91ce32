import { inject, InjectionToken } from '@angular/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import type { DemandeService } from '@zuv/models';
import { filter, map, type Observable, startWith, switchMap } from 'rxjs';
import { OperationOutdated, OperationRecorded } from '../operation/operation-recorded.action';
import { Requests } from '../store/requests';
import { CancelDSRequest, CancelDSSuccess, DemandesRequest } from './demandes-service.action';
import { type DemandesByKind, demandesByKind } from './demandes-service.model';
import { DemandesState } from './demandes-service.state';

/** The saver's service requests, for widgets. */
export class DemandesProviderImpl {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly requests = inject(Requests);

  /** Starts loading them. */
  init(): void {
    this.store.dispatch(new DemandesRequest());
  }

  getDemandes(): Observable<DemandeService[] | undefined> {
    return this.store.select(DemandesState.getDemandes);
  }

  isDemandesLoaded(): Observable<boolean> {
    return this.store.select(DemandesState.demandesLoaded);
  }

  /** Loads them anew, also after each recorded operation, and follows them by kind. Fails with a load. */
  getDemandesServices(): Observable<DemandesByKind> {
    return this.actions.pipe(
      ofActionSuccessful(OperationRecorded, OperationOutdated),
      startWith(null),
      switchMap(() => this.store.dispatch(new DemandesRequest())),
      switchMap(() => this.getDemandes()),
      filter(demandes => !!demandes),
      map(demandesByKind),
    );
  }

  /** Emits once the request is gone, and fails with a refusal. */
  cancelDS(idDemande: string): Observable<unknown> {
    return this.requests.ask(new CancelDSRequest(idDemande), CancelDSSuccess);
  }
}

export const DEMANDES_PROVIDER = new InjectionToken<DemandesProviderImpl>('DEMANDES_PROVIDER', {
  factory: () => new DemandesProviderImpl(),
});
