/*
 * Exercises the withdrawal routes as a logged-in saver would: which savings are open, what a sale
 * pays, which orders are refused, and how schedules are kept. `saver` visits with a login and adds
 * calls to the browser it gets, while `sale` and `partial` build the bodies that the tables vary.
 * An order needs a confirmation first, whose event id travels with it. Several tests then read
 * savings, requests or alerts again after a cancellation, to see that nothing stays behind. The
 * amounts expected rest on the data behind each login.
 */
import {
  type DemandeService,
  PATHS,
  type PositionEligible,
  RACHAT_PATHS,
  type SimulationRachat,
} from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { found } from '../../http/refusal';
import { recordOperation } from '../../records/operations';
import { line } from '../../savers/orders';
import { S101 } from '../../savers/plans';
import { ANY_OPERATION, visit } from '../../../testing/visit';

const MARRIAGE = { idSousMotif: 'SM-203', dateMotif: '2026-02-14' };
const HOME = { idSousMotif: 'SM-201', dateMotif: '2026-02-14' };
const EXCEPTIONAL = { idSousMotif: 'SM-211', dateMotif: '2026-03-14' };

/**
 * The defaults aim at the available units of F01 in S101, so a row spells out just what differs.
 * `avoirs` may also be INDISPO, or TOTAL to draw on both kinds.
 */
const sale = (montant: number, avoirs = 'DISPO', idFonds = 'F01', idDispositif = 'S101') => ({
  idDispositif,
  idFonds,
  montant,
  avoirs,
});
const partial = (...instructions: object[]) => ({ type: 'PARTIEL', instructions });

/**
 * Spreads the whole browser into the result, so a test can take `ask`, `get` or `run` beside the
 * helpers added here.
 */
async function saver(login = '10000050') {
  const browser = await visit(login);
  const { ask, get } = browser;
  return {
    ...browser,
    eligible: async (query = {}): Promise<PositionEligible[]> =>
      (await get(`${RACHAT_PATHS.positionsEligibles}?${new URLSearchParams(query).toString()}`)).dispositifs,
    simulate: async (body: object): Promise<SimulationRachat> =>
      (await ask('POST', RACHAT_PATHS.simulation, body)).body,
    requests: (): Promise<DemandeService[]> => get(PATHS.demandes),
    // Asks for a confirmation before every order and sends its id as `codeVerify`. The code fields
    // come after the spread, so a body can't replace them. The whole answer is returned, not just
    // its body, because the refusal tests compare the status.
    async order(body: object, path: string = RACHAT_PATHS.rachats) {
      const { idEvenement } = (await ask('POST', PATHS.confirmOperation, ANY_OPERATION)).body;
      return ask('POST', path, { ...body, code: '111111', codeVerify: idEvenement });
    },
  };
}

