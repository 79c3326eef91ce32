/*
 * Dispatches the hand-off actions on a store with a local back end and reads the address that
 * reaches the mocked `open`. The tests compare the query that each site gets, the variant for an
 * adviser, and what happens when nobody is signed in.
 */
import { TestBed } from '@angular/core/testing';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { ConfigRequest } from '../config/config.action';
import { OUTSIDE_BROWSER } from '../device';
import {
  GetFerunToken,
  GetLinkedAccountTokenRequest,
  GetTempToken,
  GetTempTokenZorban,
} from './hand-off.action';

const SITES = {
  qebBaseUrl: 'https://portal.example/',
  ferunUrl: 'https://ferun.example/',
  jyxTirvaneHost: 'linked.example',
};

describe('the way to another site', () => {
  const backEnd = localBackEnd();
  const open = vi.fn((_address: string) => true);
  let saver: SaverStore;

  beforeEach(async () => {
    // After this `lastCall` is undefined until something opens, which the cases that expect no
    // address rely on.
    open.mockClear();
    TestBed.configureTestingModule({ providers: [{ provide: OUTSIDE_BROWSER, useValue: { open } }] });
    // The handlers take the site addresses from `ConfigState`, so these have to be served and
    // requested before the first hand-off.
    await backEnd.turn({ config: SITES });
    saver = await saverStore(backEnd);
    await saver.dispatch(new ConfigRequest());
  });

  // `reset` replaces the whole state, so the other slices are carried over and only the given
  // fields of `AuthState` change.
  const session = (change: object) => {
    const { AuthState: auth, ...others } = saver.store.snapshot();
    saver.store.reset({ ...others, AuthState: { ...auth, ...change } });
  };
  /** The address, and what stands behind the last "?". */
  const opened = () => {
    const [address = '', query] = open.mock.lastCall?.[0].split('?') ?? [];
    return [address, Object.fromEntries(new URLSearchParams(query))] as const;
  };

  it('carries a token that serves once, and the page that was wanted', async () => {
    await saver.dispatch(new GetTempToken('arbitrage/accueil'));
    const [address, { authToken, callbackUrl, ...others }] = opened();
    expect(address).toBe('https://portal.example/#sso');
    expect(atob(callbackUrl!)).toBe('arbitrage/accueil');
    expect(others).toEqual({ fromMobileApp: 'true', langue: 'fr-FR' });
    // The first use gives the login and the second is turned down with 401, so the order of these
    // two lines matters.
    expect(await backEnd.ask('GET', `/public/sso/${authToken}`)).toMatchObject({ login: '10000001' });
    await expect(backEnd.ask('GET', `/public/sso/${authToken}`)).rejects.toMatchObject({ status: 401 });
  });

  it('hands an adviser over with the saver whom he helps', async () => {
    const { authentication, token } = saver.store.selectSnapshot(({ AuthState: auth }) => auth);
    session({ authentication: { ...authentication, agentCloneur: true } });
    await saver.dispatch(new GetTempToken('x'));
    // `toEqual` also proves that the mobile flag and the language are left out for an adviser.
    expect(opened()[1]).toEqual({ authToken: token, loginClone: '10000001', callbackUrl: btoa('x') });
  });

  it('leads to our other sites and to partners', async () => {
    await saver.dispatch(new GetTempTokenZorban('https://zorban.example/'));
    expect(opened()).toEqual(['https://zorban.example/', { codeLangue: 'fr', token: expect.any(String) }]);
    await saver.dispatch(new GetFerunToken({ idFonds: 'F01' }));
    expect(opened()).toEqual(['https://ferun.example/', { DATA: expect.any(String) }]);
  });

  it.each([
    [new GetTempToken('aide'), 'https://portal.example/#aide'],
    [new GetTempTokenZorban('https://zorban.example/'), 'https://zorban.example/'],
    [new GetFerunToken({ idFonds: 'F01' }), undefined],
    [new GetLinkedAccountTokenRequest('lien-0001'), undefined],
  ])('needs no token while nobody is signed in: %j', async (action, address) => {
    session({ token: null });
    // The set-up has sent requests of its own; they are dropped so that only those of the action
    // count.
    saver.sent.length = 0;
    await saver.dispatch(action);
    expect(open.mock.lastCall?.[0]).toBe(address);
    expect(saver.sent).toEqual([]);
  });
});
