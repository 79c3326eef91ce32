/*
 * Drives the first sign-in through the app's own router and pages against a local back end, with
 * the platform, push messages, push dialogs and vault replaced by test doubles. `start` prepares
 * device, settings and session, opens the wanted page and returns helpers that press, type and
 * read as a saver would; `afterTerms` goes on from there past the terms. The helpers poll, because
 * pages and dialogs arrive asynchronously. Local storage is cleared after each test, and each
 * `start` hands the back end its own list of failures.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { DevicePlatform } from '@zuv/models';
import { NEVER } from 'rxjs';
import type { Switches } from '../../../../backend/src/run/switches';
import { localBackEnd } from '../../testing/local-back-end';
import { saverStore } from '../../testing/saver-store';
import { signIn } from '../../testing/sign-in';
import { APP_PROVIDER } from '../core/app/app.provider';
import { ConfigRequest } from '../core/config/config.action';
import { IDENTITY_VAULT, PageVault, PLATFORM, PUSH_MESSAGES } from '../core/device';
import { PUSH_DIALOGS } from '../core/push/push-dialogs';

const backEnd = localBackEnd();
const BASTIEN = '10000067';

interface Options {
  /** Its `uuid`; without it, a browser. */
  phone?: string;
  /**
   * Left out, the vault answers that biometrics aren't available.
   */
  hasFingerprint?: boolean;
  /**
   * Answers both the reading of the permission and the request for it; 'granted' when left out.
   */
  permission?: string;
  /**
   * Take effect after the sign-in, so they hit the wizard and not the preparation.
   */
  failures?: Switches['failures'];
}

/** Signs a saver in on a device with a record, and follows him from the page that he wants. */
async function start(
  login: string,
  page: string,
  { phone, hasFingerprint, permission, failures }: Options = {},
) {
  // The same uuid goes to local storage and to `signIn`, so that page and session speak of one
  // device.
  const uuid = phone ?? 'browser';
  localStorage.setItem('zuv.uuid', uuid);
  const allowed = async () => permission ?? 'granted';
  const messages = {
    permission: allowed,
    askPermission: allowed,
    token: async () => 'fcm',
    deleteToken: async () => true,
  };
  // TestBed takes no more providers once its injector exists, so this stands before the first
  // inject.
  TestBed.configureTestingModule({
    providers: [
      { provide: PLATFORM, useValue: phone ? DevicePlatform.ANDROID : DevicePlatform.WEB },
      { provide: PUSH_MESSAGES, useValue: { ...messages, received$: NEVER, tapped$: NEVER } },
      {
        provide: PUSH_DIALOGS,
        // Both dialogs resolve at once: no test has to press them away.
        useValue: async () => ({ explain: async () => undefined, regret: async () => undefined }),
      },
      {
        provide: IDENTITY_VAULT,
        useValue: Object.assign(new PageVault(), { isAvailable: async () => !!hasFingerprint }),
      },
    ],
  });
  // Set before `ConfigRequest` is dispatched, so that the configuration which the app loads
  // already has push enabled.
  await backEnd.turn({ config: { pushEnabled: true } });
  const saver = await saverStore(backEnd, login);
  await Promise.all([saver.dispatch(new ConfigRequest()), TestBed.inject(APP_PROVIDER).initGlossim()]);
  await signIn(backEnd.ask, login, uuid);
  // An empty list when the test names none, so that failures from an earlier test don't carry
  // over.
  await backEnd.turn({ failures: failures ?? [] });

  const router = TestBed.inject(Router);
  // The pages behind the wizard play no part here.
  router.config.find(({ path }) => path === 'dashboard')!.loadChildren = () => [{ path: '**', children: [] }];
  // Navigates to the page and waits for the guards' redirects, which is why `router.url` can be
  // read straight after `start`. The dashboard's children have to be replaced before this.
  await RouterTestingHarness.create(page);

  // The last dialog in the document, or the body when none is open. With two dialogs open, a
  // button is thus looked for in the later one.
  const top = () => Array.from(document.querySelectorAll('[role=dialog]')).at(-1) ?? document.body;
  // Takes the first button or label whose text contains the name. A label has no `disabled`, so it
  // passes the check, and a checkbox can be ticked by its text.
  const find = (name: string) =>
    Array.from(top().querySelectorAll<HTMLButtonElement>('button, label')).find(
      button => button.textContent.includes(name) && !button.disabled,
    );
  // Waits for the app to settle, then polls for up to 15 seconds until the button is there and
  // enabled, since a page or a dialog may still be loading.
  const press = async (name: string) => {
    await TestBed.inject(ApplicationRef).whenStable();
    (await vi.waitUntil(() => find(name), 15_000)).click();
  };
  return {
    ...saver,
    router,
    press,
    // Compares the whole address, query included, and retries until it fits.
    isAt: (url: string) => vi.waitFor(() => expect(router.url).toBe(url)),
    // Reads the topmost dialog alone when one is open, not the page behind it.
    says: (text: string) => vi.waitFor(() => expect(top().textContent).toContain(text)),
    // Setting `value` from code fires no event, so the input event is sent by hand for the form to
    // notice the code.
    async sendCode(value: string) {
      const field = await vi.waitUntil(() => top().querySelector('app-code-field input'), 15_000);
      Object.assign(field, { value }).dispatchEvent(new Event('input'));
      await press('Confirmer');
    },
  };
}

/** 10000067 once he has accepted the terms. */
async function afterTerms(options?: Options) {
  // The wanted page is a deep one, so a test can tell a return to it from a mere landing on the
  // dashboard.
  const wizard = await start(BASTIEN, '/dashboard/echeances', options);
  await wizard.press('J’ai lu');
  await wizard.press('Continuer');
  return wizard;
}

