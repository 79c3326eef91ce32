import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { readUrl } from '@zuv/utils';
import { OUTSIDE_BROWSER } from '../device';
import { log } from '../utils/log';
import { ExternalNavigation } from './app.action';

/** An address with another scheme could run a script in a window that we have opened. */
const SAFE = ['http:', 'https:', 'mailto:', 'tel:'];

@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly location = inject(Location);
  private readonly outside = inject(OUTSIDE_BROWSER);
  private readonly store = inject(Store);
  /** A page of ours stands before the one that was reloaded: the browser keeps the router's count with it. */
  readonly cameBefore = ((this.location.getState() as { navigationId?: number })?.navigationId ?? 0) > 1;

  /** Path and query inside the application. */
  get currentUrl(): string {
    return this.location.path();
  }

  /** `inSystem`: a phone leaves for its own browser, in place of the one inside the application. */
  navigateExternal(url: string, inSystem = false): void {
    const scheme = readUrl(url, document.baseURI)?.protocol;
    if (!scheme || !SAFE.includes(scheme)) {
      log.warn('An outside address was not opened: its scheme is not allowed');
    } else if (!this.outside.open(url, inSystem)) {
      this.store.dispatch(new ExternalNavigation(url));
    }
  }

  /** The browser steps back later, and the router follows it. */
  back(): void {
    this.location.back();
  }
}
