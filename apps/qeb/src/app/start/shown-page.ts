import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, type Observable, startWith, switchMap, take } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import type { NavigationData } from '../core/app/app-navigation';

/**
 * The route data of the page on screen. The guards publish theirs sooner: before the page's texts are loaded,
 * and also for a page that a later guard refuses.
 */
export function shownPage(): Observable<NavigationData> {
  const published$ = inject(APP_PROVIDER).navigationData$;
  return inject(Router).events.pipe(
    filter(event => event instanceof NavigationEnd),
    startWith(null),
    switchMap(() => published$.pipe(take(1))),
    startWith({}),
  );
}
