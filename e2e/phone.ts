import type { Page } from '@playwright/test';
import { type Ask, signIn } from '../apps/qeb/src/testing/sign-in';
import { PATHS } from '../libs/common-models/src/lib/paths';
import { expect, road, typist, watch } from './road';

/** Her sign-ins wait until she has approved them on her telephone. */
export const INES = '10000005';
const UUID = 'tel-0005';

/** Unless said: the telephone of `INES`, without a fingerprint, on which notifications are allowed. */
interface SetUp {
  uuid?: string;
  hasFingerprint?: boolean;
  /** Notifications have yet to be asked for; this is what its owner will answer. */
  willAnswer?: 'granted' | 'denied';
}

interface Phone {
  page: Page;
  /** Holds from the next page that is loaded. */
  setUp(setUp: SetUp): Promise<void>;
  /** She signs in there, and the next page that is opened knows it. */
  signIn(): Promise<void>;
  /** She has signed in there before, by fingerprint, and is signed out now. */
  useFingerprint(): Promise<void>;
  typePassword: (password?: string) => Promise<void>;
  /** Brings the question whether a sign-in elsewhere is hers. She taps it. */
  receive(): Promise<void>;
}

type Message = Record<string, string>;

/** A road with a second window: the telephone of `INES`, with services that answer as a real one does. */
export const phoneRoad = road.extend<{ phone: Phone }>({
  phone: async ({ baseURL, browser, context: main }, use) => {
    const context = await browser.newContext({
      baseURL,
      locale: 'fr-FR',
      viewport: { width: 390, height: 780 },
    });
    const faults = watch(context, baseURL);
    await context.addCookies(await main.cookies()); // the same savers
    await context.addInitScript(becomePhone, UUID);
    const page = await context.newPage();
    const ask: Ask = async (method, path, data) => {
      const answer = await context.request.fetch(path, { method, data });
      expect(answer.ok(), `${method} ${path}: ${answer.status()}`).toBe(true);
      return answer.json().catch(() => null);
    };
    const setUp = async (setUp: SetUp) =>
      void (await context.addInitScript(setUp => Object.assign(globalThis, { setUp }), setUp));
    const onPhone = () => signIn(ask, INES, UUID);

    await use({
      page,
      setUp,
      typePassword: typist(page),
      signIn: async () => void (await onPhone()),
      async useFingerprint() {
        await setUp({ hasFingerprint: true });
        await onPhone();
        const { token } = (await ask('POST', PATHS.bioToken, { uuid: UUID })) as { token: string };
        await ask('POST', PATHS.logout);
        await context.addInitScript(
          kept => location.protocol !== 'about:' && Object.assign(localStorage, kept),
          { 'phone.login': INES, 'phone.secret': JSON.stringify({ userSession: { username: INES, token } }) },
        );
      },
      async receive() {
        const { jti } = (await ask('GET', `/local/push?login=${INES}`)) as { jti: string };
        const data = { action: '2FA', jti, header: 'Connexion', message: 'Connexion depuis Nantes, France' };
        await page.evaluate(
          message => (globalThis as unknown as { receive(data: Message): void }).receive(message),
          data,
        );
      },
    });
    expect(faults, 'errors on the phone').toEqual([]);
    await context.close();
  },
});

/** Runs in the page, before the application does. */
function becomePhone(uuid: string): void {
  if (location.protocol === 'about:') return; // an empty window has no storage
  const listeners: Record<string, (event: object) => void> = {};
  const named = (key = '') => `phone.${key}`;
  const setUp = () => (globalThis as { setUp?: SetUp }).setUp ?? {};
  const permission = () => ({
    receive: localStorage.getItem(named('permission')) ?? (setUp().willAnswer ? 'prompt' : 'granted'),
  });

  const plugins: Record<string, Record<string, (options: Message) => object | void>> = {
    App: { getLaunchUrl: () => ({}), removeListener: () => undefined },
    FirebaseMessaging: {
      checkPermissions: permission,
      requestPermissions() {
        localStorage.setItem(named('permission'), setUp().willAnswer ?? 'granted');
        return permission();
      },
      getToken: () => ({ token: `push-${setUp().uuid ?? uuid}` }),
      deleteToken: () => undefined,
    },
    Haptics: { notification: () => undefined, vibrate: () => undefined },
    Keyboard: {},
    NativeBiometric: {
      isAvailable: () => ({ strongBiometryIsAvailable: !!setUp().hasFingerprint, biometryType: 3 }),
      isDataSaved: () => ({ isSaved: localStorage.getItem(named('secret')) !== null }),
      getSecureData: () => ({ value: localStorage.getItem(named('secret')) }),
      setData: ({ value = '' }) => localStorage.setItem(named('secret'), value),
      deleteData: () => localStorage.removeItem(named('secret')),
    },
    Preferences: {
      configure: () => undefined,
      migrate: () => ({ migrated: [], existing: [] }),
      get: ({ key }) => ({
        value: key === 'uuid' ? (setUp().uuid ?? uuid) : localStorage.getItem(named(key)),
      }),
      set: ({ key, value = '' }) => localStorage.setItem(named(key), value),
      remove: ({ key }) => localStorage.removeItem(named(key)),
    },
    PrivacyScreen: { enable: () => ({ success: true }) },
  };
  Object.assign(globalThis, {
    androidBridge: {},
    Capacitor: {
      getPlatform: () => 'android',
      PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
        name,
        methods: [
          { name: 'addListener', rtype: 'callback' },
          ...Object.keys(methods).map(method => ({ name: method, rtype: 'promise' })),
        ],
      })),
      nativePromise: async (plugin: string, method: string, options: Message) =>
        plugins[plugin]![method]!(options),
      nativeCallback(
        _plugin: string,
        _method: string,
        { eventName }: Message,
        listener: (event: object) => void,
      ) {
        listeners[eventName!] = listener;
        return eventName;
      },
    },
    receive: (data: Message) => listeners['notificationActionPerformed']!({ notification: { data } }),
  });
}
