import {
  EnvironmentInjector,
  inject,
  Injectable,
  InjectionToken,
  runInInjectionContext,
} from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  Router,
  type RouterStateSnapshot,
  type UrlTree,
} from '@angular/router';
import { firstValueFrom, type Observable } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { SaverStores } from '../saver-stores';
import { isSignedIn } from './guards';

/** What a saver may have to do between the sign-in and the page that he wants. */
export interface EntryCheck {
  /** Where he does it. This path and all below it stay open meanwhile. */
  readonly pages: string;
  /**
   * Loads the question, which then runs in an injection context, the saver's slices at hand: it gives the page to
   * open first, or null when nothing is due.
   */
  readonly load: () => Promise<() => Observable<string | null>>;
}

/** In their order, see app-routing.module.ts. */
export const ENTRY_CHECKS = new InjectionToken<readonly EntryCheck[]>('ENTRY_CHECKS', { factory: () => [] });

/** Opens an area to savers who are signed in and have nothing to do first. The page that they want is kept. */
@Injectable({ providedIn: 'root' })
export class AppGuard implements CanActivate {
  private readonly injector = inject(EnvironmentInjector);
  private readonly app = inject(APP_PROVIDER);
  private readonly router = inject(Router);
  private readonly checks = inject(ENTRY_CHECKS);
  private readonly stores = inject(SaverStores);

  async canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Promise<true | UrlTree> {
    const first = (await this.ask(isSignedIn)) ? await this.firstDue(url) : '/connexion';
    if (!first) {
      return true;
    }
    this.app.setRedirectUrl(url);
    return this.router.parseUrl(first);
  }

  /** All are asked at once, since each may wait for the back end. On the pages of a check, only those before it count. */
  private async firstDue(url: string): Promise<string | null> {
    const own = this.checks.findIndex(({ pages }) => isWithin(url, pages));
    const checks = own < 0 ? this.checks : this.checks.slice(0, own);
    await this.stores.load();
    const pages = await Promise.all(checks.map(async ({ load }) => this.ask(await load())));
    return pages.find(Boolean) ?? null;
  }

  private ask<T>(question: () => Observable<T>): Promise<T> {
    return firstValueFrom(runInInjectionContext(this.injector, question));
  }
}

function isWithin(url: string, pages: string): boolean {
  const [path] = url.split(/[?#]/);
  return `${path}/`.startsWith(`${pages}/`);
}
