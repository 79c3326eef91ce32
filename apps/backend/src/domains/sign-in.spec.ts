/*
 * Drives the back end over its HTTP routes through a simulated browser and checks the ways to sign
 * in, the approval by telephone and the second factor. Each test starts from a new visitor;
 * visitor(browser.app) adds another one on the same back end with a cookie of its own, for cases
 * with two devices or two savers. The login chooses the case, since each seeded saver is answered
 * in his own way. Tests about expiry replace the clock, which is put back after each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type Visitor, visitor } from '../../testing/visit';

let browser: Visitor;
beforeEach(async () => {
  browser = await visitor();
});
// Runs even where the clock was left alone, so no test passes a stopped date on to the next.
afterEach(() => vi.useRealTimers());

const PASSWORD = '123456';

describe('signing in', () => {
  // The bodies are matched in part only: fields not named here may be present.
  it.each([
    ['10000001', 200, { login: '10000001', agentCloneur: false }],
    ['10000002', 428, { message: 'Un code vous a été envoyé au 06••••••02.' }],
    ['10000003', 429, { numeroOperation: 1, numeroTelephone: '06••••••03' }],
    ['10000004', 429, { numeroOperation: 2 }],
    ['10000005', 200, { devices: ['Téléphone d’Inès'] }],
    ['10000006', 406, {}],
    ['10000007', 403, {}],
    ['99999999', 403, {}],
  ])('answers %s with %i', async (login, status, body) => {
    expect(await browser.signIn(login, PASSWORD)).toMatchObject({ status, body });
    // A status of 200 isn't enough: 10000005 gets it with a list of devices, yet has no session
    // until the telephone approves.
    expect(await browser.isSignedIn()).toBe(login === '10000001');
  });

  it.each([
    ['web', 'http', { sameSite: 'Strict' }],
    ['web', 'https', { sameSite: 'Strict', secure: true }],
    ['ios', 'https', { sameSite: 'None', secure: true }],
  ])('keeps the session from scripts, and from other sites: %s, %s', async (platform, protocol, cookie) => {
    // The platform is told here, before the sign-in, and remembered for the device; the
    // k9rw_device cookie below links the two requests.
    await browser.get(`/public/config?uuid=hers&platform=${platform}`);
    const headers = { cookie: 'k9rw_device=hers', 'x-forwarded-proto': protocol };
    await browser.get('/public/sso/sso-10000001', headers);
    // An exact match, so a secure flag on the plain http row would fail the test.
    expect(browser.lastCookie).toEqual({
      name: 'k9rw_session',
      value: browser.cookie,
      path: '/',
      httpOnly: true,
      ...cookie,
    });
  });

  it('asks for a new password where it must be changed, after a reload too', async () => {
    expect((await browser.signIn('10000008', PASSWORD)).headers['x-secure-pwd']).toBe('MUST_SECURE');
    // The second request carries only the session cookie, which shows that the duty to change the
    // password hangs on the session and not on one answer.
    expect((await browser.get('/api/session')).headers['x-secure-pwd']).toBe('MUST_SECURE');
  });

  it.each(['10000001', '99999999'])('closes %s after three wrong passwords, known or not', async login => {
    // The unknown login counts 1, 2, 3 just like the known one, so the counter doesn't tell which
    // logins exist.
    for (const count of [1, 2, 3]) {
      expect((await browser.signIn(login, '000001')).status).toBe(403);
      expect((await browser.get(`/public/login/echecs?login=${login}`)).body).toBe(count);
    }
    // Even the right password is refused once the three failures are reached.
    expect((await browser.signIn(login, PASSWORD)).status).toBe(403);
  });

  it('does not count a keypad that it never drew', async () => {
    // The password is right but the keypad id isn't known, so there are no digits to judge and the
    // count stays at 0.
    await browser.signIn('10000001', PASSWORD, { idKeyboard: 'unknown' });
    expect((await browser.get('/public/login/echecs?login=10000001')).body).toBe(0);
  });

  it.each(['10000002', '10000003'])('takes the right code of %s, and no fourth one', async login => {
    // Each try begins with the password alone, which has a code sent, and then repeats it with the
    // code. For 10000002 idEvt is undefined, because the 428 answer names no event.
    const tryCode = async (code: string) => {
      const { body } = await browser.signIn(login, PASSWORD);
      return (await browser.signIn(login, PASSWORD, { code, idEvt: body.idEvenement })).status;
    };
    // A wrong code is final for 10000002, while 10000003 is asked again at once and so sees 429.
    expect(await tryCode('000000')).toBe(login === '10000002' ? 403 : 429);
    expect(await tryCode('111111')).toBe(200);
    await tryCode('000000');
    await tryCode('000000');
    // By now the sign-in is closed, so 10000003 gets 403 as well instead of a new code; the right
    // code on the next line no longer helps.
    expect(await tryCode('000000')).toBe(403);
    expect(await tryCode('111111')).toBe(403);
  });

  it.each(['10000002', '10000003'])('takes the code of %s that comes late, for 10 minutes', async login => {
    // Only Date is replaced: with the timers stopped too, the requests themselves could hang.
    vi.useFakeTimers({ toFake: ['Date'] });
    const { settings } = browser.run;
    const ask = async (next: string): Promise<string> => {
      // Sets what the next message will contain, so that the codes sent one after another can be
      // told apart.
      settings.code = next;
      return (await browser.signIn(login, PASSWORD)).body.idEvenement;
    };
    await ask('100001');
    await ask('100002');
    const idEvt = await ask('100003');
    const give = async (code: string) => (await browser.signIn(login, PASSWORD, { code, idEvt })).status;
    // The first code passes although idEvt belongs to the third: any code sent for the sign-in
    // counts.
    expect(await give('100001')).toBe(200);
    expect(await give('100001')).not.toBe(200);
    // One success spends the other codes too, not just the one that was typed.
    expect(await give('100002')).not.toBe(200);
    await ask('100004');
    // Exactly ten minutes are already too many; the limit itself is excluded.
    vi.advanceTimersByTime(10 * 60_000);
    expect(await give('100004')).not.toBe(200);
  });

  it('confirms by password on a second keypad', async () => {
    await browser.signIn('10000004', PASSWORD);
    // The second keypad's id travels as idEvt and its digits as the code, which is how
    // passSecondStep reads them for this saver.
    const { idKeyboard, password } = await browser.type(PASSWORD);
    const again = await browser.signIn('10000004', PASSWORD, { code: password, idEvt: idKeyboard });
    expect(again.status).toBe(200);
  });

  it('takes a typed password from advisers alone: a saver would get round his second factor', async () => {
    const asks = (username: string, loginClone: string) =>
      browser.post(`/public/login?loginClone=${loginClone}&mode=friendly`, { username, password: PASSWORD });
    // The saver's own right password is refused here, whomever he names in loginClone.
    expect((await asks('10000003', '10000003')).status).toBe(403);
    // The adviser's identity is right but the saver doesn't exist: the same 403.
    expect((await asks('A1234', '99999999')).status).toBe(403);
    // 10000006 gets 406 when he signs in himself, yet an adviser may open his account.
    const adviser = await asks('A1234', '10000006');
    expect(adviser.body).toMatchObject({ login: '10000006', agentCloneur: true });
    // Without this permission the routes that withdraw a request or change its proofs turn the
    // adviser away.
    expect(adviser.body.permissions).not.toContain('individuOperation.valider');
    // Nothing that he takes along signs in as the saver.
    expect((await browser.post('/api/individu/bio/token', { uuid: 'his' })).status).toBe(403);
    const { generatedToken } = (await browser.get('/api/sso/tempToken')).body;
    // The ticket keeps the adviser flag, so redeeming it doesn't shed the limits above.
    expect((await browser.get(`/public/sso/${generatedToken}`)).body.agentCloneur).toBe(true);
  });

  it('wants a captcha solution that never served', async () => {
    // Turned on for this run alone; the other tests sign in without a captcha.
    browser.run.turn({ config: { recaptchaEnabled: true } });
    const status = async (captcha?: string) =>
      (await browser.signIn('10000001', PASSWORD, { captcha })).status;
    expect(await status()).toBe(400);
    expect(await status('local-1')).toBe(200);
    // The same solution, right a moment ago, is now spent.
    expect(await status('local-1')).toBe(400);
  });

  it('never keeps a session that was there before', async () => {
    await browser.signIn('10000001', PASSWORD);
    // A valid session from before the second sign-in. It has to get a new value and the old one
    // has to die, or whoever knew the first cookie would share the second session.
    const planted = browser.cookie;
    await browser.signIn('10000008', PASSWORD);
    expect(browser.cookie).not.toBe(planted);
    browser.cookie = planted;
    expect(await browser.isSignedIn()).toBe(false);
  });

  it.each([
    ['111111', 406],
    ['12345', 406],
    [PASSWORD, 409],
    ['170584', 417],
    ['284617', 204],
  ])('answers the new password %s with %i', async (password, status) => {
    // A second session of the same saver, to see whether the change reaches his other devices.
    const elsewhere = await visitor(browser.app);
    await elsewhere.signIn('10000008', PASSWORD);
    await browser.signIn('10000008', PASSWORD);
    // Both keypads are drawn once and kept, so the two calls below send exactly the same body.
    const old = await browser.type(PASSWORD);
    const next = await browser.type(password);
    const change = async () =>
      (
        await browser.post('/api/individu/changerMotDePasse/virtualKeyboard', {
          idKeyboardOld: old.idKeyboard,
          oldPassword: old.password,
          idKeyboardNew: next.idKeyboard,
          newPassword: next.password,
          dtNaissance: '2000-01-01',
        })
      ).status;
    // Telephones send a request twice.
    expect([await change(), await change()]).toEqual([status, status]);
    expect(await browser.isSignedIn()).toBe(true);
    // A refused password leaves the other session alone; only the 204 row ends it.
    expect(await elsewhere.isSignedIn()).toBe(status !== 204);
  });

  it('gives hand-off tokens once, and to nobody else', async () => {
    await browser.signIn('10000001', PASSWORD);
    const { generatedToken } = (await browser.get('/api/sso/tempToken')).body;
    // Refused for its loginClone, but not used up: the next line still redeems the same token.
    expect((await browser.get(`/public/sso/${generatedToken}?loginClone=10000002`)).status).toBe(401);
    const { token } = (await browser.get(`/public/sso-redirect-new/${generatedToken}`)).body;
    // The exchange has spent the first token, and only its successor signs in.
    expect((await browser.get(`/public/sso/${generatedToken}`)).status).toBe(401);
    expect((await browser.get(`/public/sso/${token}`)).body).toMatchObject({
      login: '10000001',
      isSso: true,
    });
  });

  it('signs in with the token of one device, until that is withdrawn', async () => {
    await browser.signIn('10000001', PASSWORD, { uuid: 'tel-0001' });
    const { token } = (await browser.post('/api/individu/bio/token', { uuid: 'tel-0001' })).body;
    const status = async (uuid: string) =>
      (await browser.post('/public/bio/authenticate', { token, uuid })).status;
    // The wrong device is tried first, which also shows that a failed try doesn't use the token
    // up.
    expect([await status('other'), await status('tel-0001')]).toEqual([401, 200]);
    // Taking biometrics from the device kills a token issued earlier, without the token being
    // named.
    await browser.put('/api/individu/devices/DV-1', { id: 'DV-1', biometrics: false });
    expect(await status('tel-0001')).toBe(401);
  });
});

describe('the approval on the telephone', () => {
  // One poll of the waiting device: 204 while nobody has answered, then the outcome.
  const wait = (jti: string, uuid = 'new') => browser.get(`/public/push/${jti}?uuid=${uuid}`);
  const ask = async (): Promise<string> =>
    (await browser.signIn('10000005', PASSWORD, { uuid: 'new' })).body.jti;

  it('lets in the device that asked, once', async () => {
    const jti = await ask();
    expect((await wait(jti)).status).toBe(204);
    // Another device learns nothing, not even that the request is pending.
    expect((await wait(jti, 'other')).status).toBe(404);
    // Answers in place of the saver's telephone.
    await browser.post(`/local/push/${jti}`, { valid: true });
    expect((await wait(jti)).body).toMatchObject({ login: '10000005' });
    // The approval opened one session; asking again finds it used.
    expect((await wait(jti)).status).toBe(410);
  });

  it('is refused, or ends after 5 minutes', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const refused = await ask();
    await browser.post(`/local/push/${refused}`, { valid: false });
    expect((await wait(refused)).status).toBe(403);
    const late = await ask();
    // As with the codes, the full five minutes are already too late.
    vi.advanceTimersByTime(5 * 60_000);
    expect((await wait(late)).status).toBe(410);
  });

  it('is answered by the same saver alone', async () => {
    const jti = await ask();
    const phone = await visitor(browser.app);
    // The headers default to none, so the first two answers rest on the cookie alone.
    const answer = async (headers = {}) =>
      (await phone.post('/api/individu/push/complete', { jti, valid: true }, headers)).status;
    expect(await answer()).toBe(401);
    await phone.signIn('10000001', PASSWORD);
    // Signed in, but as someone else: the request is reported as not found rather than forbidden.
    expect(await answer()).toBe(404);
    const { token } = (await phone.signIn('10000005', PASSWORD, { uuid: 'tel-0005' })).body;
    // Without the cookie only the token in the header can identify the telephone.
    phone.cookie = '';
    expect(await answer({ 'x-vuxo-authorization': token })).toBe(204);
    expect((await wait(jti)).status).toBe(200);
  });
});

describe('the second factor', () => {
  // Trusting the device is the operation that needs the factor; code and event go with the change
  // itself.
  const trust = (code: string, idEvt: string) =>
    browser.put('/api/individu/devices/DV-1', { id: 'DV-1', isConfiance: true, code, idEvt });
  const askCode = async (who = browser): Promise<string> =>
    (
      await who.post('/api/individu/confirmOperation', {
        canal: 'WEBSAL',
        listOperations: ['DEVICE_CONFIANCE'],
      })
    ).body.idEvenement;

  // Needs a code as well, so each call asks for an event of its own and spends it.
  const distrust = async () =>
    browser.put('/api/individu/devices/DV-1', { isConfiance: false, code: '111111', idEvt: await askCode() });

  // Begins with an untrusted device, so that trusting it is a real change.
  beforeEach(async () => {
    await browser.signIn('10000001', PASSWORD);
    await distrust();
  });

  it('passes one request', async () => {
    const event = await askCode();
    expect((await trust('111111', event)).body).toMatchObject({ terminalDeConfiance: true });
    // Makes the device untrusted again; otherwise the repeat would ask for a state already reached
    // and prove nothing about the used event.
    await distrust();
    expect((await trust('111111', event)).status).toBe(403);
  });

  it('ends after 5 wrong codes and after 10 minutes', async () => {
    const guessed = await askCode();
    for (let count = 0; count < 5; count++) expect((await trust('000000', guessed)).status).toBe(403);
    // The sixth try has the right code and still fails: the event is closed by the five wrong
    // ones.
    expect((await trust('111111', guessed)).status).toBe(403);

    // Starts after the first half, and before the late event is created, so both ends of its life
    // are on the same clock.
    vi.useFakeTimers({ toFake: ['Date'] });
    const late = await askCode();
    vi.advanceTimersByTime(10 * 60_000);
    expect((await trust('111111', late)).status).toBe(403);
  });

  it('knows no event of another saver, and no password where a code is due', async () => {
    const other = await visitor(browser.app);
    await other.signIn('10000009', PASSWORD);
    // Code and event are valid, but were issued to another saver.
    expect((await trust('111111', await askCode(other))).status).toBe(403);
    // A keypad id with a typed password passes the second step of some sign-ins; here it must not
    // stand in for a code.
    const { idKeyboard, password } = await browser.type(PASSWORD);
    expect((await trust(password, idKeyboard)).status).toBe(403);
  });
});
