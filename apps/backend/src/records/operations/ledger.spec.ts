/*
 * Checks the operations ledger from two sides: orders are recorded by direct calls, while
 * holdings, yearly figures and events are mostly read back over the API, so both must see the same
 * run. `saver` opens that run and returns its handle with readers for it; the order constants are
 * templates that the cases spread and vary. A typical case records an order, then cancels, pays or
 * books it, and compares the balances around each step. Expected amounts build on what the saver
 * starts with, so a case needs a visit of its own and its steps in the order written.
 */
import { readFileSync } from 'node:fs';
import type { Evenement, PositionDispositif } from '@zuv/models';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { z } from 'zod';
import { Fields } from '../../http/fields';
import { found } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import { euros } from '../../http/schemas';
import { total } from '../../savers/money';
import { fee, line, type Order } from '../../savers/orders';
import { S101, S102, S201 } from '../../savers/plans';
import { visit } from '../../../testing/visit';
import { eventsFor } from '../journal';
import { freePositions, operationOf, operationsFor, payOperation, placeOrder, recordOperation } from '.';

/**
 * The default saver starts with 5241 € in fund F01 of S101: 1241 € already available and 4000 €
 * locked until 2029-06-01. Many expected amounts below are derived from these two maturities.
 */
async function saver(login = '10000001') {
  const browser = await visit(login);
  // The handle that the ledger functions take. It uses the browser's own run, otherwise a recorded
  // order would not show in the API's answers.
  const of = { run: browser.run, saver: found(browser.run.saver(login)) };
  const plans = async (query = ''): Promise<PositionDispositif[]> =>
    (await browser.get(`/api/individu/dispositifs${query}`)).listPositionsSalarieDispositifsDto;
  return {
    ...browser,
    of,
    plans,
    book: (id: string) => browser.ask('POST', `/local/operations/${id}`),
    /** Amounts by maturity. */
    held: async (plan: string, fund: string) =>
      Object.fromEntries(
        (await plans())
          .find(one => one.idDispositif === plan)
          ?.positionsSalarieFondsDto.find(one => one.idFonds === fund)
          ?.positionSalarieFondsEchDto.map(({ dtEcheance, mtBrut }) => [dtEcheance, mtBrut]) ?? [],
      ),
  };
}

/**
 * Buys of 148.50 € plus 1.50 € of fees give a gross of 150 €, as no amount is stated. The matching
 * of 100 € is gross too, and 90.30 € of it is left after levies.
 */
const PAYMENT: Order = {
  type: 'SOUS',
  by: 'VV',
  buys: [line(S101, 'F07', 100), line(S201, 'F05', 48.5)],
  matching: [line(S101, 'F07', 100)],
  fees: [fee('OI-VVDF-TRAITEMENT', 1.5)],
  payments: [{ type: 'PRELEV' }],
};
/**
 * Payment by card makes the order start as EN_COURS, so it sends no mail and `amountsOf` doesn't
 * yet compare its net with its uses.
 */
const BY_CARD: Order = { ...PAYMENT, payments: [{ type: 'CBQIN' }] };
/**
 * RACH_AE sells from maturities already available, unless the sale says otherwise. The transfer
 * states no amount, so it gets the whole net.
 */
const withdrawal = (amount: number): Order => ({
  type: 'RACH_AE',
  by: 'PARTIEL',
  sells: [line(S101, 'F01', amount)],
  payments: [{ type: 'VIROUT' }],
});

// A frozen `Date.now` would otherwise reach later cases and distort when their card payments
// expire.
afterEach(() => vi.restoreAllMocks());