describe('eligible savings', () => {
  it.each([
    ['a marriage', MARRIAGE, ['S101', 'S102', 'S501']],
    ['a home', HOME, ['S101', 'S102', 'S201', 'S202', 'S203', 'S501']],
    [
      'disability',
      { idSousMotif: 'SM-208', dateMotif: '2020-01-01' },
      ['S101', 'S102', 'S201', 'S202', 'S203', 'S204', 'S501'],
    ],
    ['another company', { ...MARRIAGE, idEnt: 'E200' }, []],
  ])('opens for %s', async (_case, query, plans) => {
    const { eligible } = await saver('10000001');
    // `toEqual` on the list of ids also fixes the order of the plans, and the empty list shows
    // that another company is answered with no plans rather than with an error.
    expect((await eligible(query)).map(({ idDispositif }) => idDispositif)).toEqual(plans);
  });

  it('leave out the units that a switch can’t move either, available or not', async () => {
    const [plan] = await (await saver('10000040')).eligible(MARRIAGE);
    // On an array `toMatchObject` still compares the length, so a third blockage would fail here
    // even though fields left out of these objects are ignored.
    expect(plan?.blocages).toMatchObject([
      { motif: 'NANTISSEMENT', avoirs: 'DISPO', montant: 225.6, dateFin: '2026-07-12' },
      { motif: 'SAISIE', avoirs: 'INDISPO', montant: 874.6 },
    ]);
    expect(plan?.fonds.find(({ idFonds }) => idFonds === 'F07')?.nbPartsDispo).toBe(12.5);
    expect(plan?.fonds.map(({ idFonds }) => idFonds)).not.toContain('F05');
  });

  it('leave out what is seized, and say so', async () => {
    const { eligible } = await saver('10000053');
    expect(await eligible()).toMatchObject([
      { mtBrutDispoTot: 2000, blocages: [{ motif: 'SAISIE', montant: 1000 }] },
    ]);
  });

  // The order is for 500 of the 1000 available, so 500 stays eligible and the operation is listed
  // as under way. Deleting it must bring back the 1000 and empty that list.
  it('leave out what a withdrawal sells, until it is cancelled', async () => {
    const { eligible, order, ask } = await saver();
    const { idOpeInd } = (await order(partial(sale(500)))).body.operationsIndividuellesDto[0];
    expect((await eligible())[0]).toMatchObject({
      mtBrutDispoTot: 500,
      insOpeEnCours: [{ idOpeInd, avoirs: 'DISPO' }],
    });
    await ask('DELETE', `/api/operation/${idOpeInd}`);
    expect((await eligible())[0]).toMatchObject({ mtBrutDispoTot: 1000, insOpeEnCours: [] });
  });

  it('leave out both kinds that switches sell, the due maturities first', async () => {
    const { eligible, run } = await saver();
    // These operations are recorded straight into the run, without the routes and their checks.
    // That lets the last one sell 200 when no available units are left.
    const of = { run, saver: found(run.saver('10000050')) };
    for (const amount of [800, 700]) {
      const [sells, buys] = [[line(S101, 'F01', amount)], [line(S101, 'F07', amount)]];
      recordOperation(of, { type: 'ARB', by: 'LIBRE', sells, buys });
    }
    // Nothing available is left for it, and it takes no locked savings instead.
    const sells = [line(S101, 'F01', 200)];
    recordOperation(of, { type: 'RACH_AE', by: 'TOTAL', sells, payments: [{ type: 'VIROUT' }] });
    // The expected units follow from a price of about 142.37. The switch of 800 takes 5.6192
    // available units, which leaves 200 of the 1000. The switch of 700 takes that 200 (1.4048
    // units), then 500 of locked savings (3.512 units). The newest operation comes first, and the
    // withdrawal of 200 adds no entry because nothing available was left for it.
    expect((await eligible())[0]?.insOpeEnCours).toMatchObject([
      { avoirs: 'DISPO', nombreDeParts: 1.4048 },
      { avoirs: 'INDISPO', nombreDeParts: 3.512 },
      { avoirs: 'DISPO', nombreDeParts: 5.6192 },
    ]);
  });
});

