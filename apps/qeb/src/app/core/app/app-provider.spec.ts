import { Location } from '@angular/common';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withHashLocation } from '@angular/router';
import { Actions, ofActionDispatched, provideStore, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER, GlossimState } from '@zuv/comp';
import { FrontServicesModule } from '@zuv/services';
import { ConfigDeviceInfoRequest } from '../config/config.action';
import { ConfigState } from '../config/config.state';
import { CoreModule } from '../core.module';
import { OUTSIDE_BROWSER } from '../device';
import { ErrorState } from '../error-handler/error.state';
import { AuthLoginSuccess } from '../security/auth.action';
import { AuthState } from '../security/auth.state';
import type { AuthSession } from '../security/security.model';
import { ExternalNavigation } from './app.action';
import type { AppProviderImpl } from './app-provider.impl';
import { APP_PROVIDER } from './app.provider';
import { AppState } from './app.state';
import { BackEndConfig } from './back-end.config';

@Component({ template: '' })
class PageComponent {}

const session = { token: 'T', login: '10000001' } as AuthSession;

describe('the facade of the application', () => {
  let app: AppProviderImpl;
  let store: Store;
  let router: Router;
  let network: HttpTestingController;
  const open = vi.fn();

  beforeEach(() => {
    sessionStorage.clear();
    open.mockReset().mockReturnValue(true);
    TestBed.configureTestingModule({
      imports: [CoreModule, FrontServicesModule.forRoot(BackEndConfig)],
      providers: [
        provideStore([AppState, AuthState, ConfigState, ErrorState, GlossimState], { developmentMode: true }),
        provideRouter([{ path: '**', component: PageComponent }], withHashLocation()),
        provideHttpClientTesting(),
        { provide: OUTSIDE_BROWSER, useValue: { open } },
        { provide: GLOSSIM_PROVIDER, useValue: { initiI18NOptions: () => Promise.resolve('en-GB') } },
      ],
    });
    app = TestBed.inject(APP_PROVIDER);
    store = TestBed.inject(Store);
    router = TestBed.inject(Router);
    router.setUpLocationChangeListener();
    network = TestBed.inject(HttpTestingController);
  });

  it('goes back to the page on top of its own history, query included', async () => {
    await router.navigateByUrl('/now');
    app.pushState('/versement');
    app.pushState('/operations?type=A%2BB');
    app.pushState('/operations?type=A%2BB');
    expect(app.history).toHaveLength(2);
    app.back();
    await vi.waitFor(() => expect(app.currentUrl).toBe('/operations?type=A%2BB'));
    expect(router.parseUrl(router.url).queryParams).toEqual({ type: 'A+B' });
  });

  it('goes back with the browser when that history is empty', async () => {
    await router.navigateByUrl('/first');
    await router.navigateByUrl('/second');
    app.back();
    await vi.waitFor(() => expect(router.url).toBe('/first'));
  });

  it('goes to the sign-in, or home, from the first page of a tab', async () => {
    await router.navigateByUrl('/infos/securite');
    app.back();
    await vi.waitFor(() => expect(router.url).toBe('/connexion'));
  });

  it('lets a saver who is signed out start again when he steps back into a sign-in', async () => {
    await router.navigateByUrl('/connexion/password');
    await router.navigateByUrl('/help');
    TestBed.inject(Location).back();
    await vi.waitFor(() => expect(router.url).toBe('/connexion'));
  });

  it.each([
    ['https://site.example/x', 1],
    ['mailto:a@site.example', 1],
    ['javascript:alert(1)', 0],
    [' JavaScript:alert(1)', 0],
    ['data:text/html,x', 0],
    ['http://[', 0],
  ])('opens %s outside: %s', (address, times) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    app.navigateExternal(address);
    expect(open).toHaveBeenCalledTimes(times);
  });

  it('offers an outside page that the browser refused to open', () => {
    const offered: ExternalNavigation[] = [];
    TestBed.inject(Actions)
      .pipe(ofActionDispatched(ExternalNavigation))
      .subscribe(action => offered.push(action));
    open.mockReturnValue(false);
    app.navigateExternal('https://site.example');
    expect(offered.map(({ payload }) => payload)).toEqual(['https://site.example']);
  });

  it('knows when a saver is signed in', () => {
    const heard: boolean[] = [];
    app.isAuthenticatedAndAuthorized().subscribe(known => heard.push(known));
    expect(app.isAuthenticated).toBe(false);
    store.dispatch(new AuthLoginSuccess(session));
    expect(app.isAuthenticated).toBe(true);
    expect(heard).toEqual([false, true]);
  });

  it('signs in by single sign-on; a refused token gives no value', () => {
    const heard = vi.fn();
    app.setAuthTokenForSsoAccess({ authToken: 'used' }).subscribe(heard);
    network.expectOne('./public/sso/used').flush(null, { status: 401, statusText: 'Unauthorized' });
    expect(heard).not.toHaveBeenCalled();
    app.setAuthTokenForSsoAccess({ authToken: 'good' }).subscribe(heard);
    network.expectOne('./public/sso/good').flush(session);
    expect(heard).toHaveBeenLastCalledWith(true);
  });

  it('finds this device among those that the saver trusts', async () => {
    expect(app.currentDevice).toBeUndefined();
    store.dispatch(new ConfigDeviceInfoRequest());
    await vi.waitFor(() => expect(store.selectSnapshot(ConfigState.deviceInfo)).toBeDefined());
    const { uuid } = store.selectSnapshot(ConfigState.deviceInfo)!;
    const devices = [
      { uuid: 'phone', platform: 'ios', hasFcmToken: false },
      { uuid, platform: 'web', hasFcmToken: true },
    ];
    store.reset({ ...(store.snapshot() as object), IndividuDevicesState: { devices } });
    expect(app.currentDevice).toEqual(devices[1]);
    const hasToken = vi.fn();
    app.getHasFcmToken().subscribe(hasToken);
    expect(hasToken).toHaveBeenCalledExactlyOnceWith(false); // a browser's token doesn't count
  });

  describe('traffic information', () => {
    const heard = vi.fn();
    const load = () => network.expectOne('./public/external/info_trafic?locale=fr-FR');
    beforeEach(() => heard.mockReset());

    it('is loaded once for all pages', () => {
      app.getInfoTrafic().subscribe(heard);
      load().flush('<p class="title">Ce soir</p><p class="body">Le service ferme.</p>');
      app.getInfoTrafic().subscribe(heard);
      expect(heard.mock.calls).toEqual(Array(2).fill([{ title: 'Ce soir', body: 'Le service ferme.' }]));
    });

    it('follows the language', async () => {
      app.getInfoTrafic().subscribe(heard);
      load().flush('<p class="title">Ce soir</p><p class="body">Le service ferme.</p>');
      await app.initGlossim();
      app.getInfoTrafic().subscribe(heard);
      network
        .expectOne('./public/external/info_trafic?locale=en-GB')
        .flush('<p class="title">Tonight</p><p class="body">The service closes.</p>');
      expect(heard).toHaveBeenLastCalledWith({ title: 'Tonight', body: 'The service closes.' });
    });

    it('shows nothing without a text or without an answer, and then asks again', () => {
      app.getInfoTrafic().subscribe(heard);
      load().flush(null, { status: 500, statusText: '-' });
      app.getInfoTrafic().subscribe(heard);
      load().flush('<p class="title">Ce soir</p><p class="body"></p>');
      expect(heard).not.toHaveBeenCalled();
    });
  });

  it('starts in the language that the texts were loaded in', async () => {
    expect(await app.initGlossim()).toBe(true);
    expect(app.activeLng).toBe('en-GB');
  });
});
