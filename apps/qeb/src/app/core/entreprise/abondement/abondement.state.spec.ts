/*
 * Runs the three matching requests for company E100 through a real store against the local back
 * end, then reads the results through the selectors. The figures belong together: 640 is left to
 * be had, and the optimisation shares out exactly that.
 */
import { localBackEnd } from '../../../../testing/local-back-end';
import { saverStore } from '../../../../testing/saver-store';
import {
  AbondementRequest,
  GetDispositifsAbondablesReq,
  PostOptimisationVersement,
  PostOptimisationVersementSuccess,
} from './abondement.action';
import { AbondementState } from './abondement.state';

const backEnd = localBackEnd();

it('the matching of a company: received, left, where, and for which payments', async () => {
  const { store, dispatch, done } = await saverStore(backEnd);
  await dispatch(new AbondementRequest('E100'));
  await dispatch(new GetDispositifsAbondablesReq('E100'));
  const received = store.selectSnapshot(AbondementState.abondement)!.instructionsAbondement;
  expect(received.reduce((total, { montantBrut }) => total + montantBrut, 0)).toBe(1260);
  expect(store.selectSnapshot(AbondementState.abondementRestant)).toBe(640);
  expect(store.selectSnapshot(AbondementState.dispositifsAbondables)).toHaveLength(6);

  const parameters = { oav: 'VV', flagAbondementConsomme: true, niveau: 'Dispositif', cadre: 'NORMAL' };
  await dispatch(new PostOptimisationVersement({ idEnt: 'E100', idOpeInd: '', parameters }));
  // The answer is looked up among the actions that ran, which also shows that the request
  // dispatched its success action.
  const answer = done.find(action => action instanceof PostOptimisationVersementSuccess);
  // Paying 300 and 500 brings 300 + 340 = 640 of matching, the whole of `abondementRestant` above.
  // A change to one of these figures in the test data needs the others changed too.
  expect(answer?.payload.versement).toMatchObject([
    { codeDispositifMetier: 'PEG', mtVersement: 300, mtAbondement: 300 },
    { codeDispositifMetier: 'PERCOL', mtVersement: 500, mtAbondement: 340 },
  ]);
});
