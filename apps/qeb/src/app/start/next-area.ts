import { ApplicationRef, inject, Injectable } from '@angular/core';
import { type PreloadingStrategy, type Route, Router } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { catchError, defer, delay, EMPTY, filter, type Observable, switchMap } from 'rxjs';
import { savesData } from '../core/app/fetch-ahead';
import { TEXTS } from '../shared/dispositifs/plan-pages/texts';

/** What savers open from the home page, the likeliest first, each with the texts that it waits for. */
const NEXT = new Map([
  ['dispositif', TEXTS],
  ['versement', ['shared', 'vuxo-core:operations']],
  ['rachat', ['rachat', 'vuxo-core:base-juridique']],
  ['arbitrage', ['arbitrage']],
  ['journal', ['journal']],
  ['profil', ['profil']],
  ['help', ['help', 'customer-service', 'egain:smb']],
]);

/** One area after the other, so that a press meanwhile waits for little. */
const PAUSE_MS = 500;

/** Loads these areas while the saver reads, once the page has all that it needs itself. */
@Injectable({ providedIn: 'root' })
export class NextArea implements PreloadingStrategy {
  private readonly app = inject(ApplicationRef);
  private readonly router = inject(Router);
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  preload({ path = '' }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const texts = NEXT.get(path);
    const isAtHome = () => this.router.url.split('?')[0] === '/dashboard';
    if (!texts || !isAtHome() || savesData()) return EMPTY;
    return defer(() => this.app.whenStable()).pipe(
      delay([...NEXT.keys()].indexOf(path) * PAUSE_MS),
      filter(isAtHome),
      // The texts first, which can be asked for again: some browsers never do so for a script that was lost.
      switchMap(() => this.glossim._i18n.loadNamespaces(texts)),
      switchMap(load),
      // The saver has asked for nothing yet: he is told if it fails again when he does.
      catchError(() => EMPTY),
    );
  }
}
