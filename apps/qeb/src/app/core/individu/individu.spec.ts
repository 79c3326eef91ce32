import { CAMILLE } from '../../../testing/sign-in';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { IndividuState } from './individu.state';
import { IndividuRequest } from './record.actions';

describe('the slice of the saver', () => {
  const backEnd = localBackEnd();

  it('holds his record', async () => {
    const { store, dispatch } = await saverStore();
    await backEnd.signIn();
    await dispatch(new IndividuRequest());
    expect(store.selectSnapshot(IndividuState.individu)?.login).toBe(CAMILLE);
  });
});
