import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ConfirmOperationParams, ConfirmOperationResponseDto } from '../../constants/confirm-operation';
import { SecurisationOperationImpl } from './securisation-operation-provider.impl';

export interface SecurisationOperation {
  /** The saver's account keeper; undefined until his record is loaded. */
  readonly idTc: string | undefined;
  /** Asks how the saver must confirm, which sends his code. Fails with its request. */
  confirmOperation(kinds: ConfirmOperationParams): Observable<ConfirmOperationResponseDto>;
  /** Plans, their history, operations and requests are read anew when they are next shown. */
  operationRecorded(): void;
}

export const SEC_OP_PROVIDER = new InjectionToken<SecurisationOperation>('SEC_OP_PROVIDER', {
  factory: () => new SecurisationOperationImpl(),
});
