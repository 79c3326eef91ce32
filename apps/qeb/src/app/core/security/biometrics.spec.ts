/*
 * Checks the life of the token for face or fingerprint: it is stored while the saver is signed in,
 * outlives his sign-out, signs him in again and goes when the back end refuses it. The orders run
 * against a local back end whose requests are recorded in `sent`, and the dispatched actions in
 * `done`.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom, Subject } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { AppShowSnackBar } from '../app/app.action';
import { AppState } from '../app/app.state';
import { ConfigRequest } from '../config/config.action';
import { IDENTITY_VAULT, PageVault } from '../device';
import { VaultService } from '../vault/vault.service';
import { Logout } from './auth.action';
import { AuthState } from './auth.state';
import { AuthenticateWithBioTokenRequest, GetBioTokenRequest } from './biometric.action';
import { SecurityService } from './security.service';

describe('a sign-in by face or fingerprint', () => {
  const backEnd = localBackEnd();
  const locked$ = new Subject<void>();
  let saver: SaverStore;

  beforeEach(async () => {
    // Replaces the vault's own `locked$`, so that a test can lock it by hand.
    const vault = Object.assign(new PageVault(), { locked$ });
    TestBed.configureTestingModule({ providers: [{ provide: IDENTITY_VAULT, useValue: vault }] });
    saver = await saverStore(backEnd);
    await saver.dispatch(new ConfigRequest());
    // The order counts: the token is fetched for the signed-in saver, and the sign-out after it
    // leaves each test with a filled vault and nobody signed in.
    await saver.dispatch(new GetBioTokenRequest());
    await saver.dispatch(new Logout());
    // Empties both arrays in place, so that the tests count only what they cause themselves.
    saver.sent.length = saver.done.length = 0;
  });

  const stored = () => TestBed.inject(VaultService).restoreSession();
  const isSignedIn = () => !!saver.store.selectSnapshot(AuthState.token);
  const asked = () => saver.sent.filter(request => request.includes('/bio/')).length;

  it('outlives the sign-out, and asks for nothing while somebody is signed in', async () => {
    expect(saver.store.selectSnapshot(AppState.hasStoredSession)).toBe(true);
    const { username, token } = (await stored())!;
    expect([username, isSignedIn()]).toEqual(['10000001', false]);
    await saver.dispatch(new AuthenticateWithBioTokenRequest(token));
    expect(isSignedIn()).toBe(true);

    // Somebody is signed in by now, so this token is never sent: the count stays at 1.
    await saver.dispatch(new AuthenticateWithBioTokenRequest('another'));
    expect(asked()).toBe(1);
  });

  it('is over with a token that is refused', async () => {
    await saver.dispatch(new AuthenticateWithBioTokenRequest('stolen'));
    expect(isSignedIn()).toBe(false);
    expect(await stored()).toBeNull();
    expect(saver.store.selectSnapshot(AppState.hasStoredSession)).toBe(false);
    // Two notices appear, first that the token is deleted, then that it must be renewed. The last
    // one is what the saver is left with.
    const notices = saver.done.filter(action => action instanceof AppShowSnackBar);
    expect(notices.at(-1)?.payload?.message).toBe('default#ui.token.none.renew');
    expect(TestBed.inject(Router).url).toBe('/logout');
  });

  it('gives one session for one token and one unlock', async () => {
    const { token } = (await stored())!;
    const open = (secret = token, uuid = localStorage.getItem('zuv.uuid')!) =>
      firstValueFrom(TestBed.inject(SecurityService).authenticateWithBioToken(secret, uuid));
    const first = await open();
    expect(await open()).toBe(first);
    expect(asked()).toBe(1);

    // The kept session belongs to its token and its device together. Changing either one must lead
    // to a refusal, not to that session.
    await expect(open('stolen')).rejects.toMatchObject({ status: 401 });
    await expect(open(token, 'another phone')).rejects.toMatchObject({ status: 401 });
    const second = await open();
    // Locking drops the kept session, so the same token now gets a new one.
    locked$.next();
    expect((await open()).token).not.toBe(second.token);
  });
});
