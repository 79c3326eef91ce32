/*
 * Tests the contract routes from the outside: new allocations, payments into a compartment, and
 * the debit mandate. `saver` opens a visit for one test account and wraps the calls; its `state`,
 * `options` and `scheduled` read back through the API what a change has done. Writes go through
 * `confirmed`, which first asks for a confirmation and then sends its id along with the code.
 * Expected figures are mostly given as differences from `START`.
 */
import type { Affiliation, VersementProgramme } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { ANY_OPERATION, visit } from '../../../testing/visit';

/**
 * The arguments stand in the order of `shares` in `START`: managed, F14, F07. The default profile
 * is the one that `START` has, so a split without a profile leaves it alone.
 */
const split = (managed: number, F14: number, F07: number, profilDeRisque = 'EQUILIBRE') => ({
  investissementAHorizon: { pourcentage: managed, profilDeRisque },
  investissementsLibres: Object.entries({ F14, F07 }).map(([idFonds, pourcentage]) => ({
    idFonds,
    pourcentage,
  })),
});
const CHEQUE = { montantVersement: 1000, modeReglement: 'CHQIN' };
const DEBIT = { ...CHEQUE, modeReglement: 'PRELEV' };

async function saver(number = 45, compartment = 'VVDF') {
  // The number picks both the login and the contract: 45 gives 10000045 and A-3045. The cases rely
  // on how these accounts differ, such as 46, which has no mandate at first.
  const { ask, get } = await visit(`100000${number}`);
  const contract = `/api/individu/affiliations/A-30${number}`;
  const own = `${contract}/compartiments/${compartment}`;
  const confirmed = async (url: string, body: object, code = '111111') => {
    // Each write gets a confirmation of its own. The code 111111 is accepted; a test passes
    // another one to be refused.
    const { idEvenement } = (await ask('POST', '/api/individu/confirmOperation', ANY_OPERATION)).body;
    return ask('POST', url, { ...body, code, codeVerify: idEvenement });
  };
  const affiliation = async (): Promise<Affiliation> => (await get('/api/individu/per/affiliations'))[0];
  return {
    ask,
    get,
    affiliation,
    options: () => get(`${own}/options`),
    change: (body: object) => confirmed(`${own}/repartition`, body),
    pay: (body: object) => confirmed(`${own}/versement`, body),
    /** What the lines of the schedule pay in, with the profile of a managed part. */
    scheduled: async () => {
      const [schedule]: VersementProgramme[] = await get('/api/individu/versements/programmes');
      return schedule!.vvpInstruction.map(({ montantNet, profilRisque }) => [montantNet, profilRisque]);
    },
    sign: (iban: string, code?: string) =>
      confirmed(`${contract}/mandat`, { iban, bic: 'XIQBFRPPXXX' }, code),
    /** Of the first compartment: its profile, the shares in force, and what each free fund holds. */
    state: async () => {
      // Relies on the managed part being listed before the free one. Funds are found by id, so
      // their order doesn't matter.
      const [managed, free] = (await affiliation()).compartiments[0]!.dispositifs;
      const funds = ['F14', 'F07'].map(id => free!.fonds!.find(({ idFonds }) => idFonds === id)!);
      return {
        profile: managed!.profilDeRisque,
        shares: [managed!, ...funds].map(({ pourcentage }) => pourcentage),
        held: funds.map(({ mtBrut }) => mtBrut),
      };
    },
  };
}

/**
 * Shares are percentages for managed, F14 and F07; `held` has amounts for the two free funds only.
 */
const START = { profile: 'EQUILIBRE', shares: [60, 30, 10], held: [3000, 1000] };

