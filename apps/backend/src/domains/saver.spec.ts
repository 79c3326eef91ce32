/*
 * Tests the saver's own data from end to end: contact details, bank account, uploads and holdings
 * elsewhere. Before each test a new visitor signs in as the same saver. Changes that need a second
 * factor first request an operation and then send its code along. Many tests try a wrong value
 * before the right one, which shows that a failed attempt does not block the next.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { ANY_OPERATION, type Visitor, visitor } from '../../testing/visit';

let browser: Visitor;
beforeEach(async () => {
  browser = await visitor();
  await browser.signIn('10000001', '123456');
});

const profile = async () => (await browser.get('/api/individu')).body.individuProfilDto;
const lastMessage = async () => (await browser.get('/local/messages?login=10000001')).body[0];

/** The fields of a request that needs the second factor. */
async function withCode(code = '111111') {
  // Each call requests a new operation, so two attempts never share one. A caller passes another
  // code to play a wrong answer.
  const { idEvenement, numeroOperation } = (
    await browser.post('/api/individu/confirmOperation', ANY_OPERATION)
  ).body;
  return { numeroOperation, securityType: 'sms', code, codeVerify: idEvenement };
}

describe('a new address or number', () => {
  it('is in force once its own code has come back', async () => {
    await browser.put('/api/individu/majEmail?email=new@exemple.fr&canalMaj=INTERNET');
    // The operation id is taken out because the confirmation below needs it. The rest shows the
    // new address already displayed while its status says it is still waiting.
    const { idPcoEmail, ...waiting } = await profile();
    expect(waiting).toMatchObject({
      email: 'new@exemple.fr',
      statutEmail: 'A_INTEG',
      flagConfirmEmail: true,
    });

    // Whoever took over a session must not take over the account with it.
    const reset = { login: '10000001', mail: 'new@exemple.fr', mobile: '' };
    // While the address waits, it must not serve to reset the password. The same request succeeds
    // at the end of the test, once the code has confirmed it.
    expect((await browser.post('/public/resetPassword', reset)).status).toBe(404);

    const answer = async (code: string) =>
      (
        await browser.put(
          `/api/individu/validateOperation?idPco=${idPcoEmail}&code=${code}&isConfirmedMail=true`,
        )
      ).status;
    // The wrong code gives 422 and leaves the operation open, so the right one still works.
    expect([await answer('000000'), await answer('111111')]).toEqual([422, 204]);
    // The telephone is checked as well, to show that confirming the address leaves its status in
    // order.
    expect(await profile()).toMatchObject({
      statutEmail: 'INTEG',
      idPcoEmail: null,
      statutTelPortable: 'INTEG',
    });
    expect((await browser.post('/public/resetPassword', reset)).status).toBe(200);
  });

  it('goes back to the one before when it is cancelled', async () => {
    await browser.put('/api/individu/majTelPortable?telPortable=%2B33600000000');
    const { idPcoTelPortable } = await profile();
    await withCode();
    // With the new number still unconfirmed, the code must go to the old one. Otherwise a changed
    // number could confirm operations by itself.
    expect((await lastMessage()).to).toBe('+33612345678');
    expect((await browser.delete(`/api/pco/cancel/${idPcoTelPortable}`)).status).toBe(204);
    expect(await profile()).toMatchObject({ telPortable: '+33612345678', statutTelPortable: 'INTEG' });
    // An operation id that does not belong to this saver's pending changes is not found.
    expect((await browser.delete('/api/pco/cancel/OI-5003')).status).toBe(404);
  });

  // The first row moves an overseas mobile from +33 to its own prefix, so +33692123456 becomes
  // +262692123456. The next two drop the 0 left after the country code: +330612340000 becomes
  // +33612340000. The last is a French landline, which is refused.
  it.each([
    ['+33692123456', 200, '+262692123456'],
    ['+330612340000', 200, '+33612340000'],
    ['+320470123456', 200, '+32470123456'],
    ['+33140000000', 406, undefined],
  ])('answers the number %s with %i', async (number, status, telPortable) => {
    // Without the encoding, the plus sign would be read as a space in the query.
    const answer = await browser.put(
      `/api/individu/majTelPortable?telPortable=${encodeURIComponent(number)}`,
    );
    expect(answer.status).toBe(status);
    expect(answer.body.telPortable).toBe(telPortable);
  });
});

