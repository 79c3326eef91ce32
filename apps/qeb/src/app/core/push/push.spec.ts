import { TestBed } from '@angular/core/testing';
import { DevicePlatform } from '@zuv/models';
import { Subject } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { signIn } from '../../../testing/sign-in';
import { ConfigRequest } from '../config/config.action';
import { PLATFORM, PUSH_MESSAGES, type PushMessage } from '../device';
import { IndividuDevicesRequest } from '../individu/devices.action';
import { IndividuDevicesState } from '../individu/individu-devices.state';
import { PushPoll2faCancel, PushPoll2faRequest, PushPoll2faSuccess } from './poll.action';
import { OnboardingState } from '../onboarding/onboarding.state';
import { PushDeleteTokenRequest, PushInitRequest } from './push.action';
import { PUSH_DIALOGS } from './push-dialogs';
import { PUSH_PROVIDER } from './push.provider';
import { PushState } from './push.state';

const INES = '10000005';

describe('push messages', () => {
  const backEnd = localBackEnd();
  const messages = {
    permission: vi.fn(async () => 'granted'),
    askPermission: vi.fn(async () => 'granted'),
    token: vi.fn(async () => 'fcm'),
    deleteToken: vi.fn(async () => true),
  };
  let received$: Subject<PushMessage>;
  let tapped$: Subject<PushMessage>;
  const dialogs = { explain: vi.fn(async () => undefined), regret: vi.fn(async () => undefined) };
  let saver: SaverStore;

  const device = () =>
    saver.store.selectSnapshot(IndividuDevicesState.devices).find(({ uuid }) => uuid === 'tel-0001')!;
  const push = (selector: (state: never) => unknown) => saver.store.selectSnapshot(selector);
  const isBypassed = () => !!saver.store.selectSnapshot(OnboardingState.marks).bypassedPush;

  beforeEach(async () => {
    vi.clearAllMocks();
    [received$, tapped$] = [new Subject(), new Subject()];
    localStorage.setItem('zuv.uuid', 'tel-0001');
    TestBed.configureTestingModule({
      providers: [
        { provide: PLATFORM, useValue: DevicePlatform.ANDROID },
        { provide: PUSH_MESSAGES, useValue: { ...messages, received$, tapped$ } },
        { provide: PUSH_DIALOGS, useValue: async () => dialogs },
      ],
    });
    saver = await saverStore(backEnd);
    await saver.dispatch(new ConfigRequest());
    await saver.dispatch(new IndividuDevicesRequest());
  });
  afterEach(() => localStorage.removeItem('zuv.uuid'));

  it('reach the phone once it is registered, and no more once its token is gone', async () => {
    await saver.dispatch(new PushInitRequest());
    expect([push(PushState.fcmToken), device().hasFcmToken]).toEqual(['fcm', true]);
    expect(push(IndividuDevicesState.pushRegistered)).toBe(true);

    messages.deleteToken.mockResolvedValueOnce(false);
    await saver.dispatch(new PushDeleteTokenRequest('I-0001'));
    expect(device().hasFcmToken).toBe(true);
    await saver.dispatch(new PushDeleteTokenRequest('I-0001'));
    expect([push(PushState.fcmToken), device().hasFcmToken]).toEqual([null, false]);
  });

  it('are explained before the phone asks; then it is registered', async () => {
    messages.permission.mockResolvedValueOnce('prompt');
    await saver.dispatch(new PushInitRequest());
    expect(dialogs.explain).toHaveBeenCalledBefore(messages.askPermission);
    expect(device().hasFcmToken).toBe(true);
  });

  it('that the saver refuses leave his phone without approvals', async () => {
    messages.permission.mockResolvedValueOnce('prompt');
    messages.askPermission.mockResolvedValueOnce('denied');
    await saver.dispatch(new PushInitRequest());
    await vi.waitFor(() => expect(isBypassed()).toBe(true));
    expect(dialogs.regret).toHaveBeenCalledOnce();
    await vi.waitFor(() => expect(device().isNotificationActive).toBe(false));
  });

  it('are for the saver himself, not for an adviser who helps him', async () => {
    const { AuthState, ...others } = saver.store.snapshot();
    saver.store.reset({ ...others, AuthState: { ...AuthState, authentication: { agentCloneur: true } } });
    const provider = TestBed.inject(PUSH_PROVIDER);
    await provider.setupNativePushNotifications('tel-0001', device().id);
    await provider.setupWebPushNotifications('tel-0001', device().id);
    expect(messages.token).not.toHaveBeenCalled();
  });

  it('reach a browser too, where it is asked once and a refusal changes nothing', async () => {
    const ask = () => TestBed.inject(PUSH_PROVIDER).setupWebPushNotifications('tel-0001', device().id);
    messages.token.mockRejectedValueOnce(new Error('denied'));
    await ask();
    expect([device().hasFcmToken, isBypassed()]).toEqual([false, false]);
    await ask();
    await ask();
    expect(messages.token).toHaveBeenCalledTimes(2);
    expect(device().hasFcmToken).toBe(true);
  });

  it('ask about a sign-in elsewhere, and about nothing else', async () => {
    TestBed.inject(PUSH_PROVIDER);
    await vi.waitFor(() => expect(tapped$.observed).toBe(true));
    const data = { action: '2FA', jti: 'J', header: 'Titre', message: 'Texte' };
    tapped$.next({ title: 'a', body: 'b', data: { ...data, action: 'NEWS' } });
    expect(push(PushState.notification)).toBeNull();
    tapped$.next({ title: 'a', body: 'b', data });
    expect(push(PushState.notification)).toEqual({ title: 'Titre', body: 'Texte', data });
    received$.next({ title: 'a', body: 'b', data });
    expect(push(PushState.notification)).toEqual({ title: 'a', body: 'b', data });
  });

  describe('about a sign-in that waits', () => {
    let jti: string;
    beforeEach(async () => {
      ({ jti } = (await signIn(backEnd.ask, INES, 'tel-0001')) as { jti: string });
      vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    });
    afterEach(() => vi.useRealTimers());
    const answer = (valid: boolean) => backEnd.ask('POST', `/local/push/${jti}`, { valid });
    const polls = () => saver.sent.filter(request => request.includes(jti)).length;
    const soon = (check: () => void) =>
      vi.waitFor(() => {
        vi.advanceTimersByTime(3000);
        check();
      });
    const sessions = () => saver.done.filter(action => action instanceof PushPoll2faSuccess);

    it('bring its session once it is approved, also after a moment without network', async () => {
      await backEnd.turn({ failures: [{ path: '/public/push/*', status: 503, times: 1 }] });
      saver.store.dispatch(new PushPoll2faRequest(jti));
      await soon(() => expect(polls()).toBeGreaterThan(2));
      await answer(true);
      await soon(() => expect(sessions()[0]?.auth).toMatchObject({ login: INES, isPwdSecure: true }));
    });

    it('say that it was refused', async () => {
      await answer(false);
      saver.store.dispatch(new PushPoll2faRequest(jti));
      await soon(() => expect(saver.errorOf('Push2faError')?.status).toBe(403));
    });

    it('ask no more once nobody waits', async () => {
      const ended = saver.dispatch(new PushPoll2faRequest(jti));
      await soon(() => expect(polls()).toBe(1));
      saver.store.dispatch(new PushPoll2faCancel());
      await ended;
      vi.advanceTimersByTime(6000);
      expect(polls()).toBe(1);
    });
  });
});
