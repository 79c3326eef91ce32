/*
 * Exercises the routes on plans, their charts, managed parts and fund alerts through the calls
 * that `visit` hands out. Each test opens visits of its own, as a given login or as the default
 * saver, and changes state by requests or by recording an operation directly. The expected dates
 * rest on a run whose today is 14 March 2026. Charts are read through `historyOf`, so that tests
 * compare plain lists of points.
 */
import type { HistoriquePositions } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { found } from '../http/refusal';
import { recordOperation } from '../records/operations';
import { line } from '../savers/orders';
import { S101, S102, S203 } from '../savers/plans';
import { visit } from '../../testing/visit';

describe('plans', () => {
  it('shows what was held on a past day, and nothing before the plans began', async () => {
    const { get } = await visit();
    const on = async (date: string) =>
      (await get(`/api/individu/dispositifs?date=${date}`)).listPositionsSalarieDispositifsDto;
    const [past] = (await on('14/03/2025')).filter(
      (plan: { idDispositif: string }) => plan.idDispositif === 'S102',
    );
    // The chart over 12 months starts exactly on 14 March 2025, so its first point and the
    // position shown for that day must agree to the cent.
    expect(past.mtBrut).toBe((await historyOf(get, 'S102', 12))[0]?.montant);
    expect(await on('13/03/2020')).toEqual([]);
  });

  // Counts include both ends. Sixty months back give 61 points; three months are 90 days, so 13
  // weekly points from today back to day 84, plus the first day, make 14. In the last two rows the
  // plan began within the period, and the chart starts there instead: 14 January, 14 February and
  // 14 March make 3.
  it.each([
    ['10000001', 'S101,S102', 60, '2021-03-14', 61],
    ['10000001', 'S101,S102', 3, '2025-12-14', 14],
    ['10000011', 'S-H02', 12, '2026-01-14', 3],
    ['10000011', 'S-H14', 60, '2025-01-14', 15],
  ])('charts %s, %s over %d months from %s', async (login, ids, duree, first, count) => {
    const { get } = await visit(login);
    const points = await historyOf(get, ids, duree);
    expect(points[0]?.date).toBe(first);
    expect(points.at(-1)?.date).toBe('2026-03-14');
    expect(points).toHaveLength(count);
  });

  // Both are left out before the first day is looked for, so the chart is an empty list and not a
  // row of zeros.
  it('has no point for a plan without any history, nor for one that never held anything', async () => {
    expect(await historyOf((await visit('10000011')).get, 'S-H00', 12)).toEqual([]);
    expect(await historyOf((await visit()).get, 'S601', 12)).toEqual([]);
  });

  it('keeps the past of a part that was emptied', async () => {
    const { get, ask, run } = await visit('10000051');
    const before = await historyOf(get, 'S203', 12);
    const { idOpeInd } = recordOperation(
      { run, saver: found(run.saver('10000051')) },
      { type: 'RACH_AE', by: 'TOTAL', sells: [line(S203, 'F02', 200)], payments: [{ type: 'VIROUT' }] },
    );
    await ask('POST', `/local/operations/${idOpeInd}`);
    // `with` copies the list and replaces its last point alone, so every earlier amount must be
    // the same as before the sale. The emptied part stays in the chart only because `history` also
    // accepts a position that has a `before`.
    expect(await historyOf(get, 'S203', 12)).toEqual(before.with(-1, { date: '2026-03-14', montant: 0 }));
  });

  it('charts a part from the day on which its first money comes', async () => {
    const { get, ask, run } = await visit('10000033');
    const { idOpeInd } = recordOperation(
      { run, saver: found(run.saver('10000033')) },
      { type: 'ARB', by: 'LIBRE', sells: [line(S101, 'F04', 2500)], buys: [line(S102, 'F11', 2500)] },
    );
    await ask('POST', `/local/operations/${idOpeInd}`);
    // The chart adds both parts up, so money moved from one to the other must count once: 2500,
    // not 5000 or nothing.
    expect((await historyOf(get, 'S101,S102', 12)).at(-1)).toEqual({ date: '2026-03-14', montant: 2500 });
  });

  it('keeps to the saver’s own plans, contracts and alerts', async () => {
    const { ask, become } = await visit();
    await ask('POST', '/api/individu/alertesFonds', { idFonds: 'F01', type: 'REPORT' });
    const [alert] = (await ask('GET', '/api/individu/alertesFonds')).body;
    // The run stays the same and only the saver changes, so the alert still exists but belongs to
    // someone else.
    become('10000011');
    // The first address mixes the saver's own S-H02 with a foreign S101: one foreign id is enough
    // to refuse the whole chart.
    for (const [method, url] of [
      ['GET', '/api/individu/historiquePositions?idDispositifs=S-H02,S101&duree=3'],
      ['GET', '/api/individu/graphPilote/S102'],
      ['PUT', '/api/individu/optionsPilotage/dispositif/S102'],
      ['GET', '/api/individu/per/C-3001/A-3001/compartiments'],
      ['GET', '/api/individu/positionsFondsMigrees?numContrat=48213007&numAffilie=A-3001&date=01/01/2022'],
      ['DELETE', `/api/individu/alertesFonds/${alert.id}`],
    ] as const) {
      // The address is passed as the message too, so a failure tells which of the requests got
      // through.
      expect(await ask(method, url), url).toMatchObject({ status: 404 });
    }
  });
});

