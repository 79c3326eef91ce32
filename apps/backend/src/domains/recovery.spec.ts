/*
 * Tests the public routes for savers who can't sign in: a lost password, identifier or telephone.
 * A new visitor is made before each test and shared by the helpers through browser. What the
 * backend sends is read back from /local/messages, and the tests use the links and codes found
 * there on the public routes. They then check the effect by signing in, by the next message or in
 * the state of browser.run, and check that near misses are refused.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { type Visitor, visitor } from '../../testing/visit';

let browser: Visitor;
beforeEach(async () => {
  browser = await visitor();
});

/**
 * Relies on the newest message coming first.
 */
const lastMessage = async (login: string) => (await browser.get(`/local/messages?login=${login}`)).body[0];
/**
 * The token is the last segment of the link: one ending in /password-reset/abc gives abc.
 */
const tokenIn = (link: string) => link.split('/').at(-1) ?? '';

describe('a lost password', () => {
  const renew = async (token: string, newPassword = '284617') =>
    (await browser.post('/public/changerMotDePasse', { token, newPassword })).status;

  it('is renewed by the link that was sent, once', async () => {
    // Two links are there from the start, the newer one first.
    const [fresh, expired] = (await browser.get('/local/messages?login=10000007')).body;
    expect(await renew(tokenIn(expired.lien))).toBe(410);
    // A password that is refused with 406 doesn't use up the link, which still works below.
    expect(await renew(tokenIn(fresh.lien), '111111')).toBe(406);
    expect((await browser.get(`/public/shorty/${tokenIn(fresh.lien)}`)).body.urlRedirect).toBe(fresh.lien);
    // Telephones send a request twice.
    expect([await renew(tokenIn(fresh.lien)), await renew(tokenIn(fresh.lien))]).toEqual([204, 204]);
    // The repeated request has already used up the memory of what the link set. Nothing is left to
    // compare with, so the link counts as used, and even the password it first set is refused on
    // the next line.
    expect(await renew(tokenIn(fresh.lien), '935172')).toBe(410);
    expect(await renew(tokenIn(fresh.lien))).toBe(410);
    expect((await browser.signIn('10000007', '284617')).status).toBe(200);
  });

  it('takes no link that somebody else signed', async () => {
    // Well formed, with a real login and an end ten minutes ahead (exp counts seconds, hence the
    // division), so that the signature is what the refusal is about.
    const payload = { login: '10000001', change: 0, exp: Date.now() / 1000 + 600 };
    const forged = (await browser.post('/public/jwt/generate', { payload })).body;
    expect(await renew(forged)).toBe(410);
    expect((await browser.get(`/public/shorty/${forged}`)).status).toBe(404);
  });

  it('sends the link only to what is on file', async () => {
    const ask = async (mail: string, mobile: string) =>
      browser.post('/public/resetPassword', { login: '10000001', mail, mobile });
    // Neither the mail nor the number is on file. Below, the number alone is right: the link goes
    // there by SMS, and the wrong mail comes back as an empty string.
    expect(await ask('thief@exemple.fr', '+33600000000')).toMatchObject({ status: 404 });
    expect((await ask('thief@exemple.fr', '+33612345678')).body).toEqual({
      telPortable: '06••••••78',
      email: '',
    });
    expect(await lastMessage('10000001')).toMatchObject({ canal: 'SMS', to: '+33612345678' });
  });

  it('comes by post once a day: more letters would mean more guesses', async () => {
    // Goes through both steps: the login and postal code give a reference and a masked address,
    // and the reference then orders the letter.
    const order = async () => {
      const { body } = await browser.post('/public/passwordPerdu', {
        login: '10000007',
        codePostal: '44000',
      });
      expect(body.adresse).toBe('12 rue •••, 44000 NANTES');
      return browser.post('/public/renouvellementMotDePasse', { reference: body.reference });
    };
    expect((await order()).status).toBe(200);
    const { code } = await lastMessage('10000007');
    // Within the same day this is answered but sends nothing: the last message is still the first
    // letter, and its code still signs in.
    await order();
    expect((await lastMessage('10000007')).code).toBe(code);
    expect((await browser.signIn('10000007', code)).status).toBe(200);
  });
});

