/*
 * Signs savers in with the whole application module and a local back end, and checks what
 * `SignInRoad.enter` makes of it: whether the saver stays in, which page opens, which token the
 * store holds and what the device remembers. The helper `enter` builds the module, sets the wanted
 * page and then signs in. `remembered` reads from the same injector, so it has to come after
 * `enter`.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Store } from '@ngxs/store';
import { type Authentication, DevicePlatform, PATHS } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { AppModule } from '../../app.module';
import { AppSetRedirectUrl } from '../app/app.action';
import { SnackBarLoader } from '../app/snack-bar.loader';
import { PLATFORM, PREFERENCES } from '../device';
import { log } from '../utils/log';
import { AuthState } from './auth.state';
import { SignInRoad } from './sign-in-road';

describe('the road behind every sign-in', () => {
  const backEnd = localBackEnd();

  /** An adviser signs in for `loginClone`, or the saver himself. */
  async function enter(login: string, { byAdviser = false, platform = DevicePlatform.WEB } = {}) {
    // Keeps what an earlier case left in the browser's storage out of this sign-in.
    sessionStorage.clear();
    localStorage.clear();
    vi.spyOn(log, 'warn').mockReturnValue();
    TestBed.configureTestingModule({
      imports: [AppModule],
      providers: [
        { provide: PLATFORM, useValue: platform },
        { provide: SnackBarLoader, useValue: { show: () => undefined } },
      ],
    });
    const store = TestBed.inject(Store);
    store.dispatch(new AppSetRedirectUrl('/versement?x=1'));
    // No page is really opened; the cases read the wanted address from this call.
    const open = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    const credential = { site: 'k9rw', username: 'A1234', password: '123456', uuid: 'U', platform: 'web' };
    // An adviser's sign-in answers with the authentication itself. The saver signs in first, and
    // the session request then supplies what `enter` needs.
    const auth = byAdviser
      ? await backEnd.ask('POST', `${PATHS.login}?loginClone=${login}&mode=friendly`, credential)
      : (await backEnd.signIn(login), await backEnd.ask('GET', PATHS.session));
    const isIn = await firstValueFrom(TestBed.inject(SignInRoad).enter(auth as Authentication));
    return { isIn, open, token: store.selectSnapshot(AuthState.token) };
  }
  const remembered = () => TestBed.inject(PREFERENCES).get('login');

  it.each([
    ['leads to the page that was wanted', []],
    ['goes on without the devices', [{ path: PATHS.devices, status: 503 }]],
    [
      'goes on without the saver’s record, which the pages ask for again',
      [{ path: PATHS.individu, status: 503 }],
    ],
  ])('%s', async (_what, failures) => {
    await backEnd.turn({ failures });
    const { isIn, open, token } = await enter('10000001');
    expect([isIn, !!token]).toEqual([true, true]);
    expect(open).toHaveBeenCalledExactlyOnceWith('/versement?x=1', undefined);
    // The platform is WEB here, and only a phone stores the identifier.
    expect(await remembered()).toBeNull();
  });

  it('ends where the saver has died, at the back end too', async () => {
    // This saver's record carries the opposition 'Decede', so the road ends in a Logout and
    // answers false before any redirect.
    const { isIn, open, token } = await enter('10000006', { byAdviser: true });
    expect([isIn, token]).toEqual([false, null]);
    expect(open).not.toHaveBeenCalled();
    expect(await backEnd.ask('GET', PATHS.session)).toMatchObject({ isAuthenticated: false });
  });

  it.each([
    [false, '10000001'],
    [true, null],
  ])('lets a phone remember the saver; an adviser at work: %s', async (byAdviser, login) => {
    await enter('10000001', { byAdviser, platform: DevicePlatform.ANDROID });
    expect(await remembered()).toBe(login);
  });
});
