import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { APP_PROVIDER } from '../core/app/app.provider';
import { log } from '../core/utils/log';

/** An address that opens an account: the page that it led to has read its token by the time it shows. */
const WITH_TOKEN = /token=|password-reset/i;

/** Keeps the stack of visited pages behind the back bar: the browser's own history can't tell where it leads. */
@Injectable({ providedIn: 'root' })
export class NavigationHistory {
  private readonly router = inject(Router);
  private readonly app = inject(APP_PROVIDER);
  private readonly location = inject(Location);
  /** The page on screen. The browser's address also names pages that a guard refused. */
  private shown?: string;

  follow(): void {
    this.router.events.subscribe(event => {
      if (event instanceof NavigationStart) {
        this.leave(event);
      } else if (event instanceof NavigationEnd) {
        this.arrive(event.urlAfterRedirects);
      }
    });
  }

  private leave({ url, navigationTrigger }: NavigationStart): void {
    const trigger = navigationTrigger === 'imperative' ? 'router' : 'user navigation';
    log.info(`NavigationStart: ${url} triggered by ${trigger}`);
    if (this.shown !== url && this.isRedirectTarget(this.shown)) {
      log.info('Clearing redirectUrl');
      this.app.setRedirectUrl(null);
      this.app.clearHistory();
      this.app.pushState('/dashboard');
    }
    if (this.app.previousUrl !== url) {
      this.push(url);
    }
  }

  private arrive(url: string): void {
    if (WITH_TOKEN.test(url)) {
      // neither the browser's history nor an outside script gets to see it
      this.location.replaceState('/connexion');
    }
    const { previousUrl } = this.app;
    const isBack = previousUrl === url;
    log.info(`NavigationEnd: ${previousUrl} => ${url}${isBack ? ' THIS IS A BACK!' : ''}`);
    this.shown = url;
    if (isBack) {
      this.app.popState();
    } else if (!this.app.currentUrl.startsWith('/connexion')) {
      this.push(url);
    }
    const { currentUrl } = this.app;
    if (currentUrl === '/dashboard' || currentUrl.startsWith('/connexion')) {
      this.app.clearHistory();
    }
    log.info(`Navigation completed => previousUrl: ${this.app.previousUrl}, currentUrl: ${currentUrl}`);
  }

  /** Keeps the page that is being left. */
  private push(next: string): void {
    const { currentUrl, previousUrl, isAuthenticated } = this.app;
    const wasShown = this.shown !== undefined;
    const isKept = currentUrl === previousUrl; // a redirected navigation starts twice from one page
    const isClosed = isAuthenticated && currentUrl.startsWith('/connexion'); // a way back that is refused
    if (wasShown && currentUrl !== next && !isKept && !isClosed) {
      this.app.pushState(currentUrl);
    }
  }

  private isRedirectTarget(url: string | undefined): boolean {
    const { redirectUrl } = this.app;
    return redirectUrl !== null && this.router.serializeUrl(this.router.parseUrl(redirectUrl)) === url;
  }
}
