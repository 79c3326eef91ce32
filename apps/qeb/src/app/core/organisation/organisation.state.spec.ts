/*
 * Runs two overlapping requests against the local back end and checks both what the store then
 * holds and which calls went out.
 */
import { OrganisationEnum } from '@zuv/models';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { OrganisationRequest } from './organisation.action';
import { OrganisationState } from './organisation.state';

describe('the parameters of an account keeper', () => {
  const backEnd = localBackEnd();

  it('load by name, each once', async () => {
    const { store, dispatch, sent } = await saverStore(backEnd);
    const { DUREE_MIN_RACHAT_PROG, DUREE_MAX_RACHAT_PROG, ACTIVATION_ARBITRAGE_PER } = OrganisationEnum;
    await dispatch(new OrganisationRequest(DUREE_MIN_RACHAT_PROG, DUREE_MAX_RACHAT_PROG));
    // One name is already held here, so only the other may be fetched.
    await dispatch(new OrganisationRequest(DUREE_MAX_RACHAT_PROG, ACTIVATION_ARBITRAGE_PER));
    const value = (name: string) => store.selectSnapshot(OrganisationState.getParamOrga(name))?.valeur;
    expect(Object.values(OrganisationEnum).filter(value)).toHaveLength(3);
    expect(value(DUREE_MAX_RACHAT_PROG)).toBe('120');
    // Compares the whole list in order, so a repeated or extra call fails too. The address carries
    // the enum's value, which may differ from its key, as the hyphens show.
    expect(sent).toEqual([
      'GET ./api/organisation/0-XIQ1/parametres?nom=DUREE_MIN_RACHAT_PROG,DUREE_MAX_RACHAT_PROG',
      'GET ./api/organisation/0-XIQ1/parametres?nom=ACTIVATION-ARBITRAGE-PER',
    ]);
  });
});
