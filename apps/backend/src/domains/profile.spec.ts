/*
 * Drives the backend's API as one saver at a time and checks how changes to the profile are
 * answered, stored and, for some, turned into requests. Each test begins with start, which opens a
 * visit for a login on a fixed day and adds two helpers: send confirms an operation first and
 * gives back the bare status, requestsAbout filters the saver's requests by kind. The longer tests
 * then refuse or accept a request through /local/demandes and read the outcome back from the API.
 * The last test checks the tax totals of a year.
 */
import type { PositionDispositif } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { ADVISER_PERMISSIONS } from '../run/session';
import { ANY_OPERATION, type Method, visit } from '../../testing/visit';

/**
 * Complete on purpose: two rows of the table below spoil one field each, so the 400 can only come
 * from a postal code of four digits or a street of 39 characters.
 */
const ADDRESS = { voie: '3 QUAI DE LA FOSSE', codePostal: '44100', ville: 'NANTES', pays: 'FRANCE' };
const NAME = { civilite: 'MME', nom: 'MARTIN', prenom: 'NINON' };
const BIRTH = {
  dateNaissance: '1984-05-17',
  villeNaissance: 'NANTES',
  codePaysNaissance: 'FRA',
  nationalite: 'FRA',
};
/**
 * Has no type, which each use adds: 'TOUS' or 'PREL'.
 */
const ACCOUNT = { iban: 'FR7699999000440000060000954', bic: 'XIQBFRPPXXX' };

async function start(login: string) {
  // The cases hang on this day: 2026-03-15 is tomorrow and refused as a date of birth or of
  // retirement, 2026-03-13 is yesterday and accepted as the latter.
  const saver = await visit(login, { today: '2026-03-14' });
  /** With the right code, whether it takes one or not. */
  const send = async (method: Method, path: string, body: object = {}) => {
    // Every send opens an event of its own, so a test may call it several times without carrying
    // an id along.
    const { idEvenement } = (await saver.ask('POST', '/api/individu/confirmOperation', ANY_OPERATION)).body;
    const code = { code: '111111', codeVerify: idEvenement, idEvt: idEvenement };
    // The body is spread last and can replace the code: the row with '000000' is answered 403,
    // while the same device without it gives 200.
    return (await saver.ask(method, `/api/${path}`, { ...code, ...body })).status;
  };
  // A request counts when one of its activites has the kind as a key, whatever the value under it.
  const requestsAbout = async (
    kind: string,
  ): Promise<{ id: string; statut: string; activites: object[] }[]> =>
    (await saver.get('/api/demande')).filter(({ activites }: { activites: object[] }) =>
      activites.some(one => kind in one),
    );
  return { ...saver, send, requestsAbout };
}

