/*
 * Runs the payment routes through real requests and checks the answers together with what the
 * saver sees afterwards, such as the matching left, his requests, his schedules and his declared
 * sums. saver wraps a visit and adds the confirmation that payments need; into and on build the
 * order body. The three groups cover payments into plans, payments into "ART 83" contracts, and
 * the way through the card provider and back. Each test opens its own visit and relies on the
 * fixed data of its login, so the expected figures belong to that login.
 */
import { describe, expect, it } from 'vitest';
import { ANY_OPERATION, visit } from '../../../testing/visit';

const PAYMENTS = '/api/individu/versements';
const RETOUR = { paye: '/versement/versement-synthese', nonPaye: '/versement/mode-reglement' };
const on = (idDispositif: string, idFonds: string, valeur: number) => ({ idDispositif, idFonds, valeur });
/**
 * The total is the sum of the lines by default. Tests that want a wrong total, a fee or another
 * means of payment spread this first and then override the field.
 */
const into = (...instructions: ReturnType<typeof on>[]) => ({
  montantVersement: instructions.reduce((sum, { valeur }) => sum + valeur, 0),
  modeReglement: 'PRELEV',
  instructions,
});

type Refused = [what: string, login: string, body: object, status: number];

async function saver(login?: string) {
  const { ask, get, become } = await visit(login);
  // Each call asks for a new confirmation and sends its id along with the code. The default code
  // is accepted; tests that need a refusal pass "000000".
  const confirmed = async (url: string, body: object, code = '111111') => {
    const { idEvenement } = (await ask('POST', '/api/individu/confirmOperation', ANY_OPERATION)).body;
    return ask('POST', url, { ...body, code, codeVerify: idEvenement });
  };
  // What the company would still add this year, which most checks on matching compare before and
  // after.
  const left = async () => (await get('/api/individu/abondement/E100')).abondementRestant;
  return {
    ask,
    get,
    become,
    confirmed,
    left,
    pay: (body: object) => confirmed(`${PAYMENTS}/exceptionnel`, body),
  };
}

