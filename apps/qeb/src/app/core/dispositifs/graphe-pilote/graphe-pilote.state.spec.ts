/*
 * Follows a glide path from the action through the service to the local back end and back into the
 * state. The cases cover the query that is sent, two requests that overtake each other, a preview
 * and a saved choice, and a reload of the plans that fails after saving. Each case starts with a
 * store of its own, whose sent requests and completed actions are then checked.
 */
import { TestBed } from '@angular/core/testing';
import { PATHS } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../../testing/local-back-end';
import { saverStore } from '../../../../testing/saver-store';
import { AppShowSnackBar } from '../../app/app.action';
import { PANACHAGE_PROVIDER } from '../../panachage/panachage.provider';
import { NewDispositifRequest } from '../dispositifs.action';
import {
  GraphePilotePERRequest,
  GraphePiloteRequest,
  PutOptionsPilotage,
  PutOptionsPilotageSuccess,
} from './graphe-pilote.action';
import { GraphePiloteState } from './graphe-pilote.state';

describe('a glide path', () => {
  const backEnd = localBackEnd();
  const url = 'GET ./api/individu/graphPilote/S102';

  // The profile decides whether there is a query at all: a horizon without a profile is dropped,
  // as the last row shows, and a null horizon is left out beside a profile.
  it.each([
    [{}, url],
    [{ profilDeRisque: 'PRUDENT', dateHorizon: null }, `${url}?profil=PRUDENT`],
    [
      { profilDeRisque: 'PRUDENT', dateHorizon: '01/06/2040' },
      `${url}?profil=PRUDENT&dateHorizon=01%2F06%2F2040`,
    ],
    [{ profilDeRisque: null, dateHorizon: '01/06/2040' }, url],
  ])('is asked for with %j', async (choice, asked) => {
    const { store, dispatch, sent } = await saverStore(backEnd);
    await dispatch(new GraphePiloteRequest({ idDispositif: 'S102', ...choice }));
    expect(sent).toEqual([asked]);
    expect(store.selectSnapshot(GraphePiloteState.graphePilote)?.dates).toHaveLength(4);
  });

  it('is that of the last choice, even if the one before is answered later', async () => {
    const { store, dispatch } = await saverStore(backEnd);
    await backEnd.turn({ delays: [{ path: '/api/individu/graphPilote/S102', ms: 100 }] });
    const path = (idDispositif: string, profilDeRisque: string) =>
      new GraphePiloteRequest({ idDispositif, profilDeRisque });
    // Not awaited, because the request for S102 must still be open when the one for S202 starts
    // and cancels it.
    store.dispatch(path('S102', 'PRUDENT'));
    await dispatch(path('S202', 'DYNAMIQUE'));
    // Outlasts the delay of 100 ms, so a late answer for S102 would by now have replaced
    // DYNAMIQUE.
    await new Promise(resolve => setTimeout(resolve, 150));
    expect(store.selectSnapshot(GraphePiloteState.graphePilote)?.profilRisque).toBe('DYNAMIQUE');
  });

  it('of a contract follows what the saver chooses', async () => {
    const { store, dispatch, done } = await saverStore(backEnd);
    const profil = 'PRUDENT';
    const preview = TestBed.inject(PANACHAGE_PROVIDER).loadGraphePilote({
      numContrat: 'C-4001',
      numAffilie: 'A-4001',
      codeCompartiment: 'CO',
      profilDeRisque: profil,
    });
    expect((await firstValueFrom(preview)).arbitrageHorizon.profilRisque).toBe(profil);

    await dispatch(
      new PutOptionsPilotage({ idDispositif: 'S401', OptionsPiloteParams: { profil, horizon: '10/2060' } }),
    );
    expect(done).toContainEqual(new PutOptionsPilotageSuccess());
    await dispatch(new GraphePilotePERRequest({ id: 'C-4001', numAffilie: 'A-4001' }));
    const { compartiments } = store.selectSnapshot(GraphePiloteState.graphePilotePer)!;
    // The horizon is sent as month and year and comes back as the first day of that month: 10/2060
    // becomes 2060-10-01.
    expect(compartiments[0]?.arbitrageHorizon.dateHorizon).toBe('2060-10-01');
  });

  it('is saved, though the plans can’t be read anew at once: the next page asks for them', async () => {
    const { dispatch, done, sent } = await saverStore(backEnd);
    await dispatch(new NewDispositifRequest());
    // Fails once only: the reload set off by saving meets the 503, and the request after it gets
    // through.
    await backEnd.turn({ failures: [{ path: PATHS.dispositifs, status: 503, times: 1 }] });
    const plans = () => sent.filter(request => request.includes(PATHS.dispositifs)).length;
    await dispatch(
      new PutOptionsPilotage({
        idDispositif: 'S401',
        OptionsPiloteParams: { profil: 'PRUDENT', horizon: '10/2060' },
      }),
    );
    // Saving completes without waiting for the plans, so their second request has to be waited for
    // here.
    await vi.waitFor(() => expect(plans()).toBe(2));
    await dispatch(new NewDispositifRequest());
    // One request before saving, one that failed, and this one: the plans still count as old after
    // the failure, so they are not taken from the store.
    expect(plans()).toBe(3);
    // The choice itself was saved, so the failed reload must not show the saver a message.
    expect(done.filter(action => action instanceof AppShowSnackBar)).toEqual([]);
  });
});