describe('operations', () => {
  it('add up to the cent, for every saver, and no two share a reference', async () => {
    const { run } = await visit();
    const all = run.everybody().flatMap(one => operationsFor({ run, saver: one }));
    // Seeds without an id get a reference built from the last three digits of the login, the first
    // of 10000002 being OI-2001, so logins that share those digits would clash.
    expect(new Set(all.map(({ idOpeInd }) => idOpeInd)).size).toBe(all.length);
    for (const one of all.filter(({ statut }) => statut === 'CPTA')) {
      const net = total([one.montantNet ?? 0, one.montantNetAbondement ?? 0]);
      const fees = one.frais.map(({ montantTTC }) => -montantTTC);
      // What is sold is the source of the money, so it must stay out of the uses summed below.
      const sold = one.instructions.filter(
        ({ indicateurArbitrage }) => indicateurArbitrage === 'Source' || one.type.startsWith('RACH'),
      );
      const bought = one.instructions.filter(each => !sold.includes(each)).map(each => each.montantNet ?? 0);
      const out = one.reglements.filter(({ type }) => !['PRELEV', 'CHQIN', 'CBQIN'].includes(type));
      // Gross and matching less fees must equal both nets. With the figures of `PAYMENT`: 150 +
      // 100 - 1.50 - 9.70 = 238.80 = 148.50 + 90.30.
      expect(total([one.montantBrut ?? 0, one.montantBrutAbondement ?? 0, ...fees]), one.idOpeInd).toBe(net);
      expect(total([...bought, ...out.map(({ montant }) => montant)]), one.idOpeInd).toBe(net);
    }
  });

  it('that a saver starts with are due on working days to come', async () => {
    const { run } = await visit();
    // Days compare as ISO strings, and today itself is not due. Sunday is 0 and Saturday 6, so the
    // remainder by 6 is zero just for weekends; a bare date is parsed as UTC, hence the UTC
    // weekday.
    const isDue = (day: string) => day > run.today && new Date(day).getUTCDay() % 6 !== 0;
    const inProgress = run
      .everybody()
      .flatMap(one => operationsFor({ run, saver: one }))
      .filter(({ statut }) => statut === 'FIN_SAISIE' || statut === 'VALIDE');
    // Only dates still ahead count: lines without an actual valuation date, and payment dates as
    // long as no payment has been issued.
    const planned = inProgress.flatMap(one => [
      ...one.instructions.filter(({ dateVlReel }) => !dateVlReel).map(line => line.dateVlExecution),
      ...(one.reglements.some(({ statut }) => statut === 'EMIS')
        ? []
        : [one.datePrevReglementFCP, one.datePrevReglementCCB]),
    ]);
    const days = planned.filter(day => typeof day === 'string');
    // Without a minimum, the next check would also pass on an empty list.
    expect(days.length).toBeGreaterThan(20);
    expect(days.filter(day => !isDue(day))).toEqual([]);
  });

  it('get a reference, an event that lasts, and a mail; the year’s figures follow, also back', async () => {
    const { of, get, ask } = await saver();
    const figures = async () => [
      (await get('/api/individu/abondement/E100')).abondementRestant,
      (await get('/api/individu/contributions')).montantEpargne,
    ];
    // Can be called only after the order is recorded, because `idOpeInd` is declared further down.
    const event = async () =>
      ((await get('/api/individu/evenements')).evenementsDto as Evenement[]).find(
        one => one.idEntiteDeclenchement === idOpeInd,
      );
    const onCancel = vi.fn();
    const { idOpeInd, ...operation } = recordOperation(of, { ...PAYMENT, onCancel });
    expect(operation).toMatchObject({ montantBrut: 150, montantNet: 148.5, montantNetAbondement: 90.3 });
    expect(of.saver.messages[0]?.texte).toContain(idOpeInd);
    // Both figures move by gross amounts: 640 - 100 of matching, not 90.30, and 3450 + 150 paid
    // in.
    expect(await figures()).toEqual([540, 3600]);
    const before = await event();
    expect(before?.codeProduit).toBe('EVT-IND-SOUS-EN-COURS');

    await ask('DELETE', `/api/operation/${idOpeInd}`);
    expect(onCancel).toHaveBeenCalledOnce();
    expect(await figures()).toEqual([640, 3450]);
    // The cancelled operation keeps its event: the id is the same and only the code changes.
    expect(await event()).toMatchObject({ id: before?.id, codeProduit: 'EVT-IND-SOUS-ANNULE' });
  });

  it('are refused when they don’t add up', async () => {
    const { of } = await saver();
    // One cent too much makes the net 148.51 €, while the buys still use 148.50 €.
    expect(() => recordOperation(of, { ...PAYMENT, amount: 150.01 })).toThrow(RangeError);
  });

  it('hold back what they sell until they are cancelled', async () => {
    const { of, ask } = await saver();
    const free = () => freePositions(of).find(({ part }) => part === S101)?.holdings[0];
    const { idOpeInd } = recordOperation(of, withdrawal(241));
    // The sale takes from the earliest maturity first: 1241 - 241 leaves 1000, and the 4000 still
    // locked is untouched.
    expect(free()).toMatchObject({ amount: 5000, releases: [{ amount: 1000 }, { amount: 4000 }] });
    await ask('DELETE', `/api/operation/${idOpeInd}`);
    expect(free()?.amount).toBe(5241);
  });

  it('sell nothing that a maturity leaves on its fund', async () => {
    const { of, book, held } = await saver();
    const { idOpeInd } = recordOperation(of, {
      type: 'ECHLEG',
      by: 'ECHLEG',
      sells: [line(S101, 'F01', 1241)],
      buys: [line(S101, 'F07', 500), line(S101, 'F01', 741, { stays: true })],
    });
    // `movedBy` nets the 741 € that stays against the sale, so just 500 € is held back: 5241 - 500
    // = 4741.
    expect(freePositions(of).find(({ part }) => part === S101)?.holdings[0]?.amount).toBe(4741);
    // Both orders are recorded before either is booked. Together they take 500 + 741 = 1241,
    // exactly what is available, so counting the staying money as sold would make the second
    // booking fail.
    for (const id of [recordOperation(of, withdrawal(741)).idOpeInd, idOpeInd]) {
      expect((await book(id)).status).toBe(200);
    }
    expect(await held('S101', 'F01')).toEqual({ '2029-06-01': 4000 });
  });

  it('wait for their card: paid, overtaken, or given up after a quarter of an hour', async () => {
    const { of, get } = await saver();
    const statut = (id: string) => operationOf(of, id).statut;
    const first = recordOperation(of, BY_CARD).idOpeInd;
    expect([statut(first), of.saver.messages.length]).toEqual(['EN_COURS', 0]);
    expect((await get('/api/individu/abondement/E100')).abondementRestant).toBe(640);
    // Recording a new order cancels the card payment that still waits, so `first` can't be paid
    // any more.
    const second = recordOperation(of, BY_CARD).idOpeInd;
    payOperation(of, second);
    expect(() => payOperation(of, first)).toThrow('n’attend plus');
    const third = recordOperation(of, BY_CARD).idOpeInd;
    // The limit is inclusive, so fifteen minutes later `third` is given up the next time the
    // ledger is read. `second` has passed its limit as well, but is no longer unpaid and stays
    // VALIDE.
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 15 * 60_000);
    expect([first, second, third].map(statut)).toEqual(['ANNULE', 'VALIDE', 'ANNULE']);
    expect(of.saver.messages).toHaveLength(1);
  });
});

