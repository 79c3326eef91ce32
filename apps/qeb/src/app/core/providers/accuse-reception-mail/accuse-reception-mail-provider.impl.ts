import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Individu } from '@zuv/models';
import type { Observable } from 'rxjs';
import { IndividuCancelOperationRequest } from '../../individu/individu.actions';
import { IndividuState } from '../../individu/individu.state';
import { CancelOperationSuccess } from '../../journal/journal.action';
import { Requests } from '../../requests';
import type { AccuseReceptionMailProvider } from './accuse-reception-mail.provider';

export class AccuseReceptionMailProviderImpl implements AccuseReceptionMailProvider {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  get individu(): Individu | undefined {
    return this.store.selectSnapshot(IndividuState.individu);
  }

  getIndividuEmail(): Observable<string | null | undefined> {
    return this.store.select(IndividuState.individuEmail);
  }

  cancelMail(): Observable<unknown> {
    const idPco = this.individu?.individuProfilDto?.idPcoEmail ?? null;
    return this.requests.ask(new IndividuCancelOperationRequest(idPco), CancelOperationSuccess);
  }
}
