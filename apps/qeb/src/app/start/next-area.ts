import { ApplicationRef, inject, Injectable } from '@angular/core';
import { type PreloadingStrategy, type Route, Router } from '@angular/router';
import { catchError, defer, EMPTY, filter, type Observable, switchMap } from 'rxjs';

/** From a page, the area that most savers open next. */
const NEXT: Partial<Record<string, string>> = { '/dashboard': 'dispositif' };

/** Loads that area while the saver reads, once the page has all that it needs itself. */
@Injectable({ providedIn: 'root' })
export class NextArea implements PreloadingStrategy {
  private readonly app = inject(ApplicationRef);
  private readonly router = inject(Router);

  preload({ path }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const isNext = () => !!path && NEXT[this.router.url.split('?')[0]!] === path;
    if (!isNext()) return EMPTY;
    return defer(() => this.app.whenStable()).pipe(
      filter(isNext),
      switchMap(load),
      // The saver has asked for nothing yet: he is told if it fails again when he does.
      catchError(() => EMPTY),
    );
  }
}
