/*
 * Checks the company slice against the local back end, by what the selectors return and by which
 * requests went out. The order of dispatches in the first test matters, since each step relies on
 * what the earlier ones left in the store.
 */
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import {
  GetALLEntrepriseRequest,
  GetDispositifsRequest,
  GetEntrepriseRequest,
  GetLogosRequest,
} from './entreprise.action';
import { EntrepriseState } from './entreprise.state';

describe('the companies of a saver', () => {
  const backEnd = localBackEnd();

  it('load one by one, or all at once', async () => {
    const { store, dispatch, sent } = await saverStore(backEnd);
    const own = () => store.selectSnapshot(EntrepriseState.getEntrepriseIndividu)?.nomEntreprise;
    const cardoval = new GetEntrepriseRequest({
      id: 'E100',
      entrepriseParam: { type: 'id', valeurExterne: false },
    });
    expect(own()).toBeUndefined();
    // Neither dispatch finds the company in the slice, as both start before an answer is there.
    // That only one GET shows up in `sent` proves that the second joined the first.
    await Promise.all([dispatch(cardoval), dispatch(cardoval)]);
    expect(own()).toBe('Cardoval');
    // One loaded company doesn't count as having the full list.
    expect(store.selectSnapshot(EntrepriseState.gotAllEntreprise)).toBe(false);

    await dispatch(new GetALLEntrepriseRequest());
    // E200 came with the full list, so this sends nothing.
    await dispatch(new GetEntrepriseRequest({ id: 'E200' }));
    expect(store.selectSnapshot(EntrepriseState.getEntreprise('E200'))?.nomEntreprise).toBe('Ostrevane');
    expect(store.selectSnapshot(EntrepriseState.getAllEntreprises)).toHaveLength(2);
    // Four dispatches, two requests: one of the E100 pair and the E200 request are missing. The
    // first URL also shows that a `false` parameter is sent and not dropped.
    expect(sent).toEqual([
      'GET ./api/entreprise/E100?type=id&valeurExterne=false',
      'GET ./api/individu/entreprises',
    ]);
  });

  it('show what they offer, and their logo', async () => {
    const { store, dispatch } = await saverStore(backEnd);
    await dispatch(
      new GetDispositifsRequest({ idEnt: 'E100', dispositifParam: { statut: 'Actif', typeBO: 'VV' } }),
    );
    expect(store.selectSnapshot(EntrepriseState.dispositifs)?.dispositifs[0]?.fondsAutorises).not.toEqual([]);
    await dispatch(new GetLogosRequest('E100'));
    expect(store.selectSnapshot(EntrepriseState.logo)?.content).toBeTruthy();
  });

  it('do without a logo that does not come', async () => {
    const { dispatch, done } = await saverStore(backEnd);
    await backEnd.turn({ failures: [{ path: '/api/entreprise/E100/logo', status: 500 }] });
    await dispatch(new GetLogosRequest('E100'));
    // The one action is the request itself: it completed in spite of the 500, and no
    // `GetLogosSuccess` followed.
    expect(done).toHaveLength(1);
  });
});
