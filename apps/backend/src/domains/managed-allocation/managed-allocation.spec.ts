import type { CibleWexil } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { ADVISER_PERMISSIONS } from '../../run/session';
import { ANY_OPERATION, visit } from '../../../testing/visit';

const ORDER = {
  codeProjet: 'ES_RES_PRC',
  idDispositif: 'S101',
  profil: 'WEXIL-EQUILIBRE',
  dateEcheance: '14/03/2034',
  idLigneGrille: 'S101-3',
  context: null,
};

async function saver(login: string) {
  const browser = await visit(login);
  const { ask, get } = browser;
  return {
    ...browser,
    async validate(more: object = {}) {
      const { idEvenement } = (await ask('POST', '/api/individu/confirmOperation', ANY_OPERATION)).body;
      return ask('POST', '/api/wexil/validation', {
        ...ORDER,
        code: '111111',
        codeVerify: idEvenement,
        ...more,
      });
    },
    subscriptions: () => get('/api/wexil/abonnements'),
    /** On the service's page and on the home page. */
    drifts: async () => (await get('/api/alertes?categories=WEXIL_CENTRE,ACCUEIL_ALERTE')).alertes.length,
    async held() {
      const query = 'codeProjet=ES_RES_PRC&profil=WEXIL-EQUILIBRE&dateEcheance=14/03/2034';
      const { wexIlPosition }: CibleWexil = await get(`/api/wexil/repartitionCible/S101?${query}`);
      return Object.fromEntries(wexIlPosition.map(({ idFonds, mtBrut }) => [idFonds, mtBrut]));
    },
  };
}

describe('the managed allocation', () => {
  it.each([
    ['10000081', { F01: 10_000 }, { F01: 4000, F07: 3500, F11: 2500 }],
    ['10000001', { F02: 3678.35 }, { F01: 1471.34, F07: 1287.42, F11: 919.59 }],
  ])('moves the diversifiable amount of %s to its target, once booked', async (login, before, after) => {
    const { validate, held, ask } = await saver(login);
    const reference = (await validate()).body;
    expect(await held()).toEqual(before);
    await ask('POST', `/local/operations/${reference}`);
    expect(await held()).toEqual(after);
    expect((await validate({ dateEcheance: '14/03/2035' })).status, 'nothing left to move').toBe(200);
  });

  it('replaces subscription, drift alert and waiting switch; cancelling restores the first two', async () => {
    const { validate, subscriptions, drifts, ask, get } = await saver('10000081');
    const before = await subscriptions();
    const first = (await validate({ context: 'RELANCE' })).body;
    const second = (await validate({ profil: 'WEXIL-PRUDENT-1', idLigneGrille: 'S101-1' })).body;
    expect(await subscriptions()).toMatchObject([
      { profilProjet: 'WEXIL-PRUDENT-1', dtEcheanceProjet: '2034-03-14' },
    ]);
    expect(await drifts()).toBe(0);
    expect(await get(`/api/operation/${first}`)).toMatchObject([{ statut: 'ANNULE' }]);

    await ask('DELETE', `/api/operation/${second}`);
    expect(await subscriptions()).toEqual(before);
    expect(await drifts()).toBe(2);
  });

  it.each([
    ['a closed profile', '10000081', { profil: 'WEXIL-DYNAMIQUE-1', idLigneGrille: 'S101-4' }, 422],
    ['no questionnaire', '10000080', {}, 422],
    ['a questionnaire to renew', '10000082', { profil: 'WEXIL-PRUDENT-1', idLigneGrille: 'S101-1' }, 422],
    ['a past date', '10000081', { dateEcheance: '13/03/2026', idLigneGrille: 'S101-2' }, 422],
    ['a date beyond the project’s', '10000081', { dateEcheance: '15/03/2041' }, 422],
    ['a project of another family', '10000081', { codeProjet: 'ER_RET' }, 422],
    ['another grid line', '10000081', { idLigneGrille: 'S101-5' }, 422],
    ['an opposition', '10000083', {}, 409],
    ['a US person', '10000084', {}, 409],
    ['nothing to allocate', '10000011', { idDispositif: 'S-H02' }, 409],
    ['somebody else’s plan', '10000081', { idDispositif: 'S801' }, 404],
    ['a wrong code', '10000081', { code: '000000' }, 403],
  ])('refuses %s', async (_case, login, more, status) => {
    const { validate, subscriptions } = await saver(login);
    const before = await subscriptions();
    expect((await validate(more)).status).toBe(status);
    expect(await subscriptions()).toEqual(before);
  });

  it('is ended by the saver alone, and leaves the funds', async () => {
    const { ask, become, subscriptions, drifts, held, get, validate } = await saver('10000081');
    const end = async () => (await ask('DELETE', '/api/wexil/abonnements/S101')).status;
    const companies = async () => {
      const { idEntWexIl, idEntWexIlAcces } = await get('/api/individu');
      return [idEntWexIl, idEntWexIlAcces];
    };
    become('10000081', { permissions: ADVISER_PERMISSIONS });
    expect(await end()).toBe(403);
    become('10000081');
    expect(await companies()).toEqual(['E100', null]);
    expect([await end(), await end()]).toEqual([204, 404]);
    expect(await companies()).toEqual([null, 'E100']);
    expect([await subscriptions(), await drifts(), await held()]).toEqual([[], 0, { F01: 10_000 }]);
    expect((await validate({ context: 'RELANCE' })).status, 'there is nothing to change').toBe(409);
  });

  it('projects five series that open from the amount', async () => {
    const { get, ask } = await saver('10000080');
    const url = '/api/wexil/projection?mtBrutWexil=1000&rendement=0.04&volume=0.1&anneesCone=';
    const { serie } = await get(`${url}12`);
    expect(serie.map(({ data }: { data: number[] }) => [data[0], Math.round(data[12]!)])).toEqual(
      [1035, 878, 982, 1090, 1220].map(end => [1000, end]),
    );
    expect((await ask('GET', `${url}1e9`)).status).toBe(400);
  });
});
