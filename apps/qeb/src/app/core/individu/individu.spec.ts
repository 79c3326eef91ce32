/*
 * Checks how the record is loaded, dropped at the sign-out and replaced at the next sign-in, with
 * the real state and a local back end. Each test starts from load(), which has to leave a record
 * in the store and nothing in sent, or the first expectations fail.
 */
import { TestBed } from '@angular/core/testing';
import { localBackEnd } from '../../../testing/local-back-end';
import { CAMILLE } from '../../../testing/sign-in';
import { saverStore } from '../../../testing/saver-store';
import { GlobalReinit } from '../app/app.action';
import { APP_PROVIDER } from '../app/app.provider';
import { CheckSessionRequest } from '../security/auth.action';
import { IndividuState } from './individu.state';
import { IndividuRequest, IndividuSuccess } from './record.action';

describe('the record of a saver', () => {
  const backEnd = localBackEnd();
  const load = () => saverStore(backEnd);

  it('is loaded once, however many ask for it, and again only on demand', async () => {
    const { store, dispatch, sent, done } = await load();
    await dispatch(new IndividuRequest());
    expect(sent).toEqual([]);
    expect(done.some(action => action instanceof IndividuSuccess)).toBe(false);

    // Without a record the state has to ask again, and three requests at once have to share one
    // GET.
    store.dispatch(new GlobalReinit());
    await Promise.all([1, 2, 3].map(() => dispatch(new IndividuRequest())));
    expect(sent).toEqual(['GET ./api/individu']);
    // The flag asks for a reload, so a second GET goes out although the record is there.
    await dispatch(new IndividuRequest(true));
    expect(sent).toHaveLength(2);
    expect(store.selectSnapshot(IndividuState.individu)?.login).toBe(CAMILLE);
  });

  it('belongs to nobody when it arrives after the sign-out', async () => {
    const { store, dispatch } = await load();
    // Not awaited yet, so that the sign-out on the next line overtakes the answer.
    const late = dispatch(new IndividuRequest(true));
    store.dispatch(new GlobalReinit());
    // Without this wait the check could pass merely because the answer was still on its way.
    await late;
    expect(store.selectSnapshot(IndividuState.individu)).toBeUndefined();
  });

  it('is followed by the facade from sign-in to sign-in', async () => {
    const { store, dispatch } = await load();
    const app = TestBed.inject(APP_PROVIDER);
    const heard: string[] = [];
    app.getIndividu().subscribe(({ login }) => heard.push(login));
    await vi.waitFor(() => expect(heard).toEqual([CAMILLE]));

    store.dispatch(new GlobalReinit());
    expect(app.individu).toBeUndefined();
    await backEnd.signIn('10000013');
    await dispatch(new CheckSessionRequest());
    // The exact list also proves that the sign-out in between emitted nothing.
    await vi.waitFor(() => expect(heard).toEqual([CAMILLE, '10000013']));
    expect(app.estIndividuSalarieRentier).toBe(true);
  });
});
