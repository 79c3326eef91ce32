import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { IndividuState } from '../../individu/individu.state';

export class SecurisationOperationImpl {
  private readonly store = inject(Store);

  get idTc(): string | undefined {
    return this.store.selectSnapshot(IndividuState.individu)?.idTc;
  }
}
