import { inject } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivateFn, Router, type UrlTree } from '@angular/router';
import { Store } from '@ngxs/store';
import { filter, map, type Observable, take } from 'rxjs';
import type { AppProviderImpl } from '../app/app-provider.impl';
import { APP_PROVIDER } from '../app/app.provider';
import { AuthState } from './auth.state';

/** Whether a saver is signed in, once the session check has told. */
export function isSignedIn(): Observable<boolean> {
  const store = inject(Store);
  return store.select(AuthState.checked).pipe(
    filter(Boolean),
    take(1),
    map(() => !!store.selectSnapshot(AuthState.token)),
  );
}

/** Where an address leads that names no page: home, or to the sign-in. */
export function home(): Observable<UrlTree> {
  const router = inject(Router);
  return isSignedIn().pipe(map(signedIn => router.parseUrl(signedIn ? '/dashboard' : '/connexion')));
}

/** Publishes a route's title and header settings. Use it as `canActivateChild`, so that it runs for every child. */
export const defaultGuard: CanActivateFn = route => {
  publish(route, inject(APP_PROVIDER));
  return true;
};

/** Keeps the sign-in pages for those who are signed out. Others go home: a first page needs somewhere to go. */
export const connexionGuard: CanActivateFn = route => {
  const app = inject(APP_PROVIDER);
  const router = inject(Router);
  return isSignedIn().pipe(
    map(signedIn => {
      if (signedIn) {
        return router.parseUrl('/dashboard');
      }
      publish(route, app);
      return true;
    }),
  );
};

function publish({ firstChild, data }: ActivatedRouteSnapshot, app: AppProviderImpl): void {
  app.setNavigationData(firstChild?.outlet === 'primary' ? firstChild.data : data);
}