describe('the first sign-in', () => {
  afterEach(() => localStorage.clear());

  // Each row is login, page asked for, page reached. 10000008 asks for the SMS step and lands on
  // the password step. `forceRedirect=true` keeps 10000001 on the mobile step, but doesn't get
  // 10000010 past the terms.
  it.each([
    ['10000001', '/dashboard', '/dashboard'],
    ['10000001', '/accueil/cgu', '/dashboard'],
    ['10000001', '/accueil/totp', '/dashboard'],
    ['10000001', '/accueil/mobile?forceRedirect=true', '/accueil/mobile?forceRedirect=true'],
    ['10000008', '/dashboard', '/accueil/password?contexte=MDP_A_SECURISER'],
    ['10000008', '/accueil/sms', '/accueil/password?contexte=MDP_A_SECURISER'],
    ['10000010', '/accueil/sms', '/accueil/cgu'],
    ['10000010', '/accueil/password', '/accueil/cgu'],
    ['10000010', '/accueil/email?forceRedirect=true', '/accueil/cgu'],
    ['10000068', '/accueil/totp', '/accueil/totp'],
  ])('leads %s from %s to %s', async (login, page, expected) => {
    const { router } = await start(login, page);
    expect(router.url).toBe(expected);
  });

  it('leaves the terms due when their acceptance fails', async () => {
    const { says, router } = await afterTerms({ failures: [{ path: '/api/individu/cgu', status: 503 }] });
    await says('Votre accord n’a pas pu être enregistré');
    // A new navigation runs the guards again; being led back to the terms shows that the
    // acceptance wasn't taken as given.
    await router.navigateByUrl('/dashboard');
    expect(router.url).toBe('/accueil/cgu');
  });

  it('offers no acceptance without the text', async () => {
    const { says } = await start(BASTIEN, '/dashboard', {
      failures: [{ path: '/public/external/*', status: 503 }],
    });
    // The retry has to show first: before that, an absent checkbox would prove nothing.
    await says('Réessayer');
    expect(document.querySelector('[type=checkbox]')).toBeNull();
  });

  it('holds nobody up when the browser can’t be listed', async () => {
    const { isAt } = await afterTerms({ failures: [{ path: '/api/individu/devices', status: 503 }] });
    await isAt('/accueil/sms');
  });

  it('keeps the code’s dialog through a refusal and a failure, and ends on the page that was wanted', async () => {
    const { press, sendCode, says, sent, isAt } = await afterTerms();
    await press('plutôt un code par SMS');
    await press('Activer les codes');
    // Empties the array in place, so that the count below starts here and the recorder keeps
    // writing to the same array.
    sent.length = 0;
    await sendCode('');
    await says('ne correspond pas');
    // One press sends one PUT: a refused code isn't sent again by itself.
    expect(sent.filter(request => request.startsWith('PUT'))).toHaveLength(1);

    // `times: 1` fails the next request to a device alone, so the same code 111111 is met by an
    // error first and accepted the second time.
    await backEnd.turn({ failures: [{ path: '/api/individu/devices/*', status: 409, times: 1 }] });
    await sendCode('111111');
    await says('Une erreur est survenue');
    await sendCode('111111');
    await press('J’ai compris');
    await isAt('/dashboard/echeances');
    // The address alone wouldn't show that the session's profile has taken over the new second
    // factor.
    expect(TestBed.inject(APP_PROVIDER).individu?.individuProfilDto?.type2FA).toBe('SMS');
  });

  it('closes the dialogs for a saver who has lost his phone', async () => {
    const { press, isAt } = await afterTerms();
    await press('plutôt un code par SMS');
    await press('Activer les codes');
    await press('nouveau code');
    // Waits for the second dialog, since `press` looks in the topmost one and would otherwise
    // search the first.
    await vi.waitFor(() => expect(document.querySelectorAll('[role=dialog]')).toHaveLength(2));

    await press('plus ce téléphone');
    await isAt('/accueil/mobile-recovery');
    expect(document.querySelector('[role=dialog]')).toBeNull();
  });

  it('lets the saver keep his password when no biometric token comes', async () => {
    const failures = [{ path: '/api/individu/bio/token', status: 503 }];
    const { press, says, isAt } = await afterTerms({ phone: 'new', hasFingerprint: true, failures });
    await press('Utiliser la biométrie');
    await says('Votre choix n’a pas pu être enregistré');
    // A failed token request must not leave the app marked as loading.
    expect(TestBed.inject(APP_PROVIDER).loading).toBe(false);
    // Refusing saves `false` and clears the token instead of requesting one, so it gets past the
    // failing route.
    await press('Garder mon mot de passe');
    await isAt('/accueil/devices');
  });

  // With the permission denied `enrol` answers false, so the SMS step is opened and the wizard
  // ends on the wanted page.
  it('goes on without push when the phone allows no notifications', async () => {
    const { press, sendCode, isAt } = await afterTerms({ phone: 'new', permission: 'denied' });
    await press('Faire confiance');
    await sendCode('111111');
    await press('Enregistrer mon choix');
    await isAt('/dashboard/echeances');
  });

  it('stays on the push step when the phone approves for another saver', async () => {
    const { press, sendCode, says, router } = await afterTerms({ phone: 'tel-0005' });
    await press('Faire confiance');
    await sendCode('111111');
    await press('Enregistrer mon choix');
    await says('d’un autre compte');
    // The conflict opens a dialog and doesn't navigate, so the saver can still decide otherwise.
    expect(router.url).toBe('/accueil/push');
  });
});