describe('a withdrawal', () => {
  // In F01 a sale of 500 pays 478.5, so 4.3 % goes in levies. The sale of 4000 splits into 1000
  // available and 3000 locked, which pay 957 and 2871. A TOTAL order for 1200 also pays 957: it
  // sells the units held, now worth 1000, instead of failing on the amount.
  it.each([
    ['the levies on its gain', '10000050', partial(sale(500)), [['DISPO', 478.5, 'VIROUT']]],
    [
      'both kinds apart',
      '10000050',
      { ...MARRIAGE, ...partial(sale(4000, 'TOTAL')) },
      [
        ['DISPO', 957, 'VIROUT'],
        ['INDISPO', 2871, 'VIROUT'],
      ],
    ],
    [
      'all units, though they are worth less than when they were chosen',
      '10000050',
      { type: 'TOTAL', instructions: [sale(1200)] },
      [['DISPO', 957, 'VIROUT']],
    ],
    ['a cheque', '10000053', partial(sale(100, 'DISPO', 'F11')), [['DISPO', 97.5, 'CHQOUT']]],
    [
      'a blocked account',
      '10000052',
      partial(sale(100, 'DISPO', 'CCB1', 'S601')),
      [['DISPO', 100, 'ENTPAY']],
    ],
    [
      'the whole remainder',
      '10000054',
      { ...EXCEPTIONAL, ...partial(sale(4500, 'INDISPO', 'F11')) },
      [['INDISPO', 4500, 'VIROUT']],
    ],
  ])('is simulated with %s', async (_what, login, body, expected) => {
    const { operationsIndividuellesDto } = await (await saver(login)).simulate(body);
    // Each operation is flattened to its kind, its net amount and the types of its payments. A
    // second payment would lengthen the row and fail the comparison.
    expect(
      operationsIndividuellesDto.map(one => [
        one.typeAvoirs,
        one.montantNet,
        ...one.reglements.map(({ type }) => type),
      ]),
    ).toEqual(expected);
  });

  // Several rows sit just past a limit that another test shows to be allowed: 4500.01 fails where
  // 4500 is simulated, and 1000.01 fails against 1000 available. Two lines of 600 would each pass
  // alone, so the limit must be applied to their sum of 1200. A 422 stands for a choice that the
  // rules exclude, a 404 for an unknown batch, and a 409 for a saver or employer whose situation
  // forbids the withdrawal.
  it.each([
    ['nothing', '10000050', partial(sale(0)), 422],
    ['a third decimal', '10000050', partial(sale(1.234)), 422],
    ['a cent too much', '10000050', partial(sale(1000.01)), 422],
    ['too much in two lines', '10000050', partial(sale(600), sale(600)), 422],
    ['unavailable savings without a case', '10000050', partial(sale(10, 'INDISPO')), 422],
    [
      'an event too long ago',
      '10000050',
      { ...MARRIAGE, dateMotif: '2025-09-14', ...partial(sale(10)) },
      422,
    ],
    ['an event to come', '10000050', { ...MARRIAGE, dateMotif: '2026-03-15', ...partial(sale(10)) }, 422],
    [
      'a notary for a marriage',
      '10000050',
      { ...MARRIAGE, flagReglementTiers: true, ...partial(sale(10)) },
      422,
    ],
    ['an unknown batch', '10000050', { ...HOME, idLotUpload: 'LOT-1', ...partial(sale(10)) }, 404],
    [
      'a cent above the remainder',
      '10000054',
      { ...EXCEPTIONAL, ...partial(sale(4500.01, 'INDISPO', 'F11')) },
      422,
    ],
    ['an opposition', '10000056', { ...MARRIAGE, ...partial(sale(10, 'INDISPO', 'F04')) }, 409],
    ['an employer who allows none', '10000058', { ...MARRIAGE, ...partial(sale(10, 'INDISPO', 'F04')) }, 409],
  ])('is refused for %s', async (_why, login, body, status) => {
    expect((await (await saver(login)).order(body)).status).toBe(status);
  });

  it.each([
    [
      'its proofs',
      '10000050',
      { ...MARRIAGE, ...partial(sale(10, 'INDISPO')) },
      { type: 'rachat', statut: 'ATT_PJ' },
    ],
    ['a check', '10000055', partial(sale(30_000, 'DISPO', 'F11')), { type: 'RETENTION_DISPO' }],
  ])('waits for %s in a request that is cancelled with it', async (_what, login, body, request) => {
    const { order, requests, ask, get } = await saver(login);
    // Asks for one alert code, so that other alerts of the same saver can't disturb the count.
    const alertes = async () => (await get(`${PATHS.alertes}?codes=RACHAT-JUSTIFICATIFS`)).alertes;
    // The operation carries two keys: `idOpeInd` cancels it, and `referenceDS` ties it to the
    // request and to the upload address in the alert.
    const { idOpeInd, referenceDS } = (await order(body)).body.operationsIndividuellesDto[0];
    expect(await requests()).toMatchObject([{ ...request, referenceDS }]);
    expect(await alertes()).toMatchObject([{ actionUrl: `/#/upload?reference=${referenceDS}` }]);
    // It is the operation that is deleted, not the request. The request and its alert must both go
    // with it, or the saver would still be asked for files that serve nothing.
    await ask('DELETE', `/api/operation/${idOpeInd}`);
    expect(await requests()).toEqual([]);
    expect(await alertes()).toEqual([]);
  });

  it('waits for no proofs when it is the exceptional release', async () => {
    const { order, requests } = await saver('10000054');
    const { body } = await order({ ...EXCEPTIONAL, ...partial(sale(100, 'INDISPO', 'F11')) });
    // Checks that the order went through first: without an operation, the missing request below
    // would prove nothing.
    expect(body.operationsIndividuellesDto).toHaveLength(1);
    expect(body.operationsIndividuellesDto[0].idDS).toBeFalsy();
    expect(await requests()).toEqual([]);
  });

  // The first row sends no files either, yet expects 404 and not 422, so ownership of the contract
  // has to be settled before the content is judged.
  it.each([
    ['another saver’s contract', 'C-3013/A-3013', 'SM-208', 404],
    ['a case that contracts lack', 'C-3001/A-3001', 'SM-203', 422],
    ['no files', 'C-3001/A-3001', 'SM-208', 422],
  ])('from a contract is refused for %s', async (_why, contract, idSousMotif, status) => {
    const { ask } = await saver('10000001');
    const body = { idSousMotif, dateMotif: '2026-03-01' };
    expect((await ask('POST', `/api/rachats/contrats/${contract}`, body)).status).toBe(status);
  });
});

