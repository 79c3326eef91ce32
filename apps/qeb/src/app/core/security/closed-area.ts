import { inject } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { Store } from '@ngxs/store';
import { catchError, defaultIfEmpty, map, type Observable, of, switchMap, take } from 'rxjs';
import { requestFailed } from '../error-handler/global-error-handler';
import { IndividuRequest } from '../individu/record.action';

/** No page yet, or one that the saver only passes on his way in. */
const WAY_IN = /^\/($|connexion|sso|accueil|alertes)/;

/**
 * Gives the verdict of a guard on an area that not every saver has. Call it in an injection context.
 * A refusal leaves the saver on his page; where he has none, it leads home. What can't be loaded is a refusal too.
 */
export function areaGate(): (isOpen: () => Observable<boolean>) => Observable<boolean | UrlTree> {
  const store = inject(Store);
  const router = inject(Router);
  return isOpen =>
    store.dispatch(new IndividuRequest()).pipe(
      switchMap(isOpen),
      take(1),
      catchError(() => {
        store.dispatch(requestFailed());
        return of(false);
      }),
      defaultIfEmpty(false),
      map(open => open || (WAY_IN.test(router.url) && router.parseUrl('/dashboard'))),
    );
}
