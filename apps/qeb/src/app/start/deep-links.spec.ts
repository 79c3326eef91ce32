/*
 * Tests how `DeepLinks` treats the addresses that the phone hands over: which it opens, where they
 * lead, and how often a password token is exchanged. Each test builds the service on fakes, then
 * plays the phone through `open` and the start of the application through `openFrom`. Addresses
 * wait until `openFrom` is called, so a test that leaves it out would see nothing happen. The
 * browser's storage is real and outlasts the injector, which the test of a restart relies on.
 */
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { EMPTY, NEVER, of, Subject } from 'rxjs';
import { environment } from '../../environments/environment';
import { APP_PROVIDER } from '../core/app/app.provider';
import { APP_EVENTS } from '../core/device';
import { ChangerMotDePasseTokenSuccess } from '../core/security/password-outcome.action';
import { DialogOpener } from '../shared/dialog/dialog-opener';
import { DeepLinks } from './deep-links';

/**
 * Stands for one run of the application: calling it again after a reset of the test bed gives a
 * new service with no memory but the storage. `launchUrl` is what the phone names as the address
 * that started it.
 */
function application(launchUrl?: string) {
  const urlOpened$ = new Subject<string>();
  const actions = new Subject<object>();
  const app = {
    setRedirectUrl: vi.fn(),
    navigate: vi.fn(),
    navigateExternal: vi.fn(),
    setLoading: vi.fn(() => EMPTY),
    getReinitPwdToken: vi.fn(() => of('https://site.example/#/connexion/password-reset/abc')),
  };
  const dialogs = { open: vi.fn() };
  const loadNamespaces = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: APP_PROVIDER, useValue: app },
      { provide: Actions, useValue: actions },
      { provide: APP_EVENTS, useValue: { urlOpened$, launchUrl: async () => launchUrl } },
      { provide: DialogOpener, useValue: dialogs },
      { provide: GLOSSIM_PROVIDER, useValue: { _i18n: { loadNamespaces } } },
    ],
  });
  const links = TestBed.inject(DeepLinks);
  // Subscribes before the test gets `open`: a plain Subject keeps nothing for those who come
  // later.
  links.listen();
  return {
    app,
    dialogs,
    links,
    loadNamespaces,
    open: (address: string) => urlOpened$.next(address),
    // Has the shape that NGXS gives its action stream, as `ofActionSuccessful` looks at both the
    // action and its status.
    changed: () => actions.next({ action: new ChangerMotDePasseTokenSuccess(), status: 'SUCCESSFUL' }),
  };
}

