import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { SetActiveFond } from './active-fond.action';

/** Lets any list of funds hand one over to the fund's page, without the plans' facade. */
@Injectable({ providedIn: 'root' })
export class ActiveFond {
  private readonly store = inject(Store);

  set(fond: SetActiveFond['payload']): void {
    this.store.dispatch(new SetActiveFond(fond));
  }
}