describe('a change of the profile', () => {
  // Login, method, path below /api/, body and expected status. Each row runs as a test of its own
  // and calls start again.
  it.each<[string, Method, string, object, number]>([
    ['10000060', 'PUT', 'individu/adresse', { ...ADDRESS, codePostal: '4400' }, 400],
    ['10000060', 'PUT', 'individu/adresse', { ...ADDRESS, voie: 'R'.repeat(39) }, 400],
    ['10000060', 'PUT', 'individu/adresse', { ville: '4000 LIEGE', pays: 'BELGIQUE' }, 204],
    ['10000060', 'PUT', 'individu/etatCivil', NAME, 422],
    ['10000001', 'PUT', 'individu/etatCivil', NAME, 422],
    ['10000060', 'PUT', 'individu/donneesFiscales', { ...BIRTH, dateNaissance: '2026-03-15' }, 400],
    ['10000062', 'PUT', 'individu/donneesFiscales', BIRTH, 409],
    ['10000062', 'PUT', 'individu/iban', { ...ACCOUNT, type: 'TOUS' }, 409],
    ['10000060', 'POST', 'demande/dateRetraite', { dateRetraite: '2026-03-15' }, 400],
    ['10000060', 'PUT', 'individu/majTelephone', { mobileType: 'bureau', tel: '02 40' }, 400],
    ['10000063', 'DELETE', 'iban/mandat/M-63', {}, 409],
    ['10000060', 'PUT', 'individu/devices/DV-60', { isConfiance: false, code: '000000' }, 403],
    ['10000060', 'PUT', 'individu/devices/DV-60', { isConfiance: false }, 200],
  ])('of %s by %s %s %j is answered %i', async (login, method, path, body, status) => {
    expect(await (await start(login)).send(method, path, body)).toBe(status);
  });

  it.each<[Method, string, object]>([
    ['PUT', 'individu/paysFiscal', { codePays: 'BEL' }],
    ['PUT', 'individu/majTelephone', { mobileType: 'bureau', tel: '0240000000' }],
    ['PUT', 'individu/desactiveNPAI', {}],
    ['POST', 'demande/dateRetraite', { dateRetraite: '2026-03-13' }],
  ])('by %s %s is the saver’s alone', async (method, path, body) => {
    // One visit plays both parts. As the body has just been answered with 204, the 403 that
    // follows can only stem from who is asking.
    const { send, become } = await start('10000060');
    expect(await send(method, path, body)).toBe(204);
    become('10000060', { agentCloneur: true, permissions: ADVISER_PERMISSIONS });
    expect(await send(method, path, body)).toBe(403);
  });

  it('takes the place of one that waits for proofs, tells of refused ones, and is in force once accepted', async () => {
    const { send, ask, get, requestsAbout } = await start('10000062');
    await send('PUT', 'individu/iban', { ...ACCOUNT, type: 'PREL' });
    // The rest is compared with an empty list below: had the new request not replaced the earlier
    // one, others would hold it and the test would fail.
    const [request, ...others] = await requestsAbout('ibanPrelevement');
    expect([request?.statut, others]).toEqual(['INIT', []]);

    // A refusal doesn't close the request. It stays listed as ATT_PJ under the same id, which the
    // alert's link carries, and can still be accepted below.
    await ask('POST', `/local/demandes/${request!.id}`, { accepte: false });
    expect(await requestsAbout('ibanPrelevement')).toMatchObject([{ statut: 'ATT_PJ' }]);
    const { alertes } = await get('/api/alertes?codes=RACHAT-JUSTIFICATIFS');
    expect(alertes).toMatchObject([{ actionUrl: `/#/upload?reference=${request!.id}` }]);
    await ask('POST', `/local/demandes/${request!.id}`, { accepte: true });
    expect(await requestsAbout('ibanPrelevement')).toEqual([]);
    // For an array, toMatchObject also compares the length: there are exactly two accounts, and of
    // the first only flux is checked.
    expect((await get('/api/iban')).ibanDto).toMatchObject([
      { flux: 'VIR' },
      { flux: 'PREL', iban: ACCOUNT.iban, mandatDto: { codeStatutMandat: 'ACT' } },
    ]);
  });

  it('of the retirement date frees what the plans kept for it, but no contract', async () => {
    const { send, ask, get, requestsAbout } = await start('10000001');
    // Tells which kinds of plan still hold a part due on 2100-01-01: true stands for a plan with a
    // contract, false for one without. The set folds many plans into these two values, so the test
    // doesn't depend on their number.
    const blocked = async () => {
      const plans = (await get('/api/individu/dispositifs?date='))
        .listPositionsSalarieDispositifsDto as PositionDispositif[];
      const waiting = plans.filter(({ positionsSalarieFondsDto }) =>
        positionsSalarieFondsDto.some(({ positionSalarieFondsEchDto }) =>
          positionSalarieFondsEchDto.some(({ dtEcheance }) => dtEcheance === '2100-01-01'),
        ),
      );
      return new Set(waiting.map(plan => !!plan.idContratPER));
    };
    expect(await blocked()).toEqual(new Set([true, false]));
    await send('POST', 'demande/dateRetraite', { dateRetraite: '2026-03-13' });
    const [request] = await requestsAbout('dateRetraite');
    // Plans are read again only after acceptance: the group without a contract must be gone, the
    // one with a contract must remain.
    await ask('POST', `/local/demandes/${request!.id}`, { accepte: true });
    expect(await blocked()).toEqual(new Set([true]));
  });

  it('leaves a compulsory second factor in place', async () => {
    const { send, run } = await start('10000005');
    const saver = run.everybody().find(({ individu }) => individu.login === '10000005')!;
    // Set directly in the run's memory, and before the calls, because they are judged by it.
    saver.individu.individuProfilDto!.flagObligation2fa = true;
    // The awaits run in order. Type NONE and removing the device are both refused, while the third
    // call passes because SMS remains as a second factor.
    expect([
      await send('PUT', 'individu/devices/DV-5', { is2FAActive: false, type2FA: 'NONE' }),
      await send('DELETE', 'individu/devices/DV-5'),
      await send('PUT', 'individu/devices/DV-5', { is2FAActive: false, type2FA: 'SMS' }),
    ]).toEqual([409, 409, 200]);
  });
});

it('adds up a year’s tax figures from its booked operations', async () => {
  const { get } = await start('10000066');
  const plans = ['Retraite collective'];
  // toEqual fixes the order too, and wants a row for types without any operation: montant 0 and no
  // dispositifs.
  expect(await get('/api/individu/montantsFiscalite?annee=2025')).toEqual([
    { typeOperation: 'VV_DEDUCTIBLE', montant: 1320, dispositifs: plans },
    { typeOperation: 'VV_DEDUCTIBLE_ART83', montant: 0, dispositifs: [] },
    { typeOperation: 'COTISATION_OBLIGATOIRE', montant: 0, dispositifs: [] },
    { typeOperation: 'CP_CET_RTT', montant: 320, dispositifs: plans },
    { typeOperation: 'ABONDEMENT', montant: 450, dispositifs: plans },
  ]);
});
