import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { Subject } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { APP_EVENTS } from '../core/device';
import { CheckSessionRequest, ENDED_BY_ITSELF } from '../core/security/auth.action';
import { SignOut } from '../core/security/sign-out';
import { DialogOpener } from '../shared/dialog/dialog-opener';
import { KeepAliveComponent } from './keep-alive.component';
import type { KeepAliveResult } from './keep-alive-modal.component';

describe('keep-alive', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function signedIn() {
    const navigate = vi.fn();
    const dispatch = vi.fn();
    const active$ = new Subject<boolean>();
    const ending = { endAt: vi.fn(), forget: vi.fn() };
    let closed = new Subject<KeepAliveResult | undefined>();
    const open = vi.fn((..._dialog: unknown[]) => {
      const answer = (closed = new Subject());
      return { closed: answer, close: (result?: KeepAliveResult) => answer.next(result) };
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: APP_PROVIDER, useValue: { navigate } },
        { provide: APP_EVENTS, useValue: { active$ } },
        { provide: GLOSSIM_PROVIDER, useValue: { _i18n: { loadNamespaces: vi.fn() } } },
        { provide: SignOut, useValue: ending },
        { provide: Store, useValue: { dispatch } },
        { provide: DialogOpener, useValue: { open } },
      ],
    });
    const page = TestBed.createComponent(KeepAliveComponent);
    const wait = (seconds: number) => vi.advanceTimersByTime(seconds * 1000);
    const touch = () => document.dispatchEvent(new Event('pointerdown'));
    const answer = (disconnect: boolean) => closed.next({ disconnect });
    const countdown = () => (open.mock.lastCall![2] as { countdown: () => object }).countdown();
    return { navigate, dispatch, active$, ending, open, page, wait, touch, answer, countdown };
  }

  it('asks after 479 seconds without activity, and signs out two minutes later', () => {
    const { open, navigate, wait, touch, countdown } = signedIn();
    wait(300);
    touch();
    wait(478);
    expect(open).not.toHaveBeenCalled();
    wait(1);
    expect(countdown()).toEqual({ min: 2, sec: 0 });
    wait(55);
    expect(countdown()).toEqual({ min: 1, sec: 5 });
    touch();
    wait(64);
    expect(navigate).not.toHaveBeenCalled();
    wait(10);
    expect(navigate.mock.calls).toEqual([[['/logout'], null, { info: ENDED_BY_ITSELF }]]);
  });

  it('measures anew when the saver stays, and leaves when he wants to', () => {
    const { open, navigate, dispatch, wait, answer } = signedIn();
    wait(500);
    answer(false);
    expect(dispatch).toHaveBeenCalledWith(new CheckSessionRequest());
    wait(478);
    expect(open).toHaveBeenCalledOnce();
    wait(1);
    answer(true);
    expect(navigate).toHaveBeenCalledWith(['/logout'], null, { info: undefined });
  });

  it('keeps the session of an active saver, with one request in four minutes', () => {
    const { dispatch, wait, touch } = signedIn();
    for (let minute = 0; minute < 9; minute++) {
      wait(60);
      touch();
    }
    expect(dispatch).toHaveBeenCalledTimes(2);
  });

  it('signs out at once after a long sleep, even if a touch comes first', () => {
    const { open, navigate, touch } = signedIn();
    vi.setSystemTime(Date.now() + 3_600_000);
    touch();
    expect(open).not.toHaveBeenCalled();
    expect(navigate).toHaveBeenCalledWith(['/logout'], null, { info: ENDED_BY_ITSELF });
  });

  it.each([
    [59, 0],
    [60, 1],
  ])('left for %s seconds on a phone: %s sign-outs', (seconds, times) => {
    const { active$, ending, navigate, wait } = signedIn();
    active$.next(false);
    expect(ending.endAt).toHaveBeenCalledWith(Date.now() + 60_000);
    vi.setSystemTime(Date.now() + seconds * 1000);
    active$.next(true);
    expect(ending.forget).toHaveBeenCalledOnce();
    wait(120);
    expect(navigate).toHaveBeenCalledTimes(times);
  });

  it('goes on when the clock is set back by an hour', () => {
    const { open, dispatch, wait, touch } = signedIn();
    wait(200);
    vi.setSystemTime(Date.now() - 3_600_000);
    wait(241);
    touch();
    expect(dispatch).toHaveBeenCalledExactlyOnceWith(new CheckSessionRequest());
    wait(479);
    expect(open).toHaveBeenCalledOnce();
  });

  it('knows that he is active in another window, and asks whether it is still him', () => {
    const { open, dispatch, wait } = signedIn();
    wait(300);
    localStorage.setItem('zuv.activeAt', String(Date.now()));
    wait(478);
    expect(open).not.toHaveBeenCalled();
    expect(dispatch).toHaveBeenCalledExactlyOnceWith(new CheckSessionRequest());
    wait(1);
    expect(open).toHaveBeenCalledOnce();
  });

  it('ends with the session', () => {
    const { page, open, dispatch, navigate, wait } = signedIn();
    wait(480);
    page.destroy();
    wait(1000);
    expect([open, dispatch, navigate].map(mock => mock.mock.calls.length)).toEqual([1, 0, 0]);
  });
});