describe('booking', () => {
  it('locks new money as its plan says, opens a sub-plan, and leaves the past alone', async () => {
    const { of, book, held, plans } = await saver('10000002');
    const past = await plans('?date=31/12/2025');
    const { idOpeInd } = recordOperation(of, PAYMENT);
    expect((await book(idOpeInd)).body).toMatchObject({ statut: 'CPTA', dateComptabilisation: '2026-03-14' });
    // The 100 € paid in and the 90.30 € of net matching share fund and maturity, so they merge
    // into one amount.
    expect(await held('S101', 'F07')).toEqual({ '2031-06-01': 190.3 });
    expect(await held('S201', 'F05')).toEqual({ '2100-01-01': 48.5 });
    expect(total((await plans()).map(({ mtBrut }) => mtBrut))).toBe(2500 + 148.5 + 90.3);
    expect((await plans('?date=31/12/2025')).map(({ mtBrut }) => mtBrut)).toEqual(
      past.map(({ mtBrut }) => mtBrut),
    );
    // Once booked, the operation is no longer in progress, so a second booking can't add the money
    // twice.
    expect((await book(idOpeInd)).status).toBe(409);
  });

  it('frees what is paid into the retirement plan of who has retired', async () => {
    const { of, book, plans } = await saver('10000051');
    await book(recordOperation(of, PAYMENT).idOpeInd);
    // The 48.50 € just paid in counts as available at once, because booking passes a retired
    // saver's positions through `afterRetirement`.
    expect((await plans())[0]).toMatchObject({ idDispositif: 'S201', mtBrut: 6048.5, mtBrutDispo: 6048.5 });
  });

  it('moves a switch with its maturities, except into a retirement plan', async () => {
    const { of, book, held } = await saver();
    const buys = [line(S102, 'F11', 1000), line(S201, 'F05', 1000)];
    await book(
      recordOperation(of, { type: 'ARB', by: 'LIBRE', sells: [line(S101, 'F01', 2000)], buys }).idOpeInd,
    );
    expect(await held('S101', 'F01')).toEqual({ '2029-06-01': 3241 });
    // The sale of 2000 € takes 1241 available and 759 locked. Half of it goes to S102, which keeps
    // the maturities in proportion: 620.50 and 379.50. The half for S201 gets that plan's own lock
    // instead.
    expect(await held('S102', 'F11')).toEqual({ '2025-06-01': 620.5, '2029-06-01': 379.5 });
    expect(await held('S201', 'F05')).toEqual({ '2100-01-01': 5210.4 });
  });

  it('never withdraws more than is available, and ends the withdrawal’s request', async () => {
    const { of, book, held, get } = await saver();
    // Recording doesn't compare the sale with the holdings; booking does. Only 1241 € is
    // available, so one cent more is refused and the holdings stay as they were.
    expect((await book(recordOperation(of, withdrawal(1241.01)).idOpeInd)).status).toBe(409);
    expect(await held('S101', 'F01')).toEqual({ '2025-06-01': 1241, '2029-06-01': 4000 });
    expect((await book('OI-4096')).body).toMatchObject({
      montantNet: 496.61,
      reglements: [{ statut: 'EMIS' }],
    });
    expect(await held('S102', 'F04')).toEqual({ '2026-03-14': 791.2, '2028-06-01': 196 });
    // The identity that another request asks for is still to be proved.
    expect(await get('/api/demande')).toMatchObject([{ id: 'DS-1002' }]);
  });
});