describe('a bank account', () => {
  const right = { iban: 'FR76 9999 9000 4400 0000 1000 122', bic: 'XIQBFRPPXXX' };

  it('needs right check digits and the second factor, then waits as a request', async () => {
    // The first number differs from the right one in its last digit, 123 against 122, so its check
    // digits no longer fit. The right one is sent with its spaces, which must be accepted.
    const check = async (iban: string) =>
      (await browser.post('/api/iban/verification', { ...right, iban })).status;
    expect([await check('FR7699999000440000001000123'), await check(right.iban)]).toEqual([406, 204]);

    // withCode runs for each attempt, so the second change does not depend on the operation spoilt
    // by the first.
    const change = async (code?: string) =>
      (await browser.put('/api/individu/iban', { ...right, type: 'TOUS', ...(await withCode(code)) })).status;
    expect([await change('000000'), await change()]).toEqual([403, 204]);
    const last = (await browser.get('/api/demande')).body.at(-1);
    // One change of type TOUS produces two activities in a single request, one for transfers and
    // one for debits.
    expect(last).toMatchObject({
      statut: 'INIT',
      activites: [{ ibanVirement: {} }, { ibanPrelevement: {} }],
    });
    // The body held the code next to the account data, and it must not be stored with the request.
    expect(JSON.stringify(last)).not.toContain('111111');
  });

  it('loses its mandate by its owner, not by an adviser', async () => {
    const revoke = async (who: Visitor) => {
      const { id } = (await who.get('/api/pco?typeActivite=MANDAT')).body.listeIndividuPcoDto[0];
      return (await who.put('/api/individu/mandat/revocation', { idPco: id })).status;
    };
    // The adviser is a second visitor on the same application, so both act on the same saver's
    // data.
    const adviser = await visitor(browser.app);
    await adviser.post('/public/login?loginClone=10000001', { username: 'A1234', password: '123456' });
    // The adviser goes first: after the owner's revocation there would be no mandate left to
    // refuse.
    expect([await revoke(adviser), await revoke(browser)]).toEqual([403, 204]);
    expect((await browser.get('/api/iban')).body.ibanDto[1].mandatDto).toBeNull();
  });
});

describe('an upload', () => {
  // The file is named proof.pdf whatever it contains, so a refusal can only come from the content
  // or the batch.
  const upload = (batch: string, content: string | Buffer) => {
    const form = new FormData();
    form.append('file', new Blob([content]), 'proof.pdf');
    form.append('canal', 'WEBSAL');
    return browser.send(`/api/individu/telecharger/${batch}`, form);
  };

  it('takes pictures and PDF by their content, up to 10 MB', async () => {
    const batch = (await browser.post('/api/individu/lotUpload')).body;
    expect(await upload(batch, '<script>')).toBe(415);
    // Both large files start with a PDF signature, so only their size differs: about 11 MB is
    // refused with 413 and about 3 MB is taken.
    expect(await upload(batch, Buffer.concat([Buffer.from('%PDF-1.4'), Buffer.alloc(11_000_000)]))).toBe(413);
    expect(await upload(batch, Buffer.concat([Buffer.from('%PDF-1.4'), Buffer.alloc(3_000_000)]))).toBe(204);
    // The content would be accepted, so the 404 is about the unknown batch.
    expect(await upload('LOT-1', '%PDF-1.4')).toBe(404);

    // The address change names the batch filled above, which is why the new request is expected
    // with flagUpload true.
    const proofs = {
      ...(await withCode()),
      voie: '1 rue Neuve',
      ville: 'GAND',
      pays: 'BELGIQUE',
      idLotUpload: batch,
    };
    expect((await browser.put('/api/individu/adresse', proofs)).status).toBe(204);
    expect((await browser.get('/api/demande')).body.at(-1)).toMatchObject({
      flagUpload: true,
      activites: [{ adresseIndividu: { voie: '1 rue Neuve' } }],
    });
  });
});

describe('what is held elsewhere', () => {
  it('shows after the link, and after the consent', async () => {
    const link = async (password: string) =>
      (await browser.post('/api/individu/visionAgregee', { identifiant: 'lien-0001', password })).status;
    // The wrong password is tried first, and the link can still be made afterwards.
    expect([await link('000000'), await link('123456')]).toEqual([403, 204]);
    expect((await browser.get('/api/individu/visionAgregee')).body).toBe(5320);

    // Without the consent the answer is an empty 204 and not an error. The same call brings data
    // once the consent is recorded.
    expect((await browser.get('/api/individu/wesave')).status).toBe(204);
    const codeProduit = 'CONSENTEMENT-AGREGATEUR-WESAVE';
    await browser.put('/api/individuConsentements/update', {
      codeProduit,
      nomProduit: codeProduit,
      statut: true,
    });
    expect((await browser.get('/api/individu/wesave')).body.aggregates[0].data[0].value).toBe(12500);
  });
});
