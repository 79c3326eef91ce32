/*
 * Drives the session state through dispatched actions and checks what it asks of the back end,
 * what it keeps and where it leads the saver. The real states are registered together, since one
 * order sets off others in app, error and onboarding, while a testing controller holds back each
 * request until the test answers it. So a test can place a sign-in or a reset between a question
 * and its answer. Dispatches are mostly not awaited, because such an order completes only after
 * the answer that the test has yet to give.
 */
import { HttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideStore, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { FrontServicesModule } from '@zuv/services';
import { GlobalReinit } from '../app/app.action';
import { AppState } from '../app/app.state';
import { BackEndConfig } from '../app/back-end.config';
import { SnackBarLoader } from '../app/snack-bar.loader';
import { ConfigModule } from '../config/config.module';
import { ConfigState } from '../config/config.state';
import { ErrorState } from '../error-handler/error.state';
import { HttpUtilsModule } from '../http/http-utils.module';
import { OnboardingState } from '../onboarding/onboarding.state';
import { AuthLoginRequest, AuthLoginSuccess, CheckSessionRequest, Logout } from './auth.action';
import { AuthState } from './auth.state';
import { OwnerState } from './owner.state';
import type { AuthSession } from './security.model';
import { SignOut } from './sign-out';

/**
 * Serves both as the payload of a sign-in and as the body of an answer. The same login in both
 * matters: a check that returns another one counts as a change of saver and reloads the page.
 */
const session = { token: 'T', login: '10000001', isSso: true, isPwdSecure: true } as AuthSession;

@Component({ template: '' })
class PageComponent {}

describe('the session', () => {
  let store: Store;
  let network: HttpTestingController;
  let router: Router;

  beforeEach(async () => {
    // The browser's storage outlives the TestBed, so whatever one test leaves there would reach
    // the next.
    sessionStorage.clear();
    localStorage.clear();
    TestBed.configureTestingModule({
      imports: [ConfigModule, HttpUtilsModule, FrontServicesModule.forRoot(BackEndConfig)],
      providers: [
        provideStore([AppState, AuthState, ConfigState, ErrorState, OnboardingState, OwnerState], {
          developmentMode: true,
        }),
        provideRouter([{ path: '**', component: PageComponent }]),
        provideHttpClientTesting(),
        { provide: SnackBarLoader, useValue: { show: () => undefined } },
        { provide: GLOSSIM_PROVIDER, useValue: { reloadTranslations: () => Promise.resolve() } },
      ],
    });
    store = TestBed.inject(Store);
    network = TestBed.inject(HttpTestingController);
    router = TestBed.inject(Router);
    // Gives the router a page with a query, so that the tests can tell whether the full address is
    // kept when the session ends.
    await router.navigateByUrl('/versement?x=1');
  });

  // A request may go out only after some asynchronous steps. `expectOne` throws while there is
  // none, and `waitFor` tries again until it finds exactly one.
  const asked = (address: string) => vi.waitFor(() => network.expectOne(address));
  // Passes only if the session is asked about without a sign-out to finish first. With one left
  // over, "./api/logout" would have to be answered before this request appears.
  const check = () => {
    store.dispatch(new CheckSessionRequest());
    return asked('./api/session');
  };
  const token = () => store.selectSnapshot(AuthState.token);
  const error = (name: string) => store.selectSnapshot(ErrorState.getErrorByObject({ name }));

  // The body says `isPwdSecure: true` in each row, so only the header can turn it to false, and
  // only with the value MUST_SECURE. Another value or no header leaves it true.
  it.each([
    [{}, true],
    [{ 'X-secure-pwd': 'MUST_SECURE' }, false],
    [{ 'X-secure-pwd': 'OTHER' }, true],
  ])('is there again after a reload; headers %j: password secure %s', async (headers, isPwdSecure) => {
    (await check()).flush({ isAuthenticated: true, ...session }, { headers });
    expect(token()).toBe('T');
    expect(store.selectSnapshot(AuthState.authentication)?.isPwdSecure).toBe(isPwdSecure);
    // what follows a single sign-on has happened before the reload
    expect(store.selectSnapshot(AuthState.connexionReussie).updated).toBe(true);
    // The session has `isSso: true` and there was no token before the check, which is the case in
    // which the restore also dispatches the push bypass.
    expect(store.selectSnapshot(OnboardingState.marks).bypassedPush).toBe(true);
  });

  // In each row the check counts as done, so nobody waits for it any longer. Only the 500 is
  // recorded as an error; a 401 is an ordinary "no".
  it.each([
    ['nobody is signed in', { isAuthenticated: false }, 200, undefined],
    ['a gateway says so', null, 401, undefined],
    ['the back end can’t say', null, 500, 500],
  ])('leaves the saver signed out when %s', async (_why, answer, status, recorded) => {
    (await check()).flush(answer, { status, statusText: '-' });
    expect(token()).toBeNull();
    expect(store.selectSnapshot(AuthState.checked)).toBe(true);
    expect(error('IsSessionValidError')?.status).toBe(recorded);
  });

  describe('of a signed-in saver', () => {
    beforeEach(() => store.dispatch(new AuthLoginSuccess(session)));

    // Goes through the app's own HttpClient, so that whatever listens for a 401 there sees it. The
    // caller must still get his error, and only once.
    const refuse = (address: string) => {
      const failed = vi.fn();
      TestBed.inject(HttpClient).get(address).subscribe({ error: failed });
      network.expectOne(address).flush(null, { status: 401, statusText: 'Unauthorized' });
      expect(failed).toHaveBeenCalledOnce();
    };

    it('goes on after a 401 that meant something else', () => {
      refuse('./api/individu/validateOperation');
      network.expectOne('./api/session').flush({ isAuthenticated: true, ...session });
      expect(token()).toBe('T');
      expect(router.url).toBe('/versement?x=1');
    });

    // The address is stored only once the navigation to "/logout" has ended, hence the wait. It
    // must be the page that he was on, not "/logout".
    it('that has ended leads out, and back to the same page after the next sign-in', async () => {
      refuse('./api/individu');
      network.expectOne('./api/session').flush({ isAuthenticated: false });
      await vi.waitFor(() => expect(store.selectSnapshot(AppState.redirectUrl)).toBe('/versement?x=1'));
      expect(router.url).toBe('/logout');
    });

    it('is not asked about for a 401 of somebody else’s server', () => {
      refuse('https://images.example/1.png');
      network.expectNone('./api/session');
    });

    // Follows a sign-out that fails twice. The first check sends it again, gets a 503 and doesn't
    // ask about the session; the second gets through and then asks; the third has nothing left to
    // finish and asks straight away.
    it('ends here although the back end is silent, and there before anything else is asked', async () => {
      store.dispatch(new Logout());
      network.expectOne('./api/session/abort').error(new ProgressEvent('error'));
      network.expectOne('./api/logout').error(new ProgressEvent('error'));
      expect(token()).toBeNull();
      expect(store.selectSnapshot(AuthState.authentication)).toBeNull();

      store.dispatch(new CheckSessionRequest());
      (await asked('./api/logout')).flush(null, { status: 503, statusText: '-' });
      expect(token()).toBeNull();

      store.dispatch(new CheckSessionRequest());
      (await asked('./api/logout')).flush(null);
      (await asked('./api/session')).flush({ isAuthenticated: false });
      (await check()).flush({ isAuthenticated: false });
    });

    // The sign-in has to forget the failed sign-out. The reset then takes the token away, which
    // puts the check on the path that would finish an old sign-out: if one were left, it would end
    // the new session.
    it('leaves no unfinished sign-out to the next saver', async () => {
      store.dispatch(new Logout());
      network.expectOne('./api/logout').flush(null, { status: 500, statusText: '-' });
      store.dispatch(new AuthLoginSuccess(session));
      store.dispatch(new GlobalReinit());
      (await check()).flush({ isAuthenticated: true, ...session });
      expect(token()).toBe('T');
    });
  });

  it.each([
    ['who is back in time', 60_000],
    ['who stayed away too long, though he tries again', -1],
  ])('of a page that the phone has discarded: %s', async (_who, left) => {
    // With 60,000 ms left the check goes straight to the session; with -1 the time is already over
    // and the sign-out goes first. The clock then moves on by 120,000 ms, past both times, and
    // still no second sign-out is due: the first check has used the time up.
    TestBed.inject(SignOut).endAt(Date.now() + left);
    store.dispatch(new CheckSessionRequest());
    if (left < 0) (await asked('./api/logout')).flush(null);
    (await asked('./api/session')).flush({ isAuthenticated: false });
    vi.useFakeTimers({ now: Date.now() + 120_000, toFake: ['Date'] });
    (await check()).flush({ isAuthenticated: false });
    vi.useRealTimers();
  });

  // The early check began without a token, so its "no" is dropped once the token is "T". The later
  // one began with "T", and the reset cancels the request itself.
  it('follows no check that was on its way while somebody signed in or out', async () => {
    const early = await check();
    store.dispatch(new AuthLoginSuccess(session));
    early.flush({ isAuthenticated: false });
    expect(token()).toBe('T');

    const late = await check();
    store.dispatch(new GlobalReinit());
    expect(late.cancelled).toBe(true);
    expect(token()).toBeNull();
  });

  // The slash in the token must be encoded, or it would split the path. Without `loginClone` the
  // address has no query.
  it('begins with the token of a single sign-on, or says why not', () => {
    store.dispatch(new AuthLoginRequest({ authToken: 'a/b', loginClone: '1' }));
    network
      .expectOne('./public/sso/a%2Fb?loginClone=1')
      .flush(null, { status: 401, statusText: 'Unauthorized' });
    expect(error('AuthenticationError')?.status).toBe(401);

    store.dispatch(new AuthLoginRequest({ authToken: 'c' }));
    network.expectOne('./public/sso/c').flush(session);
    expect(store.selectSnapshot(AuthState.isSso)).toBe(true);
  });
});
