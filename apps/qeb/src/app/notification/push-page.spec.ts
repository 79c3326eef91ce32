/*
 * Runs the push page together with the real `Approval`, over fakes for the vault, the sign-in
 * calls and the dialogs, and a store whose session is set by hand. A test describes a phone, lets
 * `open` build the page and settle it, presses buttons by their label, then looks at the text
 * shown and at what reached `complete2FALogin`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { BehaviorSubject, of, throwError } from 'rxjs';
import { provideTexts } from '../../testing/texts';
import { APP_PROVIDER } from '../core/app/app.provider';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import type { PushMessage } from '../core/device';
import { PUSH_PROVIDER } from '../core/push/push.provider';
import { AuthState } from '../core/security/auth.state';
import { SecurityService } from '../core/security/security.service';
import { SignOut } from '../core/security/sign-out';
import { VaultService } from '../core/vault/vault.service';
import { DialogOpener } from '../shared/dialog/dialog-opener';
import { PushPageComponent } from './push-page.component';

interface Phone {
  /** Who is signed in. */
  login?: string;
  /** Whose session the vault holds. */
  stored?: string;
  /** What the phone says of its biometrics, each time that it is asked. */
  available?: boolean[];
  /**
   * Rejects to play a saver who gives up; without it the vault unlocks.
   */
  unlock?: () => Promise<void>;
  /**
   * HTTP status with which the back end turns the answer down; without it the answer is taken.
   */
  refusal?: number;
}

/**
 * The tag in the body tells escaped text from parsed markup: `textContent` holds `<b>` only if it
 * was shown as text.
 */
const question: PushMessage = { title: '', body: 'Nantes <b>', data: { action: '2FA', jti: 'J' } };

/**
 * Null for the notification means that there is no question; leaving it out gives `question`, as a
 * default replaces only undefined.
 */
async function open(phone: Phone, notification: PushMessage | null = question) {
  const { login, stored, available = [true], refusal } = phone;
  const waiting = new BehaviorSubject(notification);
  const app = {
    isAuthenticated: !!login,
    getAuthToken: () => of(login ? 'T' : null),
    complete2FALogin: vi.fn((..._answer: unknown[]) =>
      refusal ? throwError(() => new HttpErrorResponse({ status: refusal })) : of(undefined),
    ),
    // Emits on the subject behind `notification$`, so that the page itself sees its question
    // disappear.
    clearNotification: () => waiting.next(null),
    navigate: vi.fn(),
    setLoading: vi.fn(),
  };
  const vault = {
    ready: async () => undefined,
    hasStoredSession: async () => !!stored,
    // Hands out the list in order and repeats its last entry: `[true, false]` gives true, false,
    // false. Nothing is taken when the vault holds no session, for `Approval` then skips this
    // call.
    isBiometricsAvailable: async () => (available.length > 1 ? available.shift() : available[0]),
    unlock: phone.unlock ?? (async () => undefined),
    restoreSession: async () => ({ username: stored, token: 'stored' }),
  };
  const signOut = { end: vi.fn(() => of(true)) };
  const dialogs = { open: vi.fn(() => ({ closed: of(undefined) })) };
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AuthState]),
      { provide: APP_PROVIDER, useValue: app },
      { provide: CONFIG_PROVIDER, useValue: { deviceInfo: { uuid: 'U' } } },
      { provide: DialogOpener, useValue: dialogs },
      { provide: PUSH_PROVIDER, useValue: { notification$: waiting } },
      {
        provide: SecurityService,
        useValue: { authenticateWithBioToken: () => of({ token: 'opened' }), forgetUnlockedSession: vi.fn() },
      },
      { provide: SignOut, useValue: signOut },
      { provide: VaultService, useValue: vault },
    ],
  });
  const store = TestBed.inject(Store);
  // `Approval` compares this login with the name in the vault; null stands for nobody signed in.
  store.reset({ ...store.snapshot(), AuthState: { authentication: login ? { login } : null } });
  const fixture = TestBed.createComponent(PushPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  const settle = async () => {
    // A timer fires after the queued microtasks, so the chain of awaited fakes has run through
    // before stability is awaited.
    await new Promise(resolve => setTimeout(resolve));
    await fixture.whenStable();
  };
  await settle();
  return {
    app,
    dialogs,
    signOut,
    text: () => page.textContent,
    press: async (label: string) => {
      Array.from(page.querySelectorAll('button'))
        .find(button => button.textContent.includes(label))!
        .click();
      await settle();
    },
  };
}

