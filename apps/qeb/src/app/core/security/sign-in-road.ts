import { EnvironmentInjector, inject, Injectable, runInInjectionContext } from '@angular/core';
import { type NavigationBehaviorOptions, Router } from '@angular/router';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type { Authentication, Individu } from '@zuv/models';
import { catchError, forkJoin, from, map, mergeMap, type Observable, of } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { ConfigRequest } from '../config/config.action';
import { CONFIG_PROVIDER } from '../config/config.provider';
import { isPhone, PLATFORM, PREFERENCES } from '../device';
import { IndividuDevicesRequest } from '../individu/devices.action';
import { IndividuRequest } from '../individu/record.action';
import { AlerteAcquittableRequest } from '../alerte/acquittement.action';
import { OrganisationRequest } from '../organisation/organisation.action';
import { SaverStores } from '../saver-stores';
import { log } from '../utils/log';
import { AuthLoginSuccess, Logout } from './auth.action';
import { AuthState } from './auth.state';
import type { AuthSession } from './security.model';

/** What the back end answers to a sign-in; an adviser's answer doesn't speak of the password. */
export type SignedIn = Authentication & Partial<AuthSession>;

/** What follows every sign-in, by whichever way the saver came. */
@Injectable({ providedIn: 'root' })
export class SignInRoad {
  private readonly injector = inject(EnvironmentInjector);
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly preferences = inject(PREFERENCES);
  private readonly platform = inject(PLATFORM);
  private readonly savers = inject(SaverStores);

  /** Fetches the code of the page behind the sign-in, while the saver still types. */
  prepare(): void {
    const [area] = this.redirectUrl.split(/[/?]/).filter(Boolean);
    const load = this.router.config.find(({ path }) => path === area)?.loadChildren;
    runInInjectionContext(this.injector, async () => load?.()).catch(() => undefined); // the router tries again
  }

  /** Loads the saver and opens the page that he wanted. False for a deceased saver, who is signed out again. */
  enter(auth: SignedIn): Observable<boolean> {
    return this.updateBaseUrl(auth).pipe(
      mergeMap(() => this.dispatchLoginSuccess(auth)),
      mergeMap(() => this.savers.load().catch(() => log.warn('Signed in without the saver’s stores'))),
      mergeMap(() =>
        forkJoin([
          this.loadIndividu(),
          this.checkAlerteAcquittable(),
          this.loadDevices(),
          this.loadRecognition(),
        ]),
      ),
      mergeMap(([individu]) =>
        individu?.oppositionIndividu === 'Decede'
          ? this.clearAuthState().pipe(map(() => false))
          : from(this.doRedirect(this.redirectUrl)).pipe(map(() => true)),
      ),
    );
  }

  /** Some savers are served by another host: later requests go to it. */
  updateBaseUrl({ domain }: Pick<SignedIn, 'domain'>): Observable<true> {
    if (!domain || this.config.hasHost(domain)) {
      return of(true);
    }
    const scheme = domain.includes('localhost') ? 'http' : 'https';
    return this.app.setBaseUrl(`${scheme}://${domain}`).pipe(
      mergeMap(() => this.store.dispatch(new ConfigRequest(true))),
      map(() => true as const),
    );
  }

  /** A phone remembers who signed in, to offer him face or fingerprint the next time; not whom an adviser helps. */
  dispatchLoginSuccess(auth: SignedIn): Observable<void> {
    if (isPhone(this.platform) && !auth.agentCloneur) {
      void this.preferences.set('login', auth.login);
    }
    return auth.token === this.store.selectSnapshot(AuthState.token)
      ? of(undefined)
      : this.store.dispatch(new AuthLoginSuccess({ isPwdSecure: true, ...auth }));
  }

  /** The cookie would sign him in again, so the session ends at the back end too. */
  clearAuthState(): Observable<void> {
    return this.store.dispatch(new Logout());
  }

  /** Ends also when they can't be loaded. */
  checkAlerteAcquittable(): Observable<void> {
    const lang = this.store.selectSnapshot(GlossimState.languageCode);
    return this.store.dispatch(new AlerteAcquittableRequest(lang)).pipe(catchError(() => of(undefined)));
  }

  get redirectUrl(): string {
    return this.app.redirectUrl || '/dashboard';
  }

  redirect(redirectUrl: string, options?: NavigationBehaviorOptions): Observable<boolean> {
    return this.loadDevices().pipe(mergeMap(() => this.doRedirect(redirectUrl, options)));
  }

  private doRedirect(redirectUrl: string, options?: NavigationBehaviorOptions): Promise<boolean> {
    this.app.setRedirectUrl(null);
    return this.router.navigateByUrl(redirectUrl, options);
  }

  /** Undefined when it can't be loaded: the pages behind say so. */
  private loadIndividu(): Observable<Individu | undefined> {
    return this.store.dispatch(new IndividuRequest()).pipe(
      map(() => this.app.individu),
      catchError(() => of(undefined)),
    );
  }

  /** Whether the account keeper tells trusted devices from others: it decides on a step of the first sign-in. */
  private loadRecognition(): Observable<unknown> {
    return this.store
      .dispatch(new OrganisationRequest('ACTIVATION_RECONNAISSANCE_TERMINAUX_K9RW'))
      .pipe(catchError(() => of(undefined)));
  }

  /** The pages between sign-in and home ask which devices the saver trusts. Without an answer they ask again. */
  private loadDevices(): Observable<unknown> {
    return this.store
      .dispatch(new IndividuDevicesRequest())
      .pipe(catchError(() => of(log.warn('Signed in without the devices'))));
  }
}
