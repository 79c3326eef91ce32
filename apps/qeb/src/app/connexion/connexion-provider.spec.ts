/*
 * Tests the sign-in facade against the real AppModule and store, with only the HTTP back end, the
 * platform and the stored preferences replaced. Each test calls `facade` first, which builds the
 * injector and fills the shared `network` and `stored`. Then it starts a member, answers the
 * awaited request through `asked`, and checks the emitted value or what the store recorded. The
 * call has to come before `asked`, which waits for a request to turn up.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { type Credential, DevicePlatform } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { AppModule } from '../app.module';
import { AppState } from '../core/app/app.state';
import { ConfigSuccess } from '../core/config/config.action';
import { PLATFORM, PREFERENCES } from '../core/device';
import { ErrorState } from '../core/error-handler/error.state';
import { ConnexionProviderImpl } from './connexion-provider.impl';

let network: HttpTestingController;
let stored: Map<string, string>;

/**
 * Call it once in a test, before anything else is taken from TestBed, as the module can't be
 * configured again after the first inject. It also renews what tests could pass on to each other:
 * the session storage and the map of preferences, which starts with a remembered login.
 */
function facade(platform = DevicePlatform.WEB): ConnexionProviderImpl {
  sessionStorage.clear();
  stored = new Map([['login', '10000001']]);
  const preferences = {
    get: async (key: string) => stored.get(key) ?? null,
    set: async (key: string, value: string) => void stored.set(key, value),
    remove: async (key: string) => void stored.delete(key),
  };
  TestBed.configureTestingModule({
    imports: [AppModule],
    providers: [
      ConnexionProviderImpl,
      provideHttpClientTesting(),
      { provide: PLATFORM, useValue: platform },
      { provide: PREFERENCES, useValue: preferences },
    ],
  });
  network = TestBed.inject(HttpTestingController);
  return TestBed.inject(ConnexionProviderImpl);
}

/**
 * Retries, because a sign-in reads the device information before it sends and so the request isn't
 * there at once. `expectOne` also throws on two matches, so a request sent twice fails the test.
 */
const asked = (part: string) => vi.waitFor(() => network.expectOne(({ url }) => url.includes(part)));
const credential = (): Credential => ({ site: 'k9rw', username: '10000001', password: '012345' });

describe('a sign-in', () => {
  it('names the device', async () => {
    // Kept in a variable because the facade writes the device into this very object, which is
    // checked at the end.
    const sent = credential();
    const answer = firstValueFrom(facade(DevicePlatform.IOS).authenticateVirtualKeyboard(sent));
    (await asked('login/virtualKeyboard')).flush({ token: 'T', login: '10000001' });
    expect(await answer).toEqual({ token: 'T', login: '10000001', isPwdSecure: true });
    expect(sent).toMatchObject({ uuid: expect.stringMatching(/./), platform: 'app', country: '', city: '' });
  });

  // The null body is a case of its own: the facade turns it into undefined, yet the record still
  // has the key `body`.
  it.each([
    ['authenticate', { message: 'Refusé' }, { message: 'Refusé' }],
    ['authenticateVirtualKeyboard', { idEvenement: 'E' }, { body: { idEvenement: 'E' } }],
    ['authenticateVirtualKeyboard', null, { body: undefined }],
  ] as const)('that fails is recorded: %s, %j', async (way, body, more) => {
    const answer = firstValueFrom<unknown>(facade()[way](credential()));
    // This part of the address is common to both ways of signing in.
    (await asked('public/login')).flush(body, { status: 429, statusText: 'Too Many Requests' });
    expect(await answer).toBeNull();
    const record = TestBed.inject(Store).selectSnapshot(
      ErrorState.getErrorByObject({ name: 'AuthenticationError' }),
    );
    expect(record).toMatchObject({ blocking: false, type: 'Technique', status: 429, ...more });
    // Only the first case sends a message. In the others the record falls back on the message of
    // the HTTP failure itself.
    expect(record?.message).toBeTruthy();
    // Tells a missing key from an undefined value: only the keypad sign-in passes `body` on.
    expect('body' in record!).toBe(way === 'authenticateVirtualKeyboard');
  });
});

it.each([
  [DevicePlatform.ANDROID, '10000001', true],
  [DevicePlatform.WEB, null, false],
])('on %s the identifier of the last sign-in is %s', async (platform, login, isKept) => {
  expect(await firstValueFrom(facade(platform).getStorageLogin())).toBe(login);
  // In a browser the facade not only answers null, it also removes the stored login.
  expect(stored.has('login')).toBe(isKept);
});

it.each([
  ['', undefined],
  [location.host, undefined],
  ['localhost:4999', 'http://localhost:4999'],
  ['epargne.exemple.fr', 'https://epargne.exemple.fr'],
])('a saver at home on "%s" goes on at %s', async (domain, address) => {
  const done = firstValueFrom(facade().updateBaseUrl({ domain }));
  // Without an expected address no request is answered here, and the base URL has to be ".". For
  // "localhost:4999" the configuration is fetched from there over http, for the other foreign host
  // over https.
  if (address) {
    (await asked(`${address}/public/config`)).flush({ tcc: 'hux' });
  }
  expect(await done).toBe(true);
  expect(TestBed.inject(Store).selectSnapshot(AppState.baseUrl)).toBe(address ?? '.');
});

it('sends a request that nobody waits for, in French where no language is chosen', async () => {
  facade().resetForgottenPwd({ login: '1', mail: 'a@b.fr', mobile: '+33612345678' });
  expect((await asked('resetPassword')).request.body).toMatchObject({ login: '1', codeLangue: 'fr' });
});

it('gives the head of the pages to each who asks, however late', async () => {
  const header$ = facade().getConnexionHeaderInput();
  const config = { idTc: '0-XIQ1', tcc: 'xiq', labelTc: 'Brimora', environment: 'dev' };
  // Subscribes before there is a configuration. The second subscriber below comes after it and
  // gets the replayed value. `touchId` must be gone by then, as only four fields are picked.
  header$.subscribe();
  TestBed.inject(Store).dispatch(new ConfigSuccess({ config: { ...config, touchId: true } as never }));
  expect(await firstValueFrom(header$)).toEqual(config);
});
