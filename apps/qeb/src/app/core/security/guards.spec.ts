/*
 * Runs the guards against a small route table and reads the outcome from the router's address, the
 * address kept in the state and the data published to the frame. Each test starts with a session
 * that is not checked yet; `signIn` or `CheckSessionError` settles it, and navigations wait until
 * then. The entry checks hang on two signals that a test switches between navigations.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { provideStore, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { FrontServicesModule } from '@zuv/services';
import { of } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import type { NavigationData } from '../app/app-navigation';
import { AppState } from '../app/app.state';
import { BackEndConfig } from '../app/back-end.config';
import { CoreModule } from '../core.module';
import { SaverStores } from '../saver-stores';
import { AppGuard, ENTRY_CHECKS } from './app.guard';
import { AuthLoginSuccess, CheckSessionError } from './auth.action';
import { AuthState } from './auth.state';
import { connexionGuard, defaultGuard, home } from './guards';
import { OwnerState } from './owner.state';
import type { AuthSession } from './security.model';

@Component({ template: '' })
class PageComponent {}

const page = (path: string, data: NavigationData = {}) => ({ path, component: PageComponent, data });
/**
 * From `/versement` to `/versement/recap` the parent route stays active and its `canActivate` is
 * not run again, but `canActivateChild` is. The last test rests on this.
 */
const area = { canActivate: [AppGuard], canActivateChild: [defaultGuard] };
/**
 * The router takes the first route that matches, so the wildcard has to stay last.
 */
const routes: Routes = [
  { path: 'connexion', canActivateChild: [connexionGuard], children: [page('', { title: 'connexion' })] },
  { path: 'dashboard', ...area, children: [page('', { title: 'home' })] },
  { path: 'accueil', ...area, children: [page('cgu'), page('email')] },
  { path: 'alertes', ...area, children: [page('')] },
  {
    path: 'versement',
    ...area,
    children: [page('', { title: 'versement' }), page('recap', { title: 'recap', displayNavbar: false })],
  },
  { path: '**', redirectTo: home },
];

describe('the way into the application', () => {
  /** Pages that the saver has to pass before he goes on. */
  const due = { terms: signal(false), alerts: signal(false) };
  let router: Router;
  let store: Store;
  let data: NavigationData | undefined;

  beforeEach(() => {
    // The signals outlive a single test, so one that was left on would redirect the next test too.
    due.terms.set(false);
    due.alerts.set(false);
    // Builds an entry check. The signal is read when the inner function runs, not when the check
    // is built, so a test can change what is due from one navigation to the next.
    const check = (pages: string, page: string, isDue: () => boolean) => ({
      pages,
      load: async () => () => of(isDue() ? page : null),
    });
    // The terms stand before the alerts in the list of checks, and the test with both due expects
    // them in that order.
    TestBed.configureTestingModule({
      imports: [CoreModule, FrontServicesModule.forRoot(BackEndConfig)],
      providers: [
        provideStore([AppState, AuthState, OwnerState]),
        provideRouter(routes),
        { provide: GLOSSIM_PROVIDER, useValue: {} },
        { provide: SaverStores, useValue: { load: async () => undefined } },
        {
          provide: ENTRY_CHECKS,
          useValue: [check('/accueil', '/accueil/cgu', due.terms), check('/alertes', '/alertes', due.alerts)],
        },
      ],
    });
    // The first injection freezes the providers, so the module has to be configured before this.
    router = TestBed.inject(Router);
    store = TestBed.inject(Store);
    TestBed.inject(APP_PROVIDER).navigationData$.subscribe(next => (data = next));
  });

  // The guards look for a token alone. As the login stays undefined, `OwnerState` sees no change
  // of saver and dispatches no `SaverReplaced`.
  const signIn = () => store.dispatch(new AuthLoginSuccess({ token: 'T' } as AuthSession));
  // Resolves when the navigation has settled, and gives the address where it ended, which differs
  // from `url` when a guard redirects.
  const open = async (url: string) => {
    await router.navigateByUrl(url);
    return router.url;
  };
  const kept = () => store.selectSnapshot(AppState.redirectUrl);

  it('waits for the session check before it decides', async () => {
    const opened = open('/versement?x=1');
    // Gives the navigation a turn to start. Awaiting `opened` here would hang, since it can't
    // settle before the sign-in below.
    await Promise.resolve();
    expect(router.url).toBe('/');
    signIn();
    expect(await opened).toBe('/versement?x=1');
  });

  it('leads a saver who is signed out to the sign-in, and keeps what he wanted', async () => {
    store.dispatch(new CheckSessionError());
    expect(await open('/versement?x=1')).toBe('/connexion');
    expect(kept()).toBe('/versement?x=1');
    expect(await open('/nowhere')).toBe('/connexion');
  });

  it('leads a signed-in saver home from the sign-in and from unknown addresses', async () => {
    signIn();
    expect(await open('/connexion')).toBe('/dashboard');
    expect(await open('/nowhere')).toBe('/dashboard');
    expect(data).toEqual({ title: 'home' });
  });

  it('asks for what is due, one after the other, and leaves its own pages open', async () => {
    signIn();
    due.terms.set(true);
    due.alerts.set(true);
    expect(await open('/versement')).toBe('/accueil/cgu');
    expect(kept()).toBe('/versement');
    // The terms are still due, but this page belongs to their own check. If it were redirected as
    // well, the saver could never get through the steps there.
    expect(await open('/accueil/email?step=2')).toBe('/accueil/email?step=2');
    // This page is exempt from the second check only, so the first one still leads away from it.
    expect(await open('/alertes')).toBe('/accueil/cgu');
    due.terms.set(false);
    expect(await open('/versement')).toBe('/alertes');
    due.alerts.set(false);
    expect(await open('/versement')).toBe('/versement');
  });

  it('tells the frame about each page, between the pages of one area too', async () => {
    signIn();
    await open('/versement');
    expect(data).toEqual({ title: 'versement' });
    await open('/versement/recap');
    expect(data).toEqual({ title: 'recap', displayNavbar: false });
  });
});
