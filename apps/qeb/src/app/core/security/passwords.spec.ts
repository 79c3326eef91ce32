/*
 * Runs password changes against a local back end that can be told to fail, and checks how the
 * store reports the end. A case first sets the status for one path, then dispatches the request
 * and afterwards reads the finished actions or the recorded error. The failure has to be set
 * before the dispatch, which sends the request.
 */
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { AuthChangePassword, ChangerMotDePasseTokenRequest } from './password.action';
import { AuthChangePasswordError, AuthChangePasswordSecurityError } from './password-outcome.action';
import type { PasswordChange } from './security.model';

describe('a new password', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  beforeEach(async () => (saver = await saverStore(backEnd)));

  it.each([
    [406, new AuthChangePasswordSecurityError()],
    [409, new AuthChangePasswordSecurityError()],
    [417, new AuthChangePasswordSecurityError()],
    [403, new AuthChangePasswordError()],
    [503, new AuthChangePasswordError()],
  ])('that ends in a %s', async (status, outcome) => {
    await backEnd.turn({ failures: [{ path: '/api/individu/changerMotDePasse/virtualKeyboard', status }] });
    await saver.dispatch(new AuthChangePassword({} as PasswordChange));
    expect(saver.done).toContainEqual(outcome);
  });

  it.each([
    [406, undefined],
    [410, 410],
  ])('by an e-mailed link that ends in a %s: recorded %s', async (status, recorded) => {
    await backEnd.turn({ failures: [{ path: '/public/changerMotDePasse', status }] });
    await saver.dispatch(new ChangerMotDePasseTokenRequest({ token: 'T', newPassword: '1' }));
    // One outcome excludes the other: 406 gives the security outcome and no record, 410 a record
    // with that status and no security outcome.
    expect(saver.errorOf('ResetPasswordError')?.status).toBe(recorded);
    expect(saver.done.some(action => action instanceof AuthChangePasswordSecurityError)).toBe(!recorded);
  });
});