describe('a managed part', () => {
  it('follows a change of profile and horizon at once, everywhere', async () => {
    const { ask, get } = await visit();
    const save = (body: object) => ask('PUT', '/api/individu/optionsPilotage/dispositif/S401', body);
    expect((await save({ profil: 'PRUDENT', horizon: '10/2030' })).status).toBe(204);

    // The horizon is sent as a month and comes back as its first day. The chart and the
    // compartment are held against this same object, so they can't drift apart unnoticed.
    const changed = { profilRisque: 'PRUDENT', dateHorizon: '2030-10-01', flag: 5 };
    expect(await get('/api/individu/graphPilote/S401')).toMatchObject(changed);
    const { compartiments } = await get('/api/individu/per/C-4001/A-4001/compartiments');
    expect(compartiments).toMatchObject([
      { codeCompartiment: 'CO', libelleProfilInvestissement: 'Prudent', arbitrageHorizon: changed },
    ]);
    const { listPositionsSalarieDispositifsDto: plans } = await get('/api/individu/dispositifs');
    expect(plans[0].profilePilotageDto).toMatchObject({
      codeProfilDeRisque: 'PRUDENT',
      dateHorizonPlacement: '2030-10-01',
    });

    expect((await save({ profil: 'AUDACIEUX', horizon: '10/2030' })).status).toBe(422);
    // The month is the current one, and its first day already lies before today.
    expect((await save({ profil: 'PRUDENT', horizon: '03/2026' })).status).toBe(422);
  });

  it('previews another choice without saving it', async () => {
    const { get } = await visit();
    const preview = await get('/api/individu/graphPilote/S102?profil=DYNAMIQUE&dateHorizon=01/06/2028');
    expect(preview).toMatchObject({ profilRisque: 'DYNAMIQUE', dateHorizon: '2028-06-01', flag: 5 });
    // Read again without parameters, the chart must show the saved profile, not the one just
    // previewed.
    expect(await get('/api/individu/graphPilote/S102')).toMatchObject({
      profilRisque: 'EQUILIBRE',
      flag: 10,
    });
  });

  it('adds up to 100 in every period; one under a profile alone has a single one', async () => {
    const { get } = await visit();
    for (const [part, periods] of [
      ['S102', 4],
      ['S204', 1],
    ] as const) {
      for (const profil of ['PRUDENT', 'EQUILIBRE', 'DYNAMIQUE']) {
        const { series, dates } = await get(`/api/individu/graphPilote/${part}?profil=${profil}`);
        expect(dates).toHaveLength(periods);
        for (const period of dates.keys()) {
          // A series without a rate for this period counts as 0. The sum is compared exactly, so
          // rates that are rounded one by one and add up to 99.9 would fail.
          const sum = series.reduce(
            (all: number, one: { taux: number[] }) => all + (one.taux[period] ?? 0),
            0,
          );
          expect(sum).toBe(100);
        }
      }
    }
  });
});

describe('an alert on a fund', () => {
  it('shows on the fund in every plan until it is deleted', async () => {
    const { ask, get } = await visit();
    const flags = async () => {
      const { listPositionsSalarieDispositifsDto: plans } = await get('/api/individu/dispositifs');
      const { flagAlerteFondsVLActive: value, flagAlerteFondsReportActive: report } =
        plans[1].positionsSalarieFondsDto[0];
      return { value, report };
    };
    const url = '/api/individu/alertesFonds';
    await ask('POST', url, { idFonds: 'F01', sens: 'PLAFOND', type: 'VL', valeur: '150.5' });
    // An alert on the value raises its own flag only; the one for a report stays down.
    expect(await flags()).toEqual({ value: true, report: false });

    const [{ id }] = await get(`${url}?idFonds=F01&statut=EN_COURS`);
    await ask('PUT', `${url}/${id}`, { idFonds: 'F01', sens: 'PLAFOND', type: 'VL', valeur: '160' });
    // The change keeps the id and the status, and the list still holds one alert: an update must
    // not add a second.
    expect(await get(`${url}?idFonds=F01`)).toEqual([
      { id, idFonds: 'F01', sens: 'PLAFOND', type: 'VL', valeur: '160', statut: 'EN_COURS' },
    ]);
    await ask('DELETE', `${url}/${id}`);
    expect(await flags()).toEqual({ value: false, report: false });
  });
});

/**
 * Takes the ids as one string parted by commas, as the address wants them, and unwraps the list of
 * points from the answer.
 */
async function historyOf(get: (url: string) => Promise<unknown>, ids: string, duree: number) {
  const url = `/api/individu/historiquePositions?idDispositifs=${ids}&duree=${duree}`;
  return ((await get(url)) as HistoriquePositions).listegrapheHistoriqueMvDetailDto;
}
