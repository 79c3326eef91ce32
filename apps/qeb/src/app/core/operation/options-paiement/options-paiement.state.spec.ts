import { localBackEnd } from '../../../../testing/local-back-end';
import { saverStore } from '../../../../testing/saver-store';
import { OptionsPaiementRequest, OptionsPaiementSuccess } from './options-paiement.action';
import { OptionsPaiementState } from './options-paiement.state';

const backEnd = localBackEnd();

it('payment options are those of the bonus asked for, until somebody knows better', async () => {
  const { store, dispatch, sent } = await saverStore(backEnd);
  const options = () => store.selectSnapshot(OptionsPaiementState.optionsPaiement);
  const url = 'GET ./api/individu/optionsPaiement/E100';
  await dispatch(new OptionsPaiementRequest({ idEnt: 'E100', parameters: { idOpeInd: 'OI-5002' } }));
  await dispatch(new OptionsPaiementRequest({ idEnt: 'E100', parameters: { idOpeInd: '' } }));
  expect(sent).toEqual([`${url}?idOpeInd=OI-5002`, url]);
  expect(options()?.entreprisePayeuse).toBe(false);
  await dispatch(new OptionsPaiementSuccess({ ...options()!, entreprisePayeuse: true }));
  expect(options()?.entreprisePayeuse).toBe(true);
});