describe('a schedule', () => {
  // A schedule that is accepted as it stands: 200 a month up to 6000, which makes 30 instalments.
  // The refusals below change a few fields of it.
  const MONTHLY = {
    idEnt: 'E100',
    codeRegroupement: 'ER',
    natureFiscale: 'RETRAITE_ES',
    frequence: 'Mensuelle',
    moisExecution: '2026-03-15',
    montant: 200,
    montantTotal: 6000,
  };

  it('is listed until it is deleted', async () => {
    const { order, get, ask } = await saver('10000051');
    const { id } = (await order(MONTHLY, RACHAT_PATHS.programmes)).body;
    expect(await get(RACHAT_PATHS.programmes)).toMatchObject([
      { id, montantRestant: 6000, dateProchaineExecution: '2026-03-15' },
    ]);
    await ask('DELETE', `${RACHAT_PATHS.programmes}/${id}`);
    expect(await get(RACHAT_PATHS.programmes)).toEqual([]);
  });

  // The pocket holds 6000, so a cent more is refused, and so are 31 instalments of 200, which come
  // to 6200. In that row `montantTotal: undefined` overrides the 6000 of `MONTHLY`, so the number
  // of instalments alone sets the total. The same 200 that passes monthly is too small yearly, so
  // the minimum depends on the frequency.
  it.each([
    ['a saver at work', '10000050', {}, 409],
    ['an instalment too small', '10000051', { frequence: 'Annuelle' }, 422],
    ['a total above the pocket', '10000051', { montantTotal: 6000.01 }, 422],
    ['too many instalments', '10000051', { montantTotal: undefined, nombreOccurrencesDemande: 31 }, 422],
    [
      'a company without schedules',
      '10000051',
      { idEnt: 'E200', codeRegroupement: 'ES', montantTotal: 600 },
      422,
    ],
  ])('is refused for %s', async (_why, login, changes, status) => {
    const { order } = await saver(login);
    expect((await order({ ...MONTHLY, ...changes }, RACHAT_PATHS.programmes)).status).toBe(status);
  });
});
