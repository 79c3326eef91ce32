import { InjectionToken } from '@angular/core';
import { SecurisationOperationImpl } from './securisation-operation-provider.impl';

export interface SecurisationOperation {
  /** The saver's account keeper; undefined until his record is loaded. */
  readonly idTc: string | undefined;
}

export const SEC_OP_PROVIDER = new InjectionToken<SecurisationOperation>('SEC_OP_PROVIDER', {
  factory: () => new SecurisationOperationImpl(),
});
