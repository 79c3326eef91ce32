import { inject } from '@angular/core';
import type { Individu } from '@zuv/models';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  from,
  map,
  type Observable,
  switchMap,
  tap,
} from 'rxjs';
import { IndividuRequest } from '../individu/record.action';
import { saverRecord } from '../individu/individu.model';
import { SaverStores } from '../saver-stores';
import { log } from '../utils/log';
import { AppSession } from './app-session';

/** The part of the facade that knows the signed-in saver. */
export abstract class AppSaver extends AppSession {
  private readonly saverStores = inject(SaverStores);

  /** Undefined until his record is loaded. */
  get individu(): Individu | undefined {
    return this.store.selectSnapshot(saverRecord);
  }

  /** He receives an annuity. */
  get estIndividuSalarieRentier(): boolean {
    return this.individu?.estSalarieRentier ?? false;
  }

  /** Asks for the record when somebody listens, at each sign-in. */
  getIndividu(): Observable<Individu> {
    return this.getAuthToken().pipe(
      // a sign-out ends what is on its way
      switchMap(token =>
        from(token ? this.saverStores.load() : EMPTY).pipe(
          tap(() => this.store.dispatch(new IndividuRequest())),
          switchMap(() => this.store.select(saverRecord)),
          catchError((error: unknown) => {
            log.error('The stores of the saver did not load', error);
            return EMPTY;
          }),
        ),
      ),
      filter(Boolean),
    );
  }

  /**
   * Reads his record anew behind the page, which keeps what it shows until then: another window or the back office may
   * have changed his account or address. After a load of the page it has just been read.
   */
  refreshIndividu(): void {
    if (!this.router.navigated) return;
    this.store.dispatch(new IndividuRequest(true)).subscribe({ error: () => undefined });
  }

  /** He holds a retirement plan. */
  estIndividuPer(): Observable<boolean> {
    return this.getIndividu().pipe(
      map(({ estIndividuPER }) => estIndividuPER === true),
      distinctUntilChanged(),
    );
  }
}
