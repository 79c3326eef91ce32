/*
 * Exercises subscriptions, the hand-over to the partner, annuity requests and the portal through
 * HTTP calls. Each test opens its own visit as a chosen login, whose starting data decides the
 * outcome. Refusals are mostly checked by status code, and successes by reading the state back
 * through another route. Where one test makes several calls their order matters, because tokens,
 * bills and subscriptions carry over from one call to the next.
 */
import { Abonnement, PATHS, SIMULATEUR_PATHS } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { ANNUITY, paramsFor, subscribeTo, upgradeLink } from '../../../testing/retirement';
import { visit } from '../../../testing/visit';

const { NIVEAU_2, NIVEAU_3 } = Abonnement;
type Visit = Awaited<ReturnType<typeof visit>>;

/**
 * Gives level 2 first, then level 3. Null means never taken out, false means ended or waiting for
 * payment, and true means in force.
 */
const statuses = async ({ get }: Visit) =>
  ((await get(PATHS.abonnements)) as { statut: boolean | null }[]).map(({ statut }) => statut);

describe('a subscription', () => {
  // Each row gives a login, the product asked for, the expected answer and both levels afterwards.
  // The refused rows also show that nothing has changed: asking again for a level 2 in force
  // leaves [true, null].
  it.each([
    ['at the company’s cost', '10000087', NIVEAU_2, 204, [true, null]],
    ['to level 3, which waits for its payment', '10000086', NIVEAU_3, 204, [true, false]],
    ['that is authorised already', '10000086', NIVEAU_2, 409, [true, null]],
    ['without a mandate', '10000085', NIVEAU_2, 409, [null, null]],
    ['to level 3 without level 2', '10000085', NIVEAU_3, 409, [null, null]],
    ['without access to the paying levels', '10000089', NIVEAU_2, 409, [null, null]],
  ])('%s', async (_which, login, product, status, after) => {
    const saver = await visit(login);
    expect((await subscribeTo(saver, product)).status).toBe(status);
    expect(await statuses(saver)).toEqual(after);
  });

  it('needs the second factor of who pays it himself, and the right of an adviser', async () => {
    const saver = await visit();
    // With the saver as payer, level 2 needs a usable bank account and then the second factor. A
    // missing mandate would answer 409, so the 403 shows that the request got as far as the second
    // factor.
    saver.run.saver('10000001')!.individu.priseEnChargeNiv2 = 'SALARIE';
    expect((await subscribeTo(saver, NIVEAU_2)).status).toBe(403);
    // Level 2 is at the company's cost for this login, so the second factor plays no part and the
    // 403 comes from the adviser's missing permission.
    saver.become('10000087', { agentCloneur: true, permissions: [] });
    expect((await subscribeTo(saver, NIVEAU_2)).status).toBe(403);
  });

  it('is billed once, and paid by card at its price alone', async () => {
    const saver = await visit('10000086');
    const bill = () =>
      saver.ask('POST', SIMULATEUR_PATHS.facturation, {
        nomProduitAbonnement: NIVEAU_3,
        typeFacturation: 'CB',
      });
    // Before the subscription nothing is owed, hence the refusal.
    expect((await bill()).status).toBe(409);
    await subscribeTo(saver, NIVEAU_3);
    const { body: commission } = await bill();
    // Asking again must return the same commission and not draw a new number.
    expect((await bill()).body).toEqual(commission);

    const pay = async (more: object) =>
      (await saver.ask('POST', SIMULATEUR_PATHS.paiementCb, { ...commission, montant: 149, ...more })).status;
    // The calls run from left to right. A wrong amount gives 422, an unknown commission 404, and
    // the bill's own values open the form.
    expect([await pay({ montant: 1 }), await pay({ idCommission: 'COM-1' }), await pay({})]).toEqual([
      422, 404, 200,
    ]);
    // Level 3 is still false, because showing the card form is not a payment.
    expect(await statuses(saver)).toEqual([true, false]);
  });
});

describe('the way to the partner', () => {
  // Each row spoils one condition of the redirection. Since all refusals share 409, the login and
  // the overrides are what make a row test its own reason.
  it.each([
    ['without the consent', '10000001', 'NIVEAU_1', {}],
    ['without the level', '10000086', 'NIVEAU_3', {}],
    ['with a foreign event', '10000086', 'NIVEAU_2', { eventId: 'other' }],
  ])('is closed %s', async (_why, login, service, more) => {
    const saver = await visit(login);
    const params = { ...(await paramsFor(saver, service)), ...more };
    expect((await saver.ask('POST', SIMULATEUR_PATHS.redirection, params)).status).toBe(409);
  });

  it('opens once, and upgrades with the values of its own link alone', async () => {
    const saver = await visit('10000087');
    const { path, body } = await upgradeLink(saver);
    // The page behind this path has already been opened to obtain the link, so a second opening
    // finds the ticket spent.
    expect((await saver.ask('GET', path)).status).toBe(410);

    const upgrade = async (more = {}) =>
      (await saver.ask('POST', SIMULATEUR_PATHS.upgrade, { ...body, ...more })).status;
    // Both failing attempts come before the good one on purpose: they show that a refusal does not
    // use up the token.
    expect([
      await upgrade({ returnUrl: 'https://elsewhere.example' }),
      await upgrade({ token: 'x' }),
    ]).toEqual([422, 409]);
    // The same body works once, then meets an emptied token set.
    expect([await upgrade(), await upgrade()]).toEqual([200, 409]);
    expect(await statuses(saver)).toEqual([true, true]);
  });
});

describe('an annuity request', () => {
  // The number builds both ids in the path, so 4001 becomes C-4001 and A-4001. The statuses
  // separate an unacceptable request (422), a conflict with an existing annuity (409) and a
  // contract the saver does not hold (404).
  it.each([
    ['a standard contract without periodicity', '10000088', 4001, '', 422],
    ['a contract of article 82', '10000088', 8804, 'M', 422],
    ['a contract that has one', '10000089', 8901, 'M', 409],
    ['somebody else’s contract', '10000089', 8802, 'M', 404],
  ])('is refused for %s', async (_which, login, number, periodicite, status) => {
    const { ask } = await visit(login);
    const path = `/api/individu/per/C-${number}/A-${number}/rente`;
    expect((await ask('POST', path, { ...ANNUITY, periodicite })).status).toBe(status);
  });

  it('keeps every answer, waits for its documents and stands in the history', async () => {
    const { ask, get } = await visit('10000088');
    await ask('POST', '/api/individu/per/C-8802/A-8802/rente', ANNUITY);
    const [request] = await get(PATHS.demandes);
    // Spreading ANNUITY into the expectation checks that every answer sent is found again in the
    // stored request.
    expect(request).toMatchObject({
      statut: 'ATT_PJ',
      flagUpload: false,
      activites: [{ rente: { idContrat: 'C-8802', ...ANNUITY } }],
    });
    expect(request.activites[0].piecesJustif).toHaveLength(3);
    expect((await get(PATHS.alertes)).alertes).toMatchObject([
      { actionUrl: `/#/upload?reference=${request.referenceDS}` },
    ]);
    expect((await get(PATHS.evenements)).evenementsDto).toHaveLength(1);
  });
});

it('opens the portal once with a token', async () => {
  const { ask, get } = await visit();
  const authToken = (await get(PATHS.ssoTempToken)).generatedToken;
  expect((await ask('POST', '/public/portail', { authToken })).body).toEqual({ prenom: 'Camille' });
  // The token was spent by the call above, so the same one no longer identifies anybody.
  expect((await ask('POST', '/public/portail', { authToken })).status).toBe(401);
});
