/*
 * Checks how the state loads, keeps and renews what a saver holds, by dispatching actions to a
 * store that talks to a local back end. Results are read from selectors once a dispatch has
 * completed, which works because the handlers return the dispatch of their success action. `sent`
 * logs the requests, which shows what came from the state instead, and `done` lists actions, for
 * answers that matter as events. Each case builds its own store.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PATHS, type PositionFonds } from '@zuv/models';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { AppShowSnackBar } from '../app/app.action';
import { GetProjetsWexilRequest } from '../wexil/wexil.action';
import { NewDispositifRequest } from './dispositifs.action';
import { ClearActiveFond, SetActiveFond } from './active-fond.action';
import {
  DispositifHistPosRequest,
  NewDispositifByDateRequest,
  NewDispositifByDateSuccess,
  PositionsFondsMigreesRequest,
} from './history.action';
import { DispositifsState } from './dispositifs.state';

describe('the plans of a saver', () => {
  const backEnd = localBackEnd();
  // Date.now is spied on globally, so a shifted clock would otherwise reach the cases that follow.
  afterEach(() => vi.restoreAllMocks());

  // Each card is written as code and total, in display order. Totals appear as JavaScript prints
  // numbers, so 3264.90 reads "3264.9".
  it.each([
    [
      'who holds plans of all families',
      '10000001',
      ['73500412 3264.9', 'PEG 12846.86', 'PERCOL 18402.1', '48213007 6917.48', 'ACTIO 2568.66', 'CCB 0'],
    ],
    ['who has not begun to save', '10000012', ['Z1 0', 'Z2 0', 'Z3 0']],
    ['who receives an annuity', '10000013', ['48213013 8600']],
    ['whose company offers none', '10000015', []],
  ])('make the cards of one %s', async (_saver, login, cards) => {
    const { store, dispatch } = await saverStore(backEnd, login);
    // Absent means not loaded yet. It must differ from the empty list that the last saver gets as
    // a real answer.
    expect(store.selectSnapshot(DispositifsState.getCartes)).toBeUndefined();
    await dispatch(new NewDispositifRequest());
    const cartes = store.selectSnapshot(DispositifsState.getCartes);
    expect(cartes?.map(({ codeDispositifMetier, mtBrut }) => `${codeDispositifMetier} ${mtBrut}`)).toEqual(
      cards,
    );
  });

  it('are hidden from an annuitant where they pay no annuity', async () => {
    // The answer succeeds with no contracts. The cards are therefore an empty list, not undefined
    // as they would be while an annuitant's contracts are still awaited.
    await backEnd.turn({ failures: [{ path: PATHS.perContrats, status: 200, body: { contrats: [] } }] });
    const { store, dispatch } = await saverStore(backEnd, '10000013');
    await dispatch(new NewDispositifRequest());
    expect(store.selectSnapshot(DispositifsState.getCartes)).toEqual([]);
  });

  it('load once, however many ask, until somebody wants them anew', async () => {
    const { dispatch, sent } = await saverStore(backEnd);
    const loads = () =>
      ['individu/dispositifs', 'wexil'].map(path => sent.filter(url => url.includes(path)).length);
    // The second request starts while the first is under way and joins it; the one after them
    // finds the plans held.
    await Promise.all([dispatch(new NewDispositifRequest()), dispatch(new NewDispositifRequest())]);
    await dispatch(new NewDispositifRequest());
    expect(loads()).toEqual([1, 1]);
    await dispatch(new NewDispositifRequest(true));
    // `reload` applies to the plans alone: the subscriptions are asked for without clearing their
    // cache, so their count stays at 1.
    expect(loads()).toEqual([2, 1]);
    await dispatch(new GetProjetsWexilRequest(true));
    expect(loads()).toEqual([2, 2]);
  });

  it('are read again when the saver comes back to them after some minutes', async () => {
    const { store, dispatch, sent } = await saverStore(backEnd);
    await dispatch(new NewDispositifRequest());
    const held = store.selectSnapshot(DispositifsState.allDispositifs);
    const url = vi.spyOn(TestBed.inject(Router), 'url', 'get');
    const comeBack = (page: string, minutes: number) => {
      url.mockReturnValue(page);
      // The real time comes from `new Date()`, which the spy leaves alone. With Date.now() the
      // shifts would add up: 4, 6 and 6 minutes would become 4, 10 and 16.
      vi.spyOn(Date, 'now').mockReturnValue(new Date().getTime() + minutes * 60_000);
      sent.length = 0;
      document.dispatchEvent(new Event('visibilitychange'));
      // Counted right after the event, without waiting, so only requests sent synchronously are
      // seen.
      return sent.filter(request => request.includes('individu/dispositifs')).length;
    };
    // Four minutes are within the five that count as new, and "/rachat" isn't a page of holdings.
    // Only the last return meets both conditions. The order matters, since that one starts a load.
    expect([comeBack('/dashboard', 4), comeBack('/rachat', 6), comeBack('/dashboard', 6)]).toEqual([0, 0, 1]);
    expect(store.selectSnapshot(DispositifsState.allDispositifs), 'stand meanwhile').toBe(held);
    // A successful load maps the answer into a new array, so a change of identity shows that it
    // has arrived.
    await vi.waitFor(() => expect(store.selectSnapshot(DispositifsState.allDispositifs)).not.toBe(held));
    // The load set the time of reading to the shifted clock, at 6 minutes. At 7 the plans are only
    // one minute old.
    expect(comeBack('/dashboard', 7)).toBe(0);
  });

  it('load after a failure that left nothing', async () => {
    const { store, dispatch } = await saverStore(backEnd);
    await backEnd.turn({ failures: [{ path: '/api/individu/dispositifs', status: 500, times: 1 }] });
    await expect(dispatch(new NewDispositifRequest())).rejects.toMatchObject({ status: 500 });
    // No `reload` is needed: the failed load left the plans absent, and it must not be joined
    // again.
    await dispatch(new NewDispositifRequest());
    expect(store.selectSnapshot(DispositifsState.getCarteByCodeDispositif('PEG'))?.statutProjet).toBe(
      'EN_COURS',
    );
  });

  it('show without the subscriptions, and invite nobody to the managed allocation until these are known', async () => {
    const { store, dispatch, done } = await saverStore(backEnd);
    // Fails once only, so that the later request for the subscriptions succeeds.
    await backEnd.turn({ failures: [{ path: PATHS.wexilAbonnements, status: 503, times: 1 }] });
    const statut = () => store.selectSnapshot(DispositifsState.getCarteByCodeDispositif('PEG'))?.statutWexil;
    await dispatch(new NewDispositifRequest());
    expect(statut()).toBeNull();
    expect(done.filter(action => action instanceof AppShowSnackBar)).toEqual([]);
    // The plans aren't loaded again; the cards are derived from both lists and change as soon as
    // the subscriptions arrive.
    await dispatch(new GetProjetsWexilRequest());
    expect(statut()).toBe('ACTIF');
  });

  it('show a past day, the last one asked for', async () => {
    await backEnd.turn({ today: '2026-03-14' });
    const { store, dispatch, done } = await saverStore(backEnd);
    // Not awaited, so that it is still under way when the next request cancels it. Its success
    // action must never be seen.
    store.dispatch(new NewDispositifByDateRequest({ date: '14/03/2025' }));
    await dispatch(new NewDispositifByDateRequest({ date: '14/03/2024' }));
    const answers = done.filter(action => action instanceof NewDispositifByDateSuccess);
    expect(answers).toHaveLength(1);
    const actio = answers[0]!.payload.find(({ codeDispositifMetier }) => codeDispositifMetier === 'ACTIO');
    // From 14/03/2024 to the fixed today are 24 months: 2568.66 × 0.68 × about 1.0114 gives
    // roughly 1766.67. The cancelled day, 12 months back, would give about 2094.
    expect(actio?.mtBrut).toBeCloseTo(2568.66 * (1 - 24 / 75) * (1 + 0.03 * Math.sin(0.9 * 24)), 1);
  });

  it('keep each of their histories', async () => {
    const { store, dispatch, sent } = await saverStore(backEnd);
    const history = (months: number) =>
      store.selectSnapshot(DispositifsState.getGrapheDispositif(`PEG-${months}`));
    const peg = { codeDispositif: 'PEG', allDispositifIds: ['S101', 'S102'] };
    // Without a duration 12 months are taken, so the second round finds "PEG-12" filled and sends
    // nothing. Awaiting each round makes sure that it is stored by then.
    for (const duree of [undefined, 12, 60]) await dispatch(new DispositifHistPosRequest({ ...peg, duree }));
    // Both ends of the period count: 12 months give 13 points, 60 give 61.
    expect(history(12)?.listegrapheHistoriqueMvDetailDto).toHaveLength(13);
    expect(history(60)?.listegrapheHistoriqueMvDetailDto).toHaveLength(61);
    expect(sent).toEqual(
      [12, 60].map(
        months => `GET ./api/individu/historiquePositions?idDispositifs=S101,S102&duree=${months}`,
      ),
    );
  });

  it('tell what a contract held before it was taken over', async () => {
    const { store, dispatch } = await saverStore(backEnd);
    const contract = { numContrat: '48213007', numAffilie: 'A-3001', date: '01/12/2021' };
    await dispatch(new PositionsFondsMigreesRequest(contract));
    const { listPositionsSalarieDispositifsDto: funds } = store.selectSnapshot(
      DispositifsState.detailPlacements,
    )!;
    // Funds with nothing in them are left out here; the others keep the order of the answer.
    expect(funds.filter(({ mtBrut }) => mtBrut).map(({ idFonds }) => idFonds)).toEqual(['F09', 'F14', 'F13']);
  });

  it('keep the fund that is open, with the way it is shown', async () => {
    const { store, dispatch } = await saverStore(backEnd);
    // Two fields are enough, since the state copies the fund without reading it.
    const fond = { idFonds: 'F01', vl: 142.37 } as PositionFonds;
    await dispatch(new SetActiveFond({ fond, theme: 'blue', displayPMV: true }));
    const active = () => store.selectSnapshot(DispositifsState.activeFond);
    expect(active()).toEqual({ idFonds: 'F01', vl: 142.37, theme: 'blue', displayPMV: true });
    await dispatch(new ClearActiveFond());
    expect(active()).toBeUndefined();
  });
});
