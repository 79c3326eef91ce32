/*
 * Counts the requests sent to show when `SalarieContributionRequest` uses the employments already
 * held and when it asks again.
 */
import { localBackEnd } from '../../../../testing/local-back-end';
import { saverStore } from '../../../../testing/saver-store';
import { SalarieContributionRequest } from './salaries.action';
import { SalarieState } from './salaries.state';

describe('the employments of a saver', () => {
  const backEnd = localBackEnd();

  it('load once, and again when asked to', async () => {
    const { store, dispatch, sent } = await saverStore(backEnd);
    await dispatch(new SalarieContributionRequest());
    // Awaited one after the other on purpose: the second finds the list in the slice, as this
    // state doesn't join loads under way.
    await dispatch(new SalarieContributionRequest());
    expect(sent).toHaveLength(1);
    await dispatch(new SalarieContributionRequest(true));
    expect(sent).toHaveLength(2);
    expect(store.selectSnapshot(SalarieState.salarieDto)).toMatchObject([
      { idEntreprise: 'E100', statut: 'PRESENT', flagSalariePrincipal: 'Y' },
      { idEntreprise: 'E200', statut: 'SORTI', flagSalariePrincipal: 'N' },
    ]);
  });
});