describe('a payment into plans', () => {
  it('takes its fee once, uses the matching up, and gives it back when it is cancelled', async () => {
    const { pay, left, ask } = await saver();
    const { body } = await pay(into(on('S101', 'F01', 300), on('S202', 'F03', 500)));
    // The fee of 1.50 is taken from 800 a single time although there are two lines. The matching
    // of 640 is all that was open, so nothing is left after it.
    expect(body).toMatchObject({ montantBrut: 800, montantNet: 798.5, montantBrutAbondement: 640 });
    expect(await left()).toBe(0);
    await ask('DELETE', `/api/operation/${body.idOpeInd}`);
    // The cancellation restores the full 640, not only a part of it.
    expect(await left()).toBe(640);
  });

  it('is recorded once for each keypad that its password was typed on', async () => {
    // Uses visit directly, because the test has to send the same typed keypad twice, which
    // confirmed would prevent by asking for a new event each time.
    const { ask, type } = await visit('10000004');
    const pay = async ({ password: code, idKeyboard: codeVerify }: Awaited<ReturnType<typeof type>>) => {
      const order = { ...into(on('S101', 'F01', 100)), code, codeVerify };
      return (await ask('POST', `${PAYMENTS}/exceptionnel`, order)).body.idOpeInd;
    };
    const typed = await type('123456');
    const first = await pay(typed);
    expect(first).toMatch(/^OI-/);
    // The repeated order answers with the first reference instead of recording another payment.
    // The same password on a new keypad counts as a new payment.
    expect(await pay(typed)).toBe(first);
    expect(await pay(await type('123456'))).not.toBe(first);
  });

  // Each row gives the amounts already received, in the order in which they are listed, and then
  // what is still open. Who has left gets an empty list and 0, not an error.
  it.each([
    ['her payments', '10000001', [600, 360, 300], 640],
    ['payments and leave days', '10000025', [400, 150, 100], 1250],
    ['nothing for who has left', '10000055', [], 0],
  ])('has matched %s this year (%s)', async (_what, login, received, open) => {
    const { get, left } = await saver(login);
    const { instructionsAbondement } = await get('/api/individu/abondement/E100');
    expect(instructionsAbondement.map((one: { montantBrut: number }) => one.montantBrut)).toEqual(received);
    expect(await left()).toBe(open);
  });

  // Each login is chosen so that the rule named in its row applies. What is wrong with the order
  // itself gives 422, while a saver who may not pay in at all gets 409, whatever the order says.
  // The 14.99 falls short of the minimum per fund, and the 101 does not agree with its one line of
  // 100.
  it.each<Refused>([
    [
      'lines that make another total',
      '10000001',
      { ...into(on('S101', 'F01', 100)), montantVersement: 101 },
      422,
    ],
    ['less than the minimum', '10000001', into(on('S101', 'F01', 14.99)), 422],
    ['a locked fund', '10000001', into(on('S203', 'F08', 100)), 422],
    ['a compulsory pocket', '10000001', into(on('S204', 'F06', 100)), 422],
    ['an insurer’s contract', '10000030', into(on('S3030', 'F09', 100)), 422],
    ['two companies', '10000034', into(on('S101', 'F01', 100), on('S701', 'F04', 100)), 422],
    [
      'a card that the company does not offer',
      '10000034',
      { ...into(on('S701', 'F04', 100)), modeReglement: 'CBQIN' },
      422,
    ],
    ['a debit without mandate', '10000033', into(on('S101', 'F01', 100)), 422],
    [
      'a managed part without profile',
      '10000033',
      { ...into(on('S102', 'F03', 100)), modeReglement: 'CHQIN' },
      422,
    ],
    ['8 000 € without proofs', '10000001', into(on('S101', 'F01', 8000)), 422],
    ...['35', '36', '37', '38'].map((n): Refused => [
      'who may not pay in',
      `100000${n}`,
      into(on('S101', 'F01', 100)),
      409,
    ]),
  ])('refuses %s (%s)', async (_what, login, body, status) => {
    expect((await (await saver(login)).pay(body)).status).toBe(status);
  });

  it('tells what is left to pay in, before it looks at the code', async () => {
    const { confirmed } = await saver('10000033');
    // The code is wrong on purpose: the answer is still 412 with the 1500 that is left, which
    // shows that the order is checked before the code.
    const { body } = await confirmed(`${PAYMENTS}/exceptionnel`, into(on('S101', 'F01', 2000)), '000000');
    expect(body).toEqual({ code: 412, message: { montant: 1500 } });
  });

  it('opens a request with the form of a cheque', async () => {
    const { pay, get } = await saver('10000034');
    // The idDS of the payment is the id of the request that was opened for it.
    const { idDS } = (await pay({ ...into(on('S101', 'F01', 100)), modeReglement: 'CHQIN' })).body;
    expect(await get('/api/demande')).toMatchObject([{ id: idDS, type: 'versementCheque' }]);
  });

  it('lists a schedule until it is deleted, and moves no money', async () => {
    const { confirmed, get, ask, left } = await saver();
    const { body } = await confirmed(`${PAYMENTS}/programmes`, {
      ...into(on('S101', 'F01', 50)),
      periodicite: 'Mensuelle',
    });
    expect(await get(`${PAYMENTS}/programmes`)).toMatchObject([
      { montantNet: 50, dateProchainInvestissement: '2026-04-05' },
    ]);
    // The matching is untouched, since a schedule uses it only when money is really paid in.
    expect(await left()).toBe(640);
    const remove = async () => (await ask('DELETE', `${PAYMENTS}/programmes/${body.idOperation}`)).status;
    // Called twice in a row: the first call deletes, the second no longer finds anything.
    expect([await remove(), await remove()]).toEqual([204, 404]);
  });

  it('invests a compartment’s one line by the allocation that comes with it', async () => {
    const { confirmed } = await saver('10000032');
    // The order names F03, but the allocation sends the money to F02, so the result shows which of
    // the two is followed.
    const post = (pourcentage: number) =>
      confirmed(`${PAYMENTS}/peruPercola`, {
        ...into(on('S4321', 'F03', 1000)),
        repartitions: [{ numContrat: '73500432', investissementsLibres: [{ idFonds: 'F02', pourcentage }] }],
      });
    // An allocation of 90 % leaves a tenth without a fund and is refused. With 100 %, all of the
    // payment goes to F02, and 980 of 1000 arrives after the fee.
    expect((await post(90)).status).toBe(422);
    expect((await post(100)).body.instructions).toMatchObject([{ idFonds: 'F02', montantNet: 980 }]);
  });

  it('lists a schedule as it will be invested, before its fee and in its own order', async () => {
    const { confirmed, get } = await saver('10000032');
    await confirmed(`${PAYMENTS}/peruPercola`, {
      ...into(on('S201', 'F05', 50), on('S4321', 'F06', 200)),
      periodicite: 'Mensuelle',
    });
    const [{ vvpInstruction }] = await get(`${PAYMENTS}/programmes`);
    // The 200 for S4321 is split into 120, 50 and 30 over two sub-plans, and together with the 50
    // for S201 it still makes 250, so no fee has been taken. The line for S201 stays first, as in
    // the order.
    expect(
      vvpInstruction.map((one: Record<string, unknown>) => [one['idDispositif'], one['montantNet']]),
    ).toEqual([
      ['S201', 50],
      ['S4321', 120],
      ['S4322', 50],
      ['S4322', 30],
    ]);
  });

  it('invests an insurer’s "PER" fund by fund', async () => {
    const { pay } = await saver('10000049');
    // Without an allocation, each line keeps its own fund, and no fee is taken here.
    const { body } = await pay(into(on('S4902', 'F01', 100), on('S4902', 'F02', 50)));
    expect(body.instructions).toMatchObject([
      { idFonds: 'F01', montantNet: 100 },
      { idFonds: 'F02', montantNet: 50 },
    ]);
  });
});

