import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, ofActionSuccessful, provideStore, Store } from '@ngxs/store';
import { FrontServicesModule } from '@zuv/services';
import {
  AppIsLoading,
  AppSetBaseUrl,
  AppSetRedirectUrl,
  AppShowSnackBar,
  GetTokenForReinitPwd,
  GetTokenForReinitPwdSuccess,
  GlobalReinit,
} from './app.action';
import { AppState } from './app.state';
import { BackEndConfig } from './back-end.config';
import { SnackBarLoader } from './snack-bar.loader';

const show = vi.fn();

function setup() {
  TestBed.configureTestingModule({
    imports: [FrontServicesModule.forRoot(BackEndConfig)],
    providers: [
      provideStore([AppState], { developmentMode: true }),
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: SnackBarLoader, useValue: { show } },
    ],
  });
  return { store: TestBed.inject(Store), http: TestBed.inject(HttpTestingController) };
}

describe('AppState', () => {
  beforeEach(() => {
    sessionStorage.clear();
    show.mockClear();
  });

  it('moves every later request to another back end, after a reload too', () => {
    const first = setup();
    first.store.dispatch(new AppSetBaseUrl('https://other.example/'));
    first.store.dispatch(new GetTokenForReinitPwd('a/b'));
    first.http.expectOne('https://other.example/public/shorty/a%2Fb');

    TestBed.resetTestingModule();
    expect(setup().store.selectSnapshot(AppState.baseUrl)).toBe('https://other.example');
  });

  it('gives the address behind a password-reset link', () => {
    const { store, http } = setup();
    const given: GetTokenForReinitPwdSuccess[] = [];
    TestBed.inject(Actions)
      .pipe(ofActionSuccessful(GetTokenForReinitPwdSuccess))
      .subscribe(action => given.push(action));
    store.dispatch(new GetTokenForReinitPwd('T1'));
    http.expectOne('./public/shorty/T1').flush({ urlRedirect: 'x/#/connexion/password-reset/1' });
    expect(given[0]?.payload.urlRedirect).toBe('x/#/connexion/password-reset/1');
  });

  it('ends the loading and says so when that link is refused', () => {
    const { store, http } = setup();
    store.dispatch([new AppIsLoading(true), new GetTokenForReinitPwd('T1')]);
    http.expectOne('./public/shorty/T1').flush(null, { status: 410, statusText: 'Gone' });
    expect(store.selectSnapshot(AppState.loading)).toBe(false);
    expect(show).toHaveBeenCalledOnce();
  });

  it('forgets the saver, but neither the back end nor where the next sign-in leads', () => {
    const { store } = setup();
    store.dispatch([
      new AppSetBaseUrl('https://other.example'),
      new AppSetRedirectUrl('/versement'),
      new AppIsLoading(true),
      new GlobalReinit(),
    ]);
    expect(store.selectSnapshot(AppState.loading)).toBe(false);
    expect(store.selectSnapshot(AppState.redirectUrl)).toBe('/versement');
    expect(store.selectSnapshot(AppState.baseUrl)).toBe('https://other.example');
  });

  it('hands snack bars on, the one without a message too', () => {
    setup().store.dispatch([new AppShowSnackBar({ message: 'ui.x' }), new AppShowSnackBar()]);
    expect(show.mock.calls).toEqual([[{ message: 'ui.x' }], [undefined]]);
  });
});
