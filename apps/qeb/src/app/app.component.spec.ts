/*
 * Runs the real root component against a back end whose answers the tests hold in their hands. A
 * shared helper creates the component, waits for its three start-up requests and returns them
 * unanswered, so that each test chooses their order and outcome. The tests follow the start from
 * there: what the first screen waits for, what may fail, and what must come after it. The last one
 * checks the dialog for an outside page.
 */
import { Location } from '@angular/common';
import {
  HttpTestingController,
  provideHttpClientTesting,
  type TestRequest,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { AppComponent } from './app.component';
import { AppModule } from './app.module';
import { ExternalNavigation } from './core/app/app.action';
import { TagState } from './core/atinternet';
import { log } from './core/utils/log';
import { OutsideScripts } from './start/outside-scripts';
import { DialogOpener } from './shared/dialog/dialog-opener';
import { ExternalNavigationDialogComponent } from './shared/dialog/external-navigation-dialog.component';

/**
 * Named by what each request brings, so that a test can answer them in any order.
 */
type Answers = Record<'config' | 'texts' | 'session', TestRequest>;

/** Creates the root component and gives what it asks for, unanswered. */
async function start(address = '') {
  vi.spyOn(log, 'info').mockReturnValue();
  vi.spyOn(log, 'warn').mockReturnValue();
  // Every `fetch` is rejected at once. The start has to get through this, since its optional
  // extras are only logged when they fail.
  vi.stubGlobal('fetch', vi.fn().mockRejectedValue(new TypeError('no theme')));
  const dialogs = { open: vi.fn() };
  TestBed.configureTestingModule({
    imports: [AppModule, AppComponent],
    providers: [provideHttpClientTesting(), { provide: DialogOpener, useValue: dialogs }],
  });
  await TestBed.compileComponents();
  // The address is set before the component exists, because its constructor already begins the
  // start.
  TestBed.inject(Location).go(address);
  const page = TestBed.createComponent(AppComponent);
  const requests: TestRequest[] = [];
  // `match` removes the requests it returns from the controller, so they are gathered over
  // repeated attempts. The wait ends when exactly three have been collected.
  await vi.waitFor(() => {
    requests.push(...TestBed.inject(HttpTestingController).match(() => true));
    expect(requests).toHaveLength(3);
  });
  // Requests are recognized by the end of their URL, which leaves the tests independent of the
  // base address.
  const answers = Object.fromEntries(
    Object.entries({ config: '/config', texts: '/default.json', session: '/session' }).map(([name, end]) => [
      name,
      requests.find(({ request }) => request.url.endsWith(end)),
    ]),
  ) as Answers;
  const isShown = () => !!(page.nativeElement as HTMLElement).querySelector('router-outlet');
  return { ...answers, dialogs, isShown, store: TestBed.inject(Store) };
}

describe('the start', () => {
  // Takes the stub of `fetch` away again, so that it does not leak beyond a test.
  afterEach(() => vi.unstubAllGlobals());

  it('asks for everything at once, and shows the first screen when all of it has come', async () => {
    const { session, texts, config, isShown, store } = await start();
    session.flush({ isAuthenticated: false });
    texts.flush({ 'ui.page.pagetitle.site': 'Épargne' });
    // Gives pending promises time to run. Without this pause the check below would pass even if
    // the screen did not wait for the configuration.
    await new Promise(resolve => setTimeout(resolve, 20));
    expect(isShown()).toBe(false);

    config.flush({ tcc: 'hux' });
    await vi.waitFor(() => expect(isShown()).toBe(true));
    expect(store.selectSnapshot(TagState.customVars)).toEqual({ 6: 'HUX', 7: 'FR' });
  });

  it('brings outside scripts in behind the first screen, when no token is left in the address', async () => {
    const scripts = vi.spyOn(OutsideScripts.prototype, 'initTagCommander');
    const address = vi.fn();
    // The address is recorded at the moment of the call. Reading it after the test's wait would
    // not show whether the token `T` had already gone when the scripts started.
    scripts.mockImplementation(async () => address(TestBed.inject(Location).path()));
    const { session, texts, config } = await start('/connexion/password-reset/T');
    session.flush({ isAuthenticated: false });
    texts.flush({});
    config.flush({ tcc: 'hux' });
    await vi.waitFor(() => expect(address).toHaveBeenCalledExactlyOnceWith('/connexion'));
  });

  it('shows the first screen without a configuration too: it has a notice for that', async () => {
    const { session, texts, config, isShown } = await start();
    const failure = { status: 503, statusText: 'Service Unavailable' };
    // Session and configuration both fail with 503, and only the texts arrive; the outlet must
    // appear all the same.
    [session, config].forEach(request => request.flush(null, failure));
    texts.flush({});
    await vi.waitFor(() => expect(isShown()).toBe(true));
  });

  it('offers an outside page whose window the browser refused', async () => {
    const { dialogs, store } = await start();
    store.dispatch(new ExternalNavigation('https://partner.example'));
    // The opener receives a loader instead of a component, so the test has to await it to learn
    // which dialog would show.
    const [, load, address] = dialogs.open.mock.lastCall!;
    expect(await load()).toBe(ExternalNavigationDialogComponent);
    expect(address).toBe('https://partner.example');
  });
});