describe('a new allocation', () => {
  it('changes future payments and the profile at once, and leaves no switch waiting', async () => {
    const { change, state, options } = await saver();
    // The first change concerns future payments alone, so nothing is pending and the second is
    // accepted. That one names the holdings but no shares, so only the profile changes and no
    // switch is recorded.
    await change({ perimetre: 'FLUX', ...split(50, 50, 0) });
    await change({ perimetre: 'FLUX_STOCK', investissementAHorizon: { profilDeRisque: 'PRUDENT' } });
    expect(await state()).toEqual({ ...START, profile: 'PRUDENT', shares: [50, 50, 0] });
    expect(await options()).toMatchObject({ flux: true, stock: true });
  });

  it('moves the holdings when its switch is booked, and takes no second one before', async () => {
    const { change, state, ask } = await saver();
    // The compartment holds 10,000 in all, so 25% brings each free fund to 2,500. The shares for
    // future payments stay at 60/30/10, as the scope is the holdings alone.
    const order = { perimetre: 'STOCK', ...split(50, 25, 25) };
    const { body } = await change(order);
    // The same order is refused while the first switch waits; booking it is what moves the
    // amounts.
    expect((await change(order)).status).toBe(409);
    await ask('POST', `/local/operations/${body.referenceOperation}`);
    expect(await state()).toEqual({ ...START, held: [2500, 2500] });
  });

  it('is undone with its switch', async () => {
    const { change, state, ask } = await saver();
    // Changes profile, shares and holdings together, so that cancelling has to restore each of
    // them.
    const { body } = await change({ perimetre: 'FLUX_STOCK', ...split(10, 0, 90, 'DYNAMIQUE') });
    await ask('DELETE', `/api/operation/${body.referenceOperation}`);
    expect(await state()).toEqual(START);
  });

  it('takes a schedule along, and gives it back only where its switch had changed it', async () => {
    const { pay, change, scheduled, ask } = await saver();
    const undo = async (order: object) => {
      const { body } = await change({ ...split(20, 80, 0, 'PRUDENT'), ...order });
      const changed = await scheduled();
      await ask('DELETE', `/api/operation/${body.referenceOperation}`);
      return [changed, await scheduled()];
    };
    // The schedule gets a split of its own, all on F07, which differs from the compartment's
    // 60/30/10. Without that difference the two cases below could not be told apart.
    await pay({ ...DEBIT, periodicite: 'Mensuelle', jourPrelevement: 5, ...split(0, 0, 100) });
    // A switch of holdings leaves the schedule alone, and so must its cancellation.
    expect(await undo({ perimetre: 'STOCK' })).toEqual([[[1000, null]], [[1000, null]]]);
    // 1,000 split 20/80/0 gives 200 and 800, with no line for the zero. After cancelling, the
    // schedule follows the compartment's 60/30/10 and does not return to its first split on F07.
    expect(await undo({ perimetre: 'FLUX_STOCK' })).toEqual([
      [
        [200, 'PRUDENT'],
        [800, null],
      ],
      [
        [600, 'EQUILIBRE'],
        [300, null],
        [100, null],
      ],
    ]);
  });

  // Adds up to 100 without any free fund, so the cases that use it are refused for the state of
  // the compartment and not for the split.
  const managed = { perimetre: 'FLUX', investissementAHorizon: { pourcentage: 100 } };
  // The negative share belongs to a split that does total 100 (-10 + 60 + 50), so only the check
  // on the single percentage can refuse it.
  it.each<[string, number, string, object, number]>([
    ['a sum that is not 100', 45, 'VVDF', { perimetre: 'FLUX', ...split(50, 25, 24.99) }, 422],
    ['a negative share', 45, 'VVDF', { perimetre: 'FLUX', ...split(-10, 60, 50) }, 422],
    ['an unknown profile', 45, 'VVDF', { perimetre: 'FLUX', ...split(50, 25, 25, 'HARDI') }, 422],
    ['funds of another compartment', 45, 'CO', { perimetre: 'FLUX', ...split(50, 25, 25) }, 422],
    ['no scope', 45, 'VVDF', split(50, 25, 25), 422],
    ['a closed compartment', 47, 'CO', managed, 422],
    ['the holdings of an empty compartment', 48, 'VVDF', { ...managed, perimetre: 'STOCK' }, 422],
    ['a compartment that he has not', 45, 'ES', managed, 404],
  ])('is refused for %s', async (_case, number, compartment, body, status) => {
    expect((await (await saver(number, compartment)).change(body)).status).toBe(status);
  });
});

describe('a payment into a compartment', () => {
  it('without lines is invested by the shares in force, less its fee', async () => {
    const { pay, state, ask } = await saver();
    const { body } = await pay(CHEQUE);
    await ask('POST', `/local/operations/${body.referenceOperation}`);
    // A fee of 20 leaves 980 of the 1,000: 30% of that adds 294 to F14, and 10% adds 98 to F07.
    expect(await state()).toEqual({ ...START, held: [3294, 1098] });
  });

  // A cheque applies the new split at once, and its switch then blocks another change of holdings.
  // A card changes neither before it is paid.
  it.each([
    ['CHQIN', [0, 100, 0], false],
    ['CBQIN', START.shares, true],
  ])('by %s gives the shares %j until anything is paid', async (modeReglement, shares, isFree) => {
    const { pay, state, options } = await saver();
    await pay({ ...CHEQUE, modeReglement, perimetre: 'FLUX_STOCK', ...split(0, 100, 0) });
    expect((await state()).shares).toEqual(shares);
    expect((await options()).stock).toBe(isFree);
  });

  // Account 45 can pay by debit, as the schedule test shows, so its debit cases fail for the
  // reason that they name.
  it.each<[string, number, string, object]>([
    ['a contract that takes none', 47, 'VVDF', CHEQUE],
    ['the company’s contributions', 45, 'CO', CHEQUE],
    ['no amount', 45, 'VVDF', { ...CHEQUE, montantVersement: 0 }],
    ['more than the insurer takes', 45, 'VVDF', { ...CHEQUE, montantVersement: 40_000 }],
    ['a large debit without proofs', 45, 'VVDF', { ...DEBIT, montantVersement: 8000 }],
    ['a debit without mandate', 46, 'VVDF', DEBIT],
    ['a day that is not offered', 45, 'VVDF', { ...DEBIT, periodicite: 'Mensuelle', jourPrelevement: 6 }],
    ['a sum that is not 100', 45, 'VVDF', { ...CHEQUE, ...split(50, 25, 20) }],
  ])('is refused for %s', async (_case, number, compartment, body) => {
    expect((await (await saver(number, compartment)).pay(body)).status).toBe(422);
  });
});

it('makes a mandate active only with a sound IBAN and the right code', async () => {
  const { sign, affiliation } = await saver(46);
  // Replacing the final 4 by a 5 breaks the IBAN's check digits, which gives the 406; the 403
  // comes from a sound IBAN with a wrong code. The mandate is read after both, to see that neither
  // refusal stored the account.
  const iban = 'FR7699999000440000060000954';
  const mandate = async () => (await affiliation()).optionsVersement.mandat;
  expect([(await sign(`${iban.slice(0, -1)}5`)).status, (await sign(iban, '000000')).status]).toEqual([
    406, 403,
  ]);
  expect(await mandate()).toMatchObject({ iban: '' });
  await sign(iban);
  expect(await mandate()).toMatchObject({ iban, codeStatutMandat: 'ACT' });
});