describe('a payment into an "ART 83" contract', () => {
  const contract = (number: string) => `/api/individu/per/C-${number}/A-${number}/versement`;
  // The line holds the net value, while montantVersement is set apart as the gross amount, so a
  // row can state both and leave the fee as the difference. The other fields describe a debit on
  // the existing account.
  const net = (number: string, fund: string, valeur: number, montantVersement: number) => ({
    ...into(on(`S${number}`, fund, valeur)),
    montantVersement,
    deductible: 'N',
    statutRib: 'EXISTANT',
    flagSignature: false,
  });
  // Day 15 is among the days that contract C-3030 offers, and 16 is not.
  const monthly = { periodicite: 'Mensuelle', jourPrelevement: 15 };

  // The fee on contract 3030 is 3 %, so 1000 needs lines of 970, and 1000 in the lines is refused.
  // The large amounts follow the same sum (8730 of 9000, 38 800 of 40 000), so that their 422
  // comes from the insurer's check and not from the total. The blocked amount goes by cheque,
  // which rules out the demand for proofs. A "deductible" of false fails the schema, hence 400.
  it.each([
    ['net lines', '10000030', '3030', net('3030', 'F09', 970, 1000), 200],
    [
      'a yes or no in another form',
      '10000030',
      '3030',
      { ...net('3030', 'F09', 970, 1000), deductible: false },
      400,
    ],
    ['gross lines', '10000030', '3030', net('3030', 'F09', 1000, 1000), 422],
    ['a day that is offered', '10000030', '3030', { ...net('3030', 'F09', 97, 100), ...monthly }, 200],
    [
      'another day',
      '10000030',
      '3030',
      { ...net('3030', 'F09', 97, 100), ...monthly, jourPrelevement: 16 },
      422,
    ],
    ['a large debit without proofs', '10000030', '3030', net('3030', 'F09', 8730, 9000), 422],
    [
      'a blocked amount',
      '10000030',
      '3030',
      { ...net('3030', 'F09', 38_800, 40_000), modeReglement: 'CHQIN' },
      422,
    ],
    [
      'a schedule that the contract refuses',
      '10000031',
      '3131',
      { ...net('3131', 'F05', 100, 100), ...monthly },
      422,
    ],
    ['somebody else’s contract', '10000031', '3030', net('3030', 'F09', 970, 1000), 404],
  ])('answers %s', async (_what, login, number, body, status) => {
    expect((await (await saver(login)).confirmed(contract(number), body)).status).toBe(status);
  });

  // The same payment is made twice, with only "deductible" changed. Its net 970 is declared with
  // "O", while "N" moves the line to another pocket and leaves 0.
  it.each([
    ['O', 970],
    ['N', 0],
  ])('said to be deducted, "%s", counts for %i € in what is declared', async (deductible, declared) => {
    const { confirmed, get, ask } = await saver('10000030');
    const order = { ...net('3030', 'F09', 970, 1000), deductible };
    const { message } = (await confirmed(contract('3030'), order)).body;
    await ask('POST', `/local/operations/${message.referenceOperation}`);
    expect(await get('/api/individu/montantsFiscalite')).toContainEqual(
      expect.objectContaining({ typeOperation: 'VV_DEDUCTIBLE_ART83', montant: declared }),
    );
  });

  it('debits a new account only once its code was right; its mandate then waits', async () => {
    const { confirmed, get } = await saver('10000031');
    const account = { iban: 'FR7699999000440000090000144', bic: 'XIQBFRPPXXX' };
    // The payment itself is always confirmed with a good code, so its status depends only on
    // whether the new account was signed before. The fee here is 1 on 100, hence the line of 99.
    const pay = async () =>
      (
        await confirmed(contract('3031'), {
          ...net('3031', 'F09', 99, 100),
          statutRib: 'NOUVEAU',
          flagSignature: true,
        })
      ).status;
    expect((await confirmed(`${contract('3031')}/mandat`, account, '000000')).status).toBe(403);
    // The failed confirmation stored no account, so the payment has nothing to debit and is
    // refused.
    expect(await pay()).toBe(422);
    await confirmed(`${contract('3031')}/mandat`, account);
    expect(await pay()).toBe(200);
    // Paying has moved the account from the signed ones to the contract's mandate, which now shows
    // the new IBAN with the status "ATT".
    expect((await get(`${contract('3031')}/init?deductible=N`)).mandat).toMatchObject({
      ...account,
      codeStatutMandat: 'ATT',
    });
  });
});

