import type { InstructionOperation, Operation } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { found } from '../../http/refusal';
import { recordOperation } from '../../records/operations';
import { line } from '../../savers/orders';
import { S101 } from '../../savers/plans';
import { ANY_OPERATION, visit } from '../../../testing/visit';

function instruction(line: string) {
  const words = line.split(' ');
  return { valeur: Number(words.pop()), idDispositif: words[0], idFonds: words[1] };
}

async function saver(login: string) {
  const browser = await visit(login);
  const { ask, get } = browser;
  const post = async (url: string, body: object) => {
    const { idEvenement } = (await ask('POST', '/api/individu/confirmOperation', ANY_OPERATION)).body;
    return ask('POST', url, { ...body, code: '111111', codeVerify: idEvenement });
  };
  return {
    ...browser,
    /** Lines are "S101 F01 300", or "S102 300" for a managed part. */
    bonus: (id: string, reglement: number, ...lines: string[]) =>
      post(`/api/operation/bulletinOptions/${id}`, {
        reglement,
        instructions: lines.map(instruction),
      }),
    /** Lines as for a bonus, followed by " ABD" for matched days. */
    days: (
      id: string,
      [cetNbJoursSaisi, cetNbJoursAbdSaisi]: number[],
      valType: string,
      ...lines: string[]
    ) =>
      post(`/api/operation/bulletinOptions/${id}`, {
        valType,
        cetNbJoursSaisi,
        cetNbJoursAbdSaisi,
        instructions: lines.map(one => ({
          ...instruction(one.replace(' ABD', '')),
          origineAvoirs: /ABD/.exec(one)?.[0],
        })),
      }),
    maturity: (id: string, pourcentageDefaut: number, shares: Record<string, string>) =>
      post(`/api/operation/echeanceLegale/${id}`, {
        pourcentageDefaut,
        instructions: Object.entries(shares).map(([line, pourcentage]) => ({
          idInstruction: `${id}-${line}`,
          pourcentage,
        })),
      }),
    form: async (id: string): Promise<Operation> => (await get(`/api/operation/${id}`))[0],
    reopen: (id: string) => ask('PUT', `/api/operation/${id}/remiseEnCours`),
    cards: async () => (await get('/api/alertes?categories=ACCUEIL_PRIME')).alertes.length,
  };
}

const words = (one: InstructionOperation) =>
  `${one.origineAvoirs ?? one.type} ${one.idFonds} ${one.montantNet}`;

describe('the choice for a bonus', () => {
  it('is recorded with its matching, once, and can be taken back', async () => {
    const { bonus, form, reopen, cards } = await saver('10000070');
    expect((await reopen('OI-7001')).status).toBe(409);
    expect((await bonus('OI-7001', 250, 'S101 F01 450', 'S102 300')).body).toEqual({
      referenceOp: 'OI-7001',
    });
    const answered = await form('OI-7001');
    expect(answered.instructions.map(words)).toEqual([
      'INT F01 450',
      'INT F03 300',
      'ABD F01 406.35',
      'ABD F03 270.9',
    ]);
    expect(answered.reglements).toMatchObject([{ type: 'VIROUT', montant: 250 }]);
    expect(await cards()).toBe(0);
    expect((await bonus('OI-7001', 1000)).status).toBe(409);

    expect((await reopen('OI-7001')).body).toMatchObject({
      instructions: [],
      reglements: [],
      montantNet: 1000,
    });
    expect(await cards()).toBe(1);
  });

  it.each([
    ['10000072', 'OI-7201', 500, 'CHQOUT', 497.5],
    ['10000073', 'OI-7301', 800, 'ENTPAY', 800],
    ['10000001', 'OI-5002', 361.2, 'ENTPAY', 361.2],
  ])('%s is paid %s, %d €, as %s of %d €', async (login, id, net, type, montant) => {
    const { bonus, form } = await saver(login);
    await bonus(id, net);
    expect(await form(id)).toMatchObject({
      montantNetLegal: net,
      reglements: [{ type, montant }],
      listPAS: [{ assiettePas: net }],
    });
  });

  it.each([
    ['10000070', 'OI-7001', 250, ['S101 F01 749.99'], /doivent faire/],
    ['10000070', 'OI-7001', 1010, ['S101 F01 -10'], /positif/],
    ['10000070', 'OI-7001', 0, ['S101 F10 1000'], /plus proposé/],
    ['10000070', 'OI-7001', 0, ['S101 1000'], /plus proposé/],
    ['10000070', 'OI-7001', 990, ['S101 F01 10'], /au moins 15/],
    ['10000001', 'OI-5002', 0, ['S501 F10 361.2'], /plus proposé/],
    ['10000001', 'OI-5003', 1291.2, [], /prime/],
    ['10000071', 'OI-7101', 1500.01, ['S711 F04 499.99'], /25 %/],
    ['10000071', 'OI-7101', 0, ['S711 F04 1000', 'S712 F02 1000'], /Choisissez entre/],
    ['10000071', 'OI-7101', 0, ['S713 2000'], /profil/],
  ])('%s, %s: %d € and %j are refused', async (login, id, reglement, lines, message) => {
    const { status, body } = await (await saver(login)).bonus(id, reglement, ...lines);
    expect([status, body.message]).toEqual([422, expect.stringMatching(message)]);
  });

  it('stands in the history under its own day, until it is taken back', async () => {
    const { bonus, get, reopen } = await saver('10000001');
    const first = async () => {
      const [{ idEntiteDeclenchement, creDate }] = (await get('/api/individu/evenements')).evenementsDto;
      return [idEntiteDeclenchement, creDate.slice(0, 10)];
    };
    const before = await first();
    await bonus('OI-5002', 361.2);
    expect(await first()).toEqual(['OI-5002', '2026-03-14']);
    await reopen('OI-5002');
    expect(await first()).toEqual(before);
  });

  it('is closed after its deadline', async () => {
    const { bonus, cards } = await saver('10000073');
    expect((await bonus('OI-7302', 577.92)).status).toBe(409);
    expect(await cards()).toBe(1);
  });
});

