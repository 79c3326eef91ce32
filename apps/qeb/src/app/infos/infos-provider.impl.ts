import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { catchError, defaultIfEmpty, from, map, type Observable, of, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { IndividuRequest } from '../core/individu/record.action';
import { SaverStores } from '../core/saver-stores';
import { isSignedIn } from '../core/security/guards';
import { type Families, familiesOf } from './families';

@Injectable()
export class InfosProviderImpl {
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly store = inject(Store);
  private readonly stores = inject(SaverStores);
  private readonly isSignedIn$ = isSignedIn();

  /** Once, when it is known who reads: after a reload, a saver's record comes later than the page. */
  getFamilies(): Observable<Families> {
    return this.isSignedIn$.pipe(
      switchMap(signedIn => (signedIn ? this.loadIndividu() : of(null))),
      // Without his record a saver reads what a visitor reads.
      catchError(() => of(null)),
      defaultIfEmpty(null),
      map(() => familiesOf(this.app.individu, this.config.configTCC)),
    );
  }

  private loadIndividu(): Observable<void> {
    return from(this.stores.load()).pipe(switchMap(() => this.store.dispatch(new IndividuRequest())));
  }
}
