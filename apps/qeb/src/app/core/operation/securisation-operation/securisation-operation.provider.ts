import { inject, InjectionToken } from '@angular/core';
import { Store } from '@ngxs/store';
import type { ConfirmOperationParams, ConfirmOperationResponseDto } from '@zuv/models';
import { map, type Observable } from 'rxjs';
import { IndividuConfirmOperation, IndividuConfirmOperationSuccess } from '../../individu/individu.action';
import { IndividuState } from '../../individu/individu.state';
import { Requests } from '../../store/requests';
import { OperationOutdated, OperationRecorded } from '../operation-recorded.action';

export class SecurisationOperationImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  /** The saver's account keeper; undefined until his record is loaded. */
  get idTc(): string | undefined {
    return this.store.selectSnapshot(IndividuState.individu)?.idTc;
  }

  /** Asks how the saver must confirm, which sends his code. Fails with its request. */
  confirmOperation(kinds: ConfirmOperationParams): Observable<ConfirmOperationResponseDto> {
    return this.requests
      .ask(new IndividuConfirmOperation(kinds), IndividuConfirmOperationSuccess)
      .pipe(map(({ payload }) => payload));
  }

  /** Plans, their history, operations and requests are read anew when they are next shown. */
  operationRecorded(): void {
    this.store.dispatch(new OperationRecorded());
  }

  /** The same are read anew, but nothing was recorded. */
  operationOutdated(): void {
    this.store.dispatch(new OperationOutdated());
  }
}

export const SEC_OP_PROVIDER = new InjectionToken<SecurisationOperationImpl>('SEC_OP_PROVIDER', {
  factory: () => new SecurisationOperationImpl(),
});
