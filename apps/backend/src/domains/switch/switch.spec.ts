import {
  type AvoirsEligibles,
  type CompartimentPer,
  type DispositifEligible,
  PATHS,
  type PositionDispositif,
} from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { ANY_OPERATION, visit } from '../../../testing/visit';

async function saver(login = '10000001') {
  const browser = await visit(login);
  const { ask, get } = browser;
  const post = async (url: string, body: object) => {
    const { idEvenement } = (await ask('POST', '/api/individu/confirmOperation', ANY_OPERATION)).body;
    return ask('POST', url, { ...body, code: '111111', codeVerify: idEvenement });
  };
  const fund = async (part: string, id: string) => {
    const { fonds }: AvoirsEligibles = await get(`/api/arbitrages/avoirsEligibles/${part}`);
    return fonds.find(({ idFonds }) => idFonds === id);
  };
  return { ...browser, post, fund, send: (body: object) => post('/api/arbitrages', body) };
}

/** Sells units of a fund of S101 for one target. */
function order(source: string, nbParts: number, target: object = {}, more: object = {}, part = 'S101') {
  const fonds = [{ idFondsCible: 'F02', mtEuro: 1, nbParts, echeances: [], ...target }];
  const instruction = { idSource: source, nbParts, cibles: [{ idDispositifCible: part, fonds }] };
  return { dispositifs: [{ idSource: 'S101', fonds: [instruction] }], flagAllEcheance: true, ...more };
}
const seuil = (id: string) => ({
  seuil: { idDispositif: 'S101', idFonds: 'F01', instrument: { id }, seuil: 150 },
});

describe('a switch between funds', () => {
  it('leads from a savings plan to itself and to the retirement plan, never back', async () => {
    const { get } = await saver();
    const plans: DispositifEligible[] = (await get('/api/arbitrages/dispositifsEligibles')).dispositifs;
    const roads = plans.map(({ idDispositif, fonds }) => {
      return `${idDispositif}: ${fonds[0]?.dispositifsCible.dispositifs.map(one => one.idDispositif)}`;
    });
    expect(roads).toEqual(['S101: S101,S102,S201', 'S102: S101,S102,S201', 'S201: S201']);
  });

  it('holds its units back until it is cancelled', async () => {
    const { send, fund, ask } = await saver();
    const { body } = await send(order('F01', 7.0239, {}, { montant: 1000 }));
    expect(body).toMatchObject({
      montantActuel: 1000,
      instructions: [{ idFonds: 'F01', nombreDeParts: 7.0239 }],
    });
    expect(await fund('S101', 'F01')).toMatchObject({ nbPartsTotal: 36.8125, nbPartsArbitrable: 29.7886 });
    await ask('DELETE', `/api/operation/${body.idOpeInd}`);
    expect((await fund('S101', 'F01'))?.nbPartsArbitrable).toBe(36.8125);
  });

  it('keeps the managed allocation from starting on its plan while it waits', async () => {
    const { send, ask, get } = await saver('10000080');
    const busy = async () => {
      const plans: PositionDispositif[] = (await get(PATHS.dispositifs)).listPositionsSalarieDispositifsDto;
      return plans.filter(plan => plan.flagAlerteOpeEnCoursWexIl).map(plan => plan.idDispositif);
    };
    const { body } = await send(order('F01', 7));
    expect(await busy()).toEqual(['S101']);
    await ask('DELETE', `/api/operation/${body.idOpeInd}`);
    expect(await busy()).toEqual([]);
  });

  it('takes the chosen maturity alone, and moves the same amount once it is booked', async () => {
    const { send, fund, ask } = await saver();
    const echeances = [{ dateEcheance: '2029-06-01', nbParts: 28.0958 }];
    const { body } = await send(
      order('F01', 28.0958, { idFondsCible: 'F07', echeances }, { flagAllEcheance: false }),
    );
    await ask('POST', `/local/operations/${body.idOpeInd}`);
    expect((await fund('S101', 'F01'))?.echeances).toMatchObject([
      { dateEcheance: '2025-06-01', mntArbitrable: 1241 },
    ]);
    expect((await fund('S101', 'F07'))?.echeances).toMatchObject([
      { dateEcheance: '2029-06-01', mntArbitrable: 4000 },
    ]);
  });

  it('tells of blockages and operations in progress', async () => {
    const { fund } = await saver('10000040');
    expect(await fund('S-AVENIR', 'F07')).toMatchObject({
      nbPartsTotal: 20,
      nbPartsArbitrable: 12.5,
      blocages: [{ nbParts: 5 }],
      operationsEnCours: [{ nbParts: 2.5 }],
    });
  });

  it('is reduced to what is left, and refused when nothing is', async () => {
    const { send } = await saver('10000044');
    const all = order('F07', 20, {}, { montant: 902.4 });
    expect((await send(all)).body).toMatchObject({
      montantActuel: 812.16,
      instructions: [{ nombreDeParts: 18 }],
    });
    expect((await send(all)).status).toBe(409);
  });

  it.each([
    ['an opposition', '10000041', order('F04', 1), 409],
    ['an address in the United States', '10000042', order('F04', 1), 409],
    ['a plan of somebody else', '10000015', order('F01', 1), 404],
    ['no units', '10000001', order('F01', 0), 422],
    ['more than is held', '10000001', order('F01', 36.8126), 422],
    ['targets that make another sum', '10000001', order('F01', 1, { nbParts: 0.9999 }), 422],
    ['maturities that make another sum', '10000001', order('F01', 1, {}, { flagAllEcheance: false }), 422],
    ['a fund that is not offered', '10000001', order('F01', 1, { idFondsCible: 'F10' }), 422],
    ['a sub-plan that is not offered', '10000001', order('F01', 1, {}, {}, 'S203'), 422],
    ['the instrument of another fund', '10000001', order('F01', 1, {}, seuil('INS-CDV')), 422],
    [
      'a threshold, back into the same fund',
      '10000001',
      order('F01', 1, { idFondsCible: 'F01' }, seuil('INS-F01')),
      422,
    ],
  ])('refuses %s', async (_, login, body, status) => {
    expect((await (await saver(login)).send(body)).status).toBe(status);
  });
});

