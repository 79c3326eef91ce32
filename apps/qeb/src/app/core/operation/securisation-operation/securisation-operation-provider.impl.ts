import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { map, type Observable } from 'rxjs';
import type { ConfirmOperationParams, ConfirmOperationResponseDto } from '../../constants/confirm-operation';
import { IndividuConfirmOperation, IndividuConfirmOperationSuccess } from '../../individu/individu.action';
import { IndividuState } from '../../individu/individu.state';
import { Requests } from '../../store/requests';
import { OperationRecorded } from '../operation-recorded.action';

export class SecurisationOperationImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  get idTc(): string | undefined {
    return this.store.selectSnapshot(IndividuState.individu)?.idTc;
  }

  confirmOperation(kinds: ConfirmOperationParams): Observable<ConfirmOperationResponseDto> {
    return this.requests
      .ask(new IndividuConfirmOperation(kinds), IndividuConfirmOperationSuccess)
      .pipe(map(({ payload }) => payload));
  }

  operationRecorded(): void {
    this.store.dispatch(new OperationRecorded());
  }
}
