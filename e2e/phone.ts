import type { Page } from '@playwright/test';
import { type Ask, signIn } from '../apps/qeb/src/testing/sign-in';
import { PATHS } from '../libs/common-models/src/lib/paths';
import { START_PATHS } from '../libs/common-models/src/lib/start.paths';
import { expect, road, TODAY, typist, watch } from './road';
import { Shell } from './shell';

/** Her sign-ins wait until she has approved them on her telephone. */
export const INES = '10000005';
const UUID = 'tel-0005';

interface Phone {
  page: Page;
  /** What the telephone is and has, and what happens to it. */
  shell: Shell;
  /** A saver signs in, on her own telephone unless another is named; the next page that is opened knows it. */
  signIn(login?: string, uuid?: string): Promise<void>;
  /** She has signed in there before, by fingerprint, and is signed out now. */
  useFingerprint(): Promise<void>;
  typePassword: (password?: string) => Promise<void>;
  /** Brings the question whether a sign-in elsewhere is hers. She taps it. */
  receive(): Promise<void>;
}

/** A road with a second window: the application on the telephone of `INES`. */
export const phoneRoad = road.extend<{ phone: Phone }>({
  phone: async ({ baseURL, browser, context: main }, use) => {
    const site = baseURL!;
    const context = await browser.newContext({
      baseURL,
      locale: 'fr-FR',
      viewport: { width: 390, height: 780 },
      // The page has no known place, since the shell gives it.
      permissions: ['local-network-access'],
    });
    const backEnd = site.replace('localhost', 'services.localhost');
    const faults = watch(context, site, backEnd);
    context.on('request', request => {
      const { origin, pathname } = new URL(request.url());
      if (origin === site && /^\/(api|public)\//.test(pathname))
        faults.push(`a telephone has no site of its own: ${request.url()}`);
    });
    await context.clock.install({ time: `${TODAY}T10:00:00+01:00` });
    // the same savers
    const run = (await main.cookies()).find(({ name }) => name === 'localRun')!;
    await context.addCookies([site, backEnd].map(url => ({ name: run.name, value: run.value, url })));
    const shell = new Shell(context, site, backEnd);
    shell.preferences.set('uuid', UUID);
    await shell.start();
    const page = await context.newPage();
    const ask: Ask = async (method, path, data) => {
      const answer = await context.request.fetch(path, { method, data });
      expect(answer.ok(), `${method} ${path}: ${answer.status()}`).toBe(true);
      return answer.json().catch(() => null);
    };
    const onPhone = async (login = INES, uuid = `tel-${login.slice(-4)}`) => {
      shell.preferences.set('uuid', uuid);
      await ask('GET', `${START_PATHS.config}?uuid=${uuid}&platform=${shell.platform}`);
      await signIn(ask, login, uuid);
    };

    await use({
      page,
      shell,
      typePassword: typist(page),
      signIn: onPhone,
      async useFingerprint() {
        await onPhone();
        const { token } = (await ask('POST', PATHS.bioToken, { uuid: UUID })) as { token: string };
        await ask('POST', PATHS.logout);
        shell.hasFingerprint = true;
        shell.secret = JSON.stringify({ userSession: { username: INES, token } });
        shell.preferences.set('login', INES).set('biometricLogin', INES);
      },
      async receive() {
        const { jti } = (await ask('GET', `/local/push?login=${INES}`)) as { jti: string };
        const data = { action: '2FA', jti, header: 'Connexion', message: 'Connexion depuis Nantes, France' };
        await shell.tell('FirebaseMessaging', 'notificationActionPerformed', { notification: { data } });
      },
    });
    expect(faults, 'errors on the phone').toEqual([]);
    await context.unrouteAll({ behavior: 'ignoreErrors' });
    await context.close();
  },
});