describe('deep links', () => {
  const domains = environment.linkDomains;
  // The environment is one object shared by all who import it, so it is changed in place and put
  // back afterwards.
  beforeAll(() => Object.assign(environment, { linkDomains: ['epargne.example'] }));
  afterAll(() => Object.assign(environment, { linkDomains: domains }));

  it.each([
    ['xiq://#/versement?x=1&nom=%C3%A9', '/versement', { x: '1', nom: 'é' }],
    ['https://www.epargne.example/app/#/journal', '/journal', undefined],
  ])('%s leads to its page, also after a sign-in', (address, path, queryParams) => {
    const { app, links, open } = application();
    links.openFrom(undefined);
    open(address);
    // The redirect target stays as it was written, `/versement?x=1&nom=%C3%A9`, while the
    // navigation gets the decoded parameters.
    expect(app.setRedirectUrl).toHaveBeenCalledWith(address.split('#')[1]);
    expect(app.navigate).toHaveBeenCalledWith([path], queryParams);
  });

  // In turn: our domain only in the query, a host that merely ends in our domain's letters, our
  // own domain with a broken escape, and text that is no address. The third passes the check of
  // the domain, so it shows that the path is parsed before it is kept as the target of a sign-in.
  it.each([
    'https://other.example/?r=epargne.example/#/versement',
    'https://notepargne.example/#/versement',
    'https://epargne.example/#/versement?x=%E0%A4%A',
    'no address',
  ])('%s does nothing', address => {
    const { app, links, open } = application();
    links.openFrom(undefined);
    open(address);
    expect(app.setRedirectUrl).not.toHaveBeenCalled();
    expect(app.navigate).not.toHaveBeenCalled();
    expect(app.navigateExternal).not.toHaveBeenCalled();
  });

  it('opens another page of ours outside the application', () => {
    const { app, links, open } = application();
    links.openFrom(undefined);
    open('https://epargne.example/guide.pdf');
    expect(app.navigateExternal).toHaveBeenCalledWith('https://epargne.example/guide.pdf');
  });

  it('exchanges the token of a password link once, though the phone tells the address twice', async () => {
    const address = 'https://epargne.example/public/shorty/T1?from=mail';
    const { app, links, open } = application(address);
    open(address);
    // Still held back, as the first screen isn't there yet.
    expect(app.getReinitPwdToken).not.toHaveBeenCalled();

    // Lets the held event through first, which makes the address the last one opened; the launch
    // address is then equal to it and isn't opened a second time.
    links.openFrom(await links.checkAppLaunchUrl());
    expect(app.getReinitPwdToken.mock.calls).toEqual([['T1']]);
    expect(app.setLoading.mock.calls).toEqual([[true], [false]]);
    expect(app.navigate).toHaveBeenCalledWith(['/connexion/password-reset/abc'], undefined);
  });

  it('leaves a password link alone that has served, when the phone starts the application with it again', () => {
    // Only the clock is faked, since the service compares `Date.now()` with the end of its start
    // period; timers and promises run as usual.
    vi.useFakeTimers({ toFake: ['Date'] });
    const address = 'https://epargne.example/public/shorty/T1';
    const { app, links, open, changed } = application();
    links.openFrom(undefined);
    open(address);
    changed();

    TestBed.resetTestingModule();
    // A new run starts with an empty session, but localStorage stays: it holds the link that
    // `changed` has marked as used.
    sessionStorage.clear();
    const restarted = application();
    restarted.open(address);
    restarted.links.openFrom(address);
    expect([app, restarted.app].map(each => each.getReinitPwdToken.mock.calls.length)).toEqual([1, 0]);
    // Far past the 5000 ms in which a repeated address counts as the phone's own doing, so the
    // same link is now taken for a tap and is exchanged.
    vi.advanceTimersByTime(60_000);
    restarted.open(address); // she taps it
    expect(restarted.app.getReinitPwdToken).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });

  it('lets the saver try another password link after one that got no answer', () => {
    const { app, links, open } = application();
    // The first request stays open for good. The second token must replace it and not queue behind
    // it, or the navigation would never come.
    app.getReinitPwdToken.mockReturnValueOnce(NEVER);
    links.openFrom(undefined);
    open('xiq://public/shorty/lost');
    open('xiq://public/shorty/T2');
    expect(app.navigate).toHaveBeenCalledOnce();
  });

  it.each(['https://epargne.example/public/shorty/', 'https://epargne.example/public/shorty'])(
    '%s has no token: a notice leads to the sign-in',
    async address => {
      const { app, dialogs, links, loadNamespaces, open } = application();
      links.openFrom(undefined);
      open(address);
      // The notice opens only after its texts have been awaited, hence not yet when `open`
      // returns.
      await vi.waitFor(() => expect(dialogs.open).toHaveBeenCalledOnce());
      expect(loadNamespaces).toHaveBeenCalledBefore(dialogs.open);
      const [, , config] = dialogs.open.mock.lastCall!;
      expect(config).toMatchObject({ title: 'ui.label.mot_de_passe', closable: false });
      config.primaryBtn.do();
      expect(app.navigate).toHaveBeenCalledWith(['/connexion']);
      expect(app.getReinitPwdToken).not.toHaveBeenCalled();
    },
  );
});