/**
 * The arguments of the first answer, or undefined when none was sent, which some tests rely on.
 */
const sent = ({ app }: Awaited<ReturnType<typeof open>>) => app.complete2FALogin.mock.calls[0];

describe('the approval of a sign-in elsewhere', () => {
  // The last column tells whether the page ends a session, which it does only for one that it
  // opened itself. In the third row A was signed in already, so the token is used but nothing is
  // ended. In the fourth the vault's A isn't the B who is signed in, so the answer goes without a
  // token.
  it.each<[string, Phone, unknown[], boolean]>([
    ['his own session', { login: 'A' }, ['J', true, undefined], false],
    ['his finger', { stored: 'A' }, ['J', true, 'opened'], true],
    ['his finger, signed in too', { login: 'A', stored: 'A' }, ['J', true, 'opened'], false],
    ['his own session on a shared phone', { login: 'B', stored: 'A' }, ['J', true, undefined], false],
  ])('is proved by %s', async (_how, phone, answer, endsAfterwards) => {
    const page = await open(phone);
    expect(page.text()).toContain('Nantes <b>');
    await page.press('Oui');
    expect(sent(page)).toEqual(answer);
    expect(page.text()).toContain('Connexion autorisée');
    expect(page.signOut.end).toHaveBeenCalledTimes(endsAfterwards ? 1 : 0);
    expect(page.app.navigate).not.toHaveBeenCalled();
  });

  it('can be refused', async () => {
    const page = await open({ stored: 'A' });
    await page.press('Non');
    expect(sent(page)).toEqual(['J', false, 'opened']);
    expect(page.text()).toContain('Connexion refusée');
  });

  it.each<[string, Phone]>([
    ['nothing to recognise him by', {}],
    ['biometrics that are switched off', { stored: 'A', available: [false] }],
  ])('wants a sign-in on a phone with %s', async (_what, phone) => {
    const page = await open(phone);
    expect(page.text()).toContain('Connectez-vous pour répondre');
    expect(page.text()).not.toContain('Oui');
  });

  it('wants a sign-in too when the biometrics were switched off meanwhile', async () => {
    // The look at the start finds biometrics and the one at the press doesn't. With no session to
    // fall back on, nothing is sent.
    const page = await open({ stored: 'A', available: [true, false] });
    await page.press('Oui');
    expect(sent(page)).toBeUndefined();
    expect(page.text()).toContain('Connectez-vous pour répondre');
  });

  it('becomes a refusal when the phone contradicts itself', async () => {
    // The looks at the start and at the press say true; the third, once the vault is ready, says
    // false. The yes then goes out as a no, on A's own session.
    const page = await open({ login: 'A', stored: 'A', available: [true, true, false] });
    await page.press('Oui');
    expect(page.dialogs.open).toHaveBeenCalledOnce();
    expect(sent(page)).toEqual(['J', false, undefined]);
    expect(page.text()).toContain('Connexion refusée');
  });

  it('stays open when the saver takes his finger away', async () => {
    // After the failed unlock `Approval` looks at the phone afresh. Biometrics are still there, so
    // the buttons stay for another try.
    const page = await open({ stored: 'A', unlock: () => Promise.reject(new Error('cancelled')) });
    await page.press('Oui');
    expect(sent(page)).toBeUndefined();
    expect(page.text()).toContain('Oui');
    expect(page.text()).toContain('Quitter');
    expect(page.app.setLoading).toHaveBeenLastCalledWith(false);
  });

  it.each([
    [503, 'n’a pas pu être envoyée'],
    [410, 'n’est plus valable'],
  ])('is neither given nor refused after a %s', async (refusal, reason) => {
    const page = await open({ login: 'A', refusal });
    await page.press('Oui');
    expect(page.text()).toContain(reason);
    expect(page.text()).toContain('Demande de connexion');
    expect(page.app.setLoading).toHaveBeenLastCalledWith(false);

    await page.press('Quitter');
    expect(page.app.navigate).toHaveBeenCalledWith(['/logout']);
  });

  // Only an open session picks the exit: a stored one, as in the second row, still leads to the
  // sign-in page.
  it.each<[Phone, unknown[]]>([
    [{ login: 'A' }, [['/logout']]],
    [{ stored: 'A' }, [['/connexion'], { logout: true }]],
  ])('without a question leads %j out', async (phone, target) => {
    const { app } = await open(phone, null);
    expect(app.navigate).toHaveBeenCalledWith(...target);
  });
});
