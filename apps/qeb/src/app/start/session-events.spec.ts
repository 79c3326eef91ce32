import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { type Device, DevicePlatform } from '@zuv/models';
import { BehaviorSubject, of, Subject } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { HAPTICS, PLATFORM, PUSH_MESSAGES, type PushMessage } from '../core/device';
import { IndividuDeviceUpdateRequest } from '../core/individu/devices.action';
import { PUSH_PROVIDER } from '../core/push/push.provider';
import { SsoConnexionReussie } from '../core/security/auth.action';
import { AuthState } from '../core/security/auth.state';
import { log } from '../core/utils/log';
import { DialogOpener } from '../shared/dialog/dialog-opener';
import { PushApproval } from './push-approval';
import { SessionEvents } from './session-events';

const device = { id: 'DV-1', uuid: 'U1', is2FAActive: false, isNotificationActive: false } as Device;

/** Somebody is signed in on a browser, unless `state` says otherwise. */
function session(state: object = {}, platform = DevicePlatform.WEB) {
  vi.spyOn(log, 'info').mockReturnValue();
  const token = new BehaviorSubject<string | null>('T');
  const dispatch = vi.fn((..._actions: unknown[]) => of(undefined));
  const app = {
    redirectUrl: null,
    pushRegistered: false,
    getCurrentDevice: () => of({ ...device, ...state }),
    navigate: vi.fn(),
    complete2FALogin: vi.fn(() => of(undefined)),
    clearNotification: vi.fn(),
    ...state,
  };
  const push = {
    notification$: new Subject<PushMessage | null>(),
    setupNativePushNotifications: vi.fn(),
    setupWebPushNotifications: vi.fn(),
  };
  const messages = { permission: async () => 'denied', askPermission: vi.fn() };
  const dialogs = { open: vi.fn(), closeAll: vi.fn() };
  const store = {
    dispatch,
    select: (selector: unknown) => (selector === AuthState.token ? token : of({ token: 'T' })),
    selectSnapshot: () => ({ pending: false, updated: false, ...state }),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Store, useValue: store },
      { provide: APP_PROVIDER, useValue: app },
      { provide: CONFIG_PROVIDER, useValue: { deviceInfo: { uuid: 'U1' } } },
      { provide: PUSH_PROVIDER, useValue: push },
      { provide: PUSH_MESSAGES, useValue: messages },
      { provide: HAPTICS, useValue: { notify: vi.fn() } },
      { provide: PLATFORM, useValue: platform },
      { provide: DialogOpener, useValue: dialogs },
    ],
  });
  return { app, dialogs, dispatch, messages, push, token };
}

describe('what the back end is told of a session', () => {
  const partner = (dispatch: ReturnType<typeof session>['dispatch']) =>
    dispatch.mock.calls
      .flat(2)
      .filter(action => action instanceof SsoConnexionReussie)
      .map(({ payload }) => payload.details.Partenaire);

  it.each([
    [{ isSsoZere: true, isSsoTirvane: true, isSso: true }, ['ZERE']],
    [{ isSsoTirvane: true, isSso: true }, ['TIRVANE']],
    [{ isSso: true }, ['K9RW']],
    [{}, []],
    [{ isSso: true, pending: true }, []],
    [{ isSso: true, updated: true }, []],
  ])('single sign-on %j: %j', (state, partners) => {
    const { dispatch } = session(state);
    TestBed.inject(SessionEvents).follow();
    expect(partner(dispatch)).toEqual(partners);
  });

  it('the version of the browser, when it has changed', async () => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 Chrome/141.0.1 Safari/537.36');
    const { dispatch } = session({ navigateurVersion: '140.0.0' });
    TestBed.inject(SessionEvents).follow();
    await vi.waitFor(() =>
      expect(dispatch).toHaveBeenCalledWith(
        new IndividuDeviceUpdateRequest({ id: 'DV-1', navigateurVersion: '141.0.1' }),
      ),
    );
  });
});

describe('push messages', () => {
  it.each([
    ['a browser', DevicePlatform.WEB, {}, 'web'],
    ['a phone that approves sign-ins', DevicePlatform.IOS, { is2FAActive: true }, 'native'],
    ['a phone without notifications', DevicePlatform.IOS, {}, 'none'],
    [
      'a phone that lost its permission',
      DevicePlatform.IOS,
      { is2FAActive: true, pushRegistered: true },
      'asked',
    ],
  ])('%s', async (_what, platform, state, expected) => {
    const { push, messages } = session(state, platform);
    TestBed.inject(PushApproval).follow();
    await Promise.resolve();
    const done = {
      web: push.setupWebPushNotifications,
      native: push.setupNativePushNotifications,
      asked: messages.askPermission,
    };
    const called = Object.entries(done).filter(([, mock]) => mock.mock.calls.length);
    expect(called.map(([name]) => name)).toEqual(expected === 'none' ? [] : [expected]);
  });

  const approval = (data: Record<string, string>) => ({ title: '', body: '', data });

  it('asks a signed-in saver to approve a sign-in, and forgets the message once it is answered', () => {
    const { app, dialogs, push, token } = session();
    TestBed.inject(PushApproval).follow();
    push.notification$.next(approval({ action: '2FA' }));
    expect(dialogs.open).not.toHaveBeenCalled();

    const close = vi.fn();
    dialogs.open.mockReturnValue({ close });
    push.notification$.next(approval({ action: '2FA', jti: 'J0' }));
    expect(close).not.toHaveBeenCalled();
    push.notification$.next(approval({ action: '2FA', jti: 'J1' }));
    expect(close, 'the older question').toHaveBeenCalledOnce();
    const [, , config, options] = dialogs.open.mock.lastCall!;
    expect([config.closable, options.disableClose]).toEqual([false, true]);
    config.tertiaryBtn.do();
    expect(app.complete2FALogin).toHaveBeenCalledWith('J1', false);
    expect(app.clearNotification).toHaveBeenCalledOnce();
    expect(dialogs.closeAll, 'what he was filling in stays').not.toHaveBeenCalled();

    push.notification$.next(null);
    token.next(null);
    expect(app.navigate).not.toHaveBeenCalled();
  });

  it('leads somebody who is signed out to the approval page, once', () => {
    const { app, dialogs, push, token } = session();
    token.next(null);
    TestBed.inject(PushApproval).follow();
    push.notification$.next(approval({ action: '2FA', jti: 'J1' }));
    expect(app.navigate.mock.calls).toEqual([[['/notification']]]);
    expect(dialogs.open).not.toHaveBeenCalled();
  });
});