describe('a post that moves money', () => {
  // Only the first row has readable amounts, so it alone gets as far as the wrong code and its
  // 403. A number that is no valid amount gives 422; a wrong type or a missing field gives 400.
  it.each([
    [{ montant: 12.5, lignes: [{ valeur: 50 }] }, 403],
    [{ montant: -5, lignes: [] }, 422],
    [{ montant: 1.234, lignes: [] }, 422],
    [{ montant: 5, lignes: [{ valeur: 0.001 }] }, 422],
    [{ montant: '5.00', lignes: [] }, 400],
    [{ montant: 5, lignes: [{ valeur: null }] }, 400],
    [{ lignes: [] }, 400],
  ])('reads %j before it looks at the wrong code: %d', async (values, status) => {
    const { of } = await saver();
    const body = new Fields({ ...values, code: '000000' });
    // The check of rights is stubbed out, which leaves the order of reading and code to be tested.
    const post = () =>
      placeOrder({ ...of, body, needs: () => undefined } as unknown as SaverCall, 'REMBOURSEMENT', () => {
        body.read(z.object({ lignes: z.array(z.object({ valeur: euros })) }));
        return withdrawal(body.amount('montant'));
      });
    expect(post).toThrow(expect.objectContaining({ status }));
  });
});

describe('a threshold', () => {
  // A threshold on the fund's own instrument is reported under the fund's id, without label or
  // currency; another instrument brings both.
  it.each([
    ['INS-F01', ['F01', undefined, undefined]],
    ['INS-ORV', ['INS-ORV', 'Orvane Inc.', 'USD']],
  ])('on %s tells whose price it waits for', async (instrument, expected) => {
    const { of } = await saver();
    const sale = line(S101, 'F01', 100, { threshold: { direction: 'PLANCHER', value: 36.5, instrument } });
    const [sold] = recordOperation(of, { ...withdrawal(100), sells: [sale] }).instructions;
    expect([sold?.idSousJacent, sold?.libelleSousJacent, sold?.deviseSeuil]).toEqual(expected);
  });
});

describe('the journal', () => {
  const texts = (name: string): Record<string, string> =>
    JSON.parse(readFileSync(new URL(`../../../../qeb/texts/fr-FR/${name}.json`, import.meta.url), 'utf8'));

  // Collects the text keys that the savers' starting history needs and expects none to be missing.
  // An event has a button only if it carries a document, and the statement type in its data, where
  // present, replaces its code.
  it('has a text for every event, document, operation and fee of every saver', async () => {
    const { run } = await visit();
    const known = { ...texts('journal'), ...texts('vuxo-core/operations') };
    const keys = run.everybody().flatMap(one => [
      ...eventsFor({ run, saver: one }).map(({ codeProduit }) => `ui.page.journal.listop.${codeProduit}`),
      ...eventsFor({ run, saver: one })
        .filter(({ idRU }) => idRU)
        .map(({ codeProduit, data }) => JSON.parse(data ?? '{}').EDI_TYPE_RELEVE ?? codeProduit)
        .map(code => `ui.page.journal.listop.button.${code}`),
      ...operationsFor({ run, saver: one }).flatMap(({ codeLibelleComm, frais }) => [
        `operation.codeLibelleComm.${codeLibelleComm}`,
        // The social levies share one row.
        ...frais
          .filter(each => !each.nomProduit.startsWith('PS'))
          .map(each => `operation.frais.libelle.${each.nomProduit}`),
      ]),
    ]);
    expect(keys.filter(key => !(key in known))).toEqual([]);
  });
});
