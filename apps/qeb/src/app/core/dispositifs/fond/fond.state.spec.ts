/*
 * Runs the fund state against a local back end and checks both what the selectors return and which
 * requests went out. The list of sent requests is what proves that a load was shared, skipped or
 * encoded.
 */
import { localBackEnd } from '../../../../testing/local-back-end';
import { saverStore } from '../../../../testing/saver-store';
import { GetFondRequest, GetFondVlRequest } from './fond.action';
import { FondState } from './fond.state';

describe('funds', () => {
  const backEnd = localBackEnd();

  it('load once each; an identifier stays in its place', async () => {
    const { store, dispatch, sent } = await saverStore(backEnd);
    // Both are dispatched before an answer can arrive, so the stored fund can't spare the second
    // request; it has to join the first.
    await Promise.all([dispatch(new GetFondRequest('F01')), dispatch(new GetFondRequest('F01'))]);
    expect(store.selectSnapshot(FondState.getFondById('F01'))?.libelle).toBe('Orvane Actions Monde');
    // The slash goes out as %2F, which keeps the identifier within one path segment.
    await expect(dispatch(new GetFondRequest('../individu'))).rejects.toMatchObject({ status: 404 });
    expect(sent).toEqual(['GET ./api/fonds/F01', 'GET ./api/fonds/..%2Findividu']);
  });

  it('tell for each day of announcement when orders are carried out', async () => {
    await backEnd.turn({ today: '2026-03-14' });
    const { store, dispatch, sent } = await saverStore(backEnd);
    const next = (ids: string[], day?: string) =>
      store.selectSnapshot(FondState.getFondsVlByIds(ids, day)).map(date => date.dateProchaineVL);
    await dispatch(new GetFondVlRequest(['F01', 'F02']));
    await dispatch(new GetFondVlRequest(['F01'], '2026-01-05'));
    await dispatch(new GetFondVlRequest([]));
    expect(next(['F01', 'F02', 'F01'])).toEqual(['2026-03-16', '2026-03-16']);
    // F02 was not loaded for this day, so it is left out.
    expect(next(['F01', 'F02'], '2026-01-05')).toEqual(['2026-01-05']);
    expect(sent).toEqual([
      'GET ./api/fonds/dateVl?listeId=F01,F02',
      'GET ./api/fonds/dateVl?listeId=F01&dtAnnonce=2026-01-05',
    ]);
  });
});