describe('a payment by card', () => {
  // Records a card payment of 100 and asks for its checkout at once. The returned functions let a
  // test repeat single steps: request asks for a checkout again, enter presents the ticket, and
  // state reads the status.
  async function atProvider(retour = RETOUR, application?: string) {
    const who = await saver();
    const { idOpeInd } = (await who.pay({ ...into(on('S101', 'F01', 100)), modeReglement: 'CBQIN' })).body;
    const request = () =>
      who.ask('POST', '/api/individu/paiementCb', { idOpeInd, prestaCB: 'PAYBOX', retour, application });
    const answer = await request();
    // The ticket is taken from the form in the first answer, so each call presents the same one,
    // even after it has been used.
    const enter = () =>
      who.ask('POST', '/public/paiement/entree', { ticket: /value="(.+?)"/.exec(answer.body)?.[1] });
    const state = async () => (await who.get(`/api/individu/paiementCb/${idOpeInd}`)).etat;
    return { ...who, idOpeInd, answer, request, enter, state };
  }

  // The payment of 100 is matched in full, so success leaves 540 of 640. A refusal and a
  // cancellation both end as "ANNULE" and use none of it.
  it.each([
    ['success', RETOUR.paye, 'PAYE', 540],
    ['refused', RETOUR.nonPaye, 'ANNULE', 640],
    ['canceled', RETOUR.nonPaye, 'ANNULE', 640],
  ])('ends as "%s"', async (choix, page, etat, matchingLeft) => {
    const { ask, enter, state, left, request, idOpeInd } = await atProvider();
    // While the card payment waits, its matching is not yet counted as used.
    expect([await state(), await left()]).toEqual(['EN_ATTENTE', 640]);
    const { headers } = await enter();
    const back = await ask('POST', String(headers['location']), { choix });
    expect(back.body).toContain(`/#${page}?status=${choix}&reference=${idOpeInd}`);
    expect([await state(), await left()]).toEqual([etat, matchingLeft]);
    // Once settled, the ticket is gone (410), and a new checkout for the same payment is refused
    // (409), so it cannot be paid twice.
    expect([(await enter()).status, (await request()).status]).toEqual([410, 409]);
  });

  it('is not paid once a later payment has overtaken it', async () => {
    const { ask, enter, state, pay } = await atProvider();
    const { headers } = await enter();
    // This second payment is a debit, recorded while the first still waits at the provider.
    await pay(into(on('S101', 'F01', 20)));
    const back = await ask('POST', String(headers['location']), { choix: 'success' });
    // Success was chosen, yet settle finds that the first payment no longer waits and returns
    // false. The page therefore says refused, in line with the status.
    expect([back.body, await state()]).toEqual([expect.stringContaining('status=refused'), 'ANNULE']);
  });

  it('leads back to the telephone that names itself, and to no other site', async () => {
    // The application's address replaces the usual start of the link back, and the path from
    // "retour" is appended to it.
    const { ask, enter } = await atProvider(RETOUR, 'capacitor://localhost');
    const { headers } = await enter();
    const back = await ask('POST', String(headers['location']), { choix: 'success' });
    expect(back.body).toContain(`"capacitor://localhost/#${RETOUR.paye}?`);
    expect((await atProvider(RETOUR, 'https://example.org')).answer.status).toBe(400);
    // A path that begins with two slashes would be read by a browser as another host, so it is
    // refused when the checkout is requested, like an unknown application.
    expect((await atProvider({ ...RETOUR, paye: '//example.org' })).answer.status).toBe(400);
  });
});
