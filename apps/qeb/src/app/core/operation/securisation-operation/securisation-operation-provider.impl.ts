import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { IndividuState } from '../../individu/individu.state';
import type { SecurisationOperation } from './securisation-operation.provider';

export class SecurisationOperationImpl implements SecurisationOperation {
  private readonly store = inject(Store);

  get idTc(): string | undefined {
    return this.store.selectSnapshot(IndividuState.individu)?.idTc;
  }
}
