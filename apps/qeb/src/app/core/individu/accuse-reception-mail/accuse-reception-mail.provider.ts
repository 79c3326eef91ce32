/*
 * Reads the saver's record and e-mail from the store and starts the cancelling of a change of
 * address. The record comes as a snapshot of the moment, the e-mail as a stream that follows later
 * changes. The token's factory builds the object in an injection context, which the inject() calls
 * in its fields need.
 */
import { inject, InjectionToken } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Individu } from '@zuv/models';
import type { Observable } from 'rxjs';
import { IndividuCancelOperationRequest } from '../individu.action';
import { IndividuState } from '../individu.state';
import { CancelOperationSuccess } from '../../operation/journal/journal.action';
import { Requests } from '../../store/requests';

/** The address that acknowledgements of receipt go to. */
export class AccuseReceptionMailProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  get individu(): Individu | undefined {
    return this.store.selectSnapshot(IndividuState.individu);
  }

  getIndividuEmail(): Observable<string | null | undefined> {
    return this.store.select(IndividuState.individuEmail);
  }

  /** Takes back the new address that waits for its code; emits once that is done. */
  cancelMail(): Observable<unknown> {
    // Null when there is no record or no address waits. The request is dispatched all the same,
    // and CancelOperationSuccess still ends the wait.
    const idPco = this.individu?.individuProfilDto?.idPcoEmail ?? null;
    return this.requests.ask(new IndividuCancelOperationRequest(idPco), CancelOperationSuccess);
  }
}

export const ACCUSE_RECEPTION_MAIL_PROVIDER = new InjectionToken<AccuseReceptionMailProviderImpl>(
  'ACCUSE_RECEPTION_MAIL_PROVIDER',
  { factory: () => new AccuseReceptionMailProviderImpl() },
);