describe('a switch inside a contract', () => {
  const CONTRACT = '/api/individu/per/C-3043/A-3043';
  const shares = (supports: Record<string, number>) =>
    Object.entries(supports).map(([codeSupport, pourcentageSupport]) => ({
      codeSupport,
      pourcentageSupport,
    }));
  const body = (more: object = {}) => ({
    codeCompartiment: 'VVDF',
    codeInvestissement: 'LS',
    codeTypeArbitrage: 'ARB',
    supportsDesinvestissement: shares({ F14: 40 }),
    supportsReinvestissement: shares({ F09: 100 }),
    ...more,
  });
  const managed = { codeTypeArbitrage: 'GES', supportsDesinvestissement: [], supportsReinvestissement: [] };

  it('is in progress until it is booked, and then has moved its share', async () => {
    const { post, get, ask } = await saver('10000043');
    const { idOpeInd } = (await post(`${CONTRACT}/arbitrages`, body())).body;
    expect((await get(`${CONTRACT}/compartiments`)).compartiments[0].arbitrageEnCours).toBe(idOpeInd);
    await ask('POST', `/local/operations/${idOpeInd}`);
    expect(
      (await get(`${CONTRACT}/compartiment/VVDF/LS/AUCUN/stocks`)).arbitrageLibre.supports,
    ).toMatchObject([
      { codeSupport: 'F09', montantSupport: 3800 },
      { codeSupport: 'F14', montantSupport: 1200 },
    ]);
  });

  it('puts a compartment under a profile, and it stays one record', async () => {
    const { post, get, ask } = await saver('10000043');
    const wish = body({ ...managed, codeInvestissement: 'DR', codeProfilInvestissement: 'PRUDENT' });
    await ask('POST', `/local/operations/${(await post(`${CONTRACT}/arbitrages`, wish)).body.idOpeInd}`);
    const all: CompartimentPer[] = (await get(`${CONTRACT}/compartiments`)).compartiments;
    expect(all.filter(({ codeCompartiment }) => codeCompartiment === 'VVDF')).toMatchObject([
      { codeInvestissement: 'DR', codeProfilInvestissement: 'PRUDENT', arbitrageEnCours: '' },
    ]);
  });

  it.each([
    ['a second switch', { codeCompartiment: 'VVNDF' }, 409],
    ['a compartment that is being transferred', { codeCompartiment: 'CO' }, 422],
    ['an unknown support', { supportsDesinvestissement: shares({ F01: 40 }) }, 422],
    ['the support that it sells', { supportsReinvestissement: shares({ F14: 100 }) }, 422],
    ['targets that do not make 100', { supportsReinvestissement: shares({ F09: 99.99 }) }, 422],
    [
      'a profile that is not offered',
      { ...managed, codeInvestissement: 'DR', codeProfilInvestissement: 'X' },
      422,
    ],
  ])('refuses %s', async (_, more, status) => {
    expect((await (await saver('10000043')).post(`${CONTRACT}/arbitrages`, body(more))).status).toBe(status);
  });
});