describe('a lost identifier', () => {
  it('is told to whom knows the account number, sent to others', async () => {
    const iban = browser.run.saver('10000001')?.individu.ibanDto[0]?.iban;
    const ask = (more: object) =>
      browser.post('/public/loginPerdu', { insee: '1840544109001', codePostal: '44000', iban: '', ...more });
    // Typed as printed, with spaces, the two digits of the key and small letters. The 15 digits
    // 184054410900123 are cut to the 13 that are on file.
    const onHerCard = { insee: '1 84 05 44 109 001 23', iban: iban?.replace(/.{4}/g, '$& ').toLowerCase() };
    expect((await ask(onHerCard)).body).toEqual({ login: '10000001' });
    // A wrong account number isn't an error: the identifier is sent to the saver instead of being
    // shown. A wrong postal code, below, ends in 404.
    expect((await ask({ iban: 'FR00' })).status).toBe(204);
    expect((await lastMessage('10000001')).texte).toContain('10000001');
    expect((await ask({ codePostal: '75001' })).status).toBe(404);
  });

  it('tells nothing about addresses', async () => {
    // Both addresses must get the same status, or the answer would tell which one has an account.
    for (const userMail of ['camille.verrier@exemple.fr', 'nobody@exemple.fr']) {
      expect((await browser.post('/public/loginPerdu/mail', { userMail })).status).toBe(204);
    }
  });
});

describe('a lost telephone', () => {
  // An identity as typed into the form. The mobile is left out, as each test adds its own, and the
  // small first letter of prenom must not matter.
  const camille = {
    login: '10000001',
    nom: 'Verrier',
    prenom: 'camille',
    dtNaissance: '1984-05-17',
    pays: 'FRANCE',
    codePostal: '44000',
    prefix: '+33',
  };

  it('leaves no trusted device and no second factor', async () => {
    const ines = { ...camille, login: '10000005', nom: 'Kervadec', prenom: 'Inès', mobile: '+330612345605' };
    const { body } = await browser.post('/public/individu/devices/recovery/validate', ines);
    const confirm = async (code: string) =>
      (
        await browser.post('/public/individu/devices/recovery/confirm', {
          ...ines,
          idEvt: body.idEvenement,
          code,
        })
      ).status;
    // Asked in this order, the calls also show that one wrong code doesn't spoil the event for the
    // right one.
    expect([await confirm('000000'), await confirm('111111')]).toEqual([403, 204]);
    expect((await browser.signIn('10000005', '123456')).body).toMatchObject({ login: '10000005' });
    expect((await browser.get('/api/individu/devices')).body.devicesUserDto[0]).toMatchObject({
      terminalDeConfiance: false,
      is2FAActive: false,
    });
  });

  it('changes the number to the one that received the code, and no other', async () => {
    // The zero after the prefix is what a form yields that joins +33 and 0698765432. The message
    // must go to the number without it.
    const asked = { ...camille, mobile: '+330698765432' };
    const { idEvenement: idEvt } = (await browser.post('/public/individu/mobile/recovery/validate', asked))
      .body;
    expect(await lastMessage('10000001')).toMatchObject({ to: '+33698765432' });
    const confirm = async (mobile: string) =>
      (
        await browser.post('/public/individu/mobile/recovery/confirm', {
          ...camille,
          mobile,
          idEvt,
          code: '111111',
        })
      ).status;
    // The code is right both times. The first call fails because the event was opened for another
    // number.
    expect([await confirm('0600000000'), await confirm('0698765432')]).toEqual([403, 204]);
    expect(browser.run.saver('10000001')?.individu.individuProfilDto).toMatchObject({
      telPortable: '+33698765432',
      flagConfimTelPortable: true,
    });
    // or the account would belong to whoever knows her name, birthday and address
    const link = { login: '10000001', mail: 'thief@exemple.fr', mobile: '+33698765432' };
    expect((await browser.post('/public/resetPassword', link)).status).toBe(404);
    // Nor does the new number open the recovery of devices, although the identity is complete and
    // the number matches.
    const devices = await browser.post('/public/individu/devices/recovery/validate', asked);
    expect(devices.status).toBe(403);
  });

  // Each row replaces part of the identity above. The second lives in a country where no French
  // postal code is asked for, so an empty one must do.
  it.each([
    // as on his card, which has no accents
    ['10000005', { nom: 'KERVADEC', prenom: 'INES', mobile: '+330612345605' }],
    [
      '10000042',
      { nom: 'Le Sage', prenom: 'Maud', pays: 'ETATS-UNIS', codePostal: '', mobile: '+330612345642' },
    ],
  ])('recognises %s by what is typed otherwise, or can’t be typed', async (login, typed) => {
    const answer = await browser.post('/public/individu/devices/recovery/validate', {
      ...camille,
      login,
      ...typed,
    });
    expect(answer.status).toBe(200);
  });

  it('recognises nobody by a part of his identity', async () => {
    const status = async (more: object) =>
      (
        await browser.post('/public/individu/mobile/recovery/validate', {
          ...camille,
          mobile: '+33698765432',
          ...more,
        })
      ).status;
    // One detail is wrong each time. An unknown login gets the same 403, so the answer doesn't
    // tell whether it exists.
    expect(await status({ nom: 'Dupont' })).toBe(403);
    expect(await status({ dtNaissance: '1990-01-01' })).toBe(403);
    expect(await status({ login: '99999999' })).toBe(403);
  });
});