describe('the choice at a maturity', () => {
  it('turns its shares into euros, and offers the same lines once it is taken back', async () => {
    const { get, maturity, form, reopen } = await saver('10000074');
    const offered = () => get('/api/individu/bulletinOptions?type=AMED');
    const before = await offered();
    const { body } = await maturity('OI-7401', 15, { C1: '20.00', C5: '40.00', R: '25' });
    expect(body.data).toMatchObject({
      montantRachat: 250,
      montantMaintien: 150,
      montantReblocage: 200,
      montantArbitrage: 400,
    });
    expect((await form('OI-7401')).instructions.slice(1).map(words)).toEqual([
      'REINV F01 200',
      'ARB F05 400',
      'MAINT F02 150',
    ]);
    await reopen('OI-7401');
    expect(await offered()).toEqual(before);
  });

  it('is refused once all of it is being withdrawn, though more is locked in its fund', async () => {
    const { maturity, run } = await saver('10000074');
    recordOperation(
      { run, saver: found(run.saver('10000074')) },
      { type: 'RACH_AE', by: 'TOTAL', sells: [line(S101, 'F02', 1000)], payments: [{ type: 'VIROUT' }] },
    );
    const { status, body } = await maturity('OI-7401', 0, { R: '100' });
    expect([status, body.message]).toEqual([422, expect.stringMatching(/déjà été retirée/)]);
  });

  it.each([
    ['10000074', 'OI-7401', 99.88, { R: '0.13' }, /faire 100/],
    ['10000074', 'OI-7401', 0, { C99: '100' }, /pas proposée/],
    ['10000075', 'OI-7501', 50, { R: '50' }, /rester disponible/],
    ['10000001', 'OI-5001', 100, {}, /échéance/],
  ])('%s, %s: %d and %j are refused', async (login, id, left, shares, message) => {
    const { status, body } = await (await saver(login)).maturity(id, left, shares);
    expect([status, body.message]).toEqual([422, expect.stringMatching(message)]);
  });
});

describe('the choice for days of leave', () => {
  it('is recorded with its days and their value, once, and can be taken back', async () => {
    const { days, form, reopen, cards, get } = await saver('10000076');
    expect([await cards(), (await get('/api/individu/bulletinOptions')).nbOperationsIndividuelles]).toEqual([
      1, 0,
    ]);
    await days('OI-7601', [4, 1], 'montant', 'S101 F01 600', 'S102 400', 'S101 F01 600 ABD', 'S102 400 ABD');
    const answered = await form('OI-7601');
    expect(answered).toMatchObject({
      cetNbJoursSaisi: 4,
      cetNbJoursAbdSaisi: 1,
      cetMontantGlobalValorise: 1000,
    });
    expect(answered.instructions.map(words)).toEqual(['VV F01 600', 'VV F03 400']);
    expect(await cards()).toBe(0);
    expect((await days('OI-7601', [1], 'pourcentage', 'S101 F01 100')).status).toBe(409);
    expect((await reopen('OI-7601')).body).toMatchObject({
      cetNbJoursSaisi: null,
      cetMontantGlobalValorise: 3000,
      instructions: [],
    });
  });

  it('has shares and no amount while the days have no value', async () => {
    const { days, form } = await saver('10000077');
    await days('OI-7701', [2.25], 'pourcentage', 'S712 F02 40', 'S712 F05 60');
    expect(await form('OI-7701')).toMatchObject({
      montantBrut: null,
      instructions: [
        { pourcentage: 40, montantNet: null },
        { pourcentage: 60, montantNet: null },
      ],
    });
  });

  it.each([
    ['no days', '76', [0], 'pourcentage', 'S101 F01 100'],
    ['too many days', '76', [15.5], 'pourcentage', 'S101 F01 100'],
    ['too many matched days', '76', [1, 3], 'pourcentage', 'S101 F01 100'],
    ['shares that miss 100', '76', [1], 'pourcentage', 'S101 F01 99.99'],
    ['amounts that miss the value', '76', [1], 'montant', 'S101 F01 199.99'],
    ['a plan that takes no days', '76', [1], 'pourcentage', 'S501 F10 100'],
    ['a fund of another plan', '76', [1], 'pourcentage', 'S201 F01 100'],
    ['euros for days without a value', '77', [1], 'montant', 'S712 F02 0'],
    ['a managed part without profile', '77', [1], 'pourcentage', 'S713 100'],
  ])('is refused with %s', async (_, who, count, valType, line) => {
    const { days } = await saver(`100000${who}`);
    expect((await days(`OI-${who}01`, count, valType, line)).status).toBe(422);
  });
});
