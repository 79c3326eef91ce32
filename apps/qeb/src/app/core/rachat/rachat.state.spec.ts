import { TestBed } from '@angular/core/testing';
import { type InstructionRachat, PATHS, RACHAT_PATHS, type SimulationRachat } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import {
  RachatPositionsEligiblesDispoRequest,
  RachatPositionsEligiblesRequest,
  SetChoixRemboursement,
  SetDispositifForm,
  SetModeReglement,
  SetParcours,
  SimulationRachatRequest,
  ValidateUploadIbanNotaire,
} from './rachat.action';
import { type ChoixRachat, TypeParcoursRachat } from './rachat.model';
import { RachatState } from './rachat.state';

const HOME: ChoixRachat = {
  choixEntreprise: '',
  typeRachat: 'ES',
  contratPer: '',
  choixMotif: 'RESIDENCE',
  choixSSmotif: 'SM-201',
  dateMotif: '2026-03-02',
};

describe('a withdrawal under way', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  const state = () => saver.store.selectSnapshot(RachatState.all);
  const asked = () => saver.sent.filter(request => request.includes(RACHAT_PATHS.positionsEligibles)).length;
  const fail = (path: string, times: number) => backEnd.turn({ failures: [{ path, status: 503, times }] });
  const line = (montant: number) =>
    ({ idDispositif: 'S101', idFonds: 'F01', avoirs: 'DISPO', montant }) as InstructionRachat;
  const simulate = (montant: number) =>
    saver.dispatch(new SimulationRachatRequest({ type: 'PARTIEL', instructions: [line(montant)] }));

  /** In another window she withdraws, and the back office books it. */
  const book = async (montant: number) => {
    const asked = { canal: 'WEBSAL', listOperations: ['REMBOURSEMENT'] };
    const { idEvenement } = (await backEnd.ask('POST', PATHS.confirmOperation, asked)) as {
      idEvenement: string;
    };
    const order = { type: 'PARTIEL', instructions: [line(montant)], code: '111111', codeVerify: idEvenement };
    const recorded = (await backEnd.ask('POST', RACHAT_PATHS.rachats, order)) as SimulationRachat;
    await backEnd.ask('POST', `/local/operations/${recorded.operationsIndividuellesDto[0]?.idOpeInd}`);
  };

  beforeEach(async () => void (saver = await saverStore(backEnd, '10000050')));

  it('offers no unavailable savings without a case', async () => {
    await saver.dispatch(new NewDispositifRequest());
    await saver.dispatch(new RachatPositionsEligiblesDispoRequest());
    await saver.dispatch(new SetParcours(TypeParcoursRachat.DISPO));
    const positions = saver.store.selectSnapshot(RachatState.getCurrentDataParcours)?.positionsEligibles;
    expect(
      positions?.dispositifs.map(one => [one.mtBrutDispoTot, one.mtBrutIndispoTot, one.fonds.length]),
    ).toEqual([
      [1000, 0, 1],
      [1000, 0, 1],
    ]);
  });

  it('tells what is held back, though no page has loaded the plans', async () => {
    TestBed.resetTestingModule();
    saver = await saverStore(backEnd, '10000040');
    await saver.dispatch(new SetParcours(TypeParcoursRachat.INDISPO, HOME));
    const cas = { idSousMotif: HOME.choixSSmotif, dateMotif: frenchDay() };
    await saver.dispatch(new RachatPositionsEligiblesRequest(cas));
    const positions = saver.store.selectSnapshot(RachatState.getCurrentDataParcours)?.positionsEligibles;
    expect(positions?.dispositifs.map(one => one.mtNonEligible)).toEqual([1213]);
  });

  it('tells what is held back now, not when she signed in', async () => {
    await saver.dispatch(new NewDispositifRequest());
    await book(500);
    await saver.dispatch(new RachatPositionsEligiblesDispoRequest());
    expect(state().positionsEligiblesDispo?.dispositifs.map(one => one.mtNonEligible)).toEqual([0, 0]);
  });

  it('reads anew what can be withdrawn when it refuses an amount', async () => {
    await saver.dispatch(new RachatPositionsEligiblesDispoRequest());
    await saver.dispatch(new SetParcours(TypeParcoursRachat.DISPO));
    await book(500);
    await expect(simulate(600)).rejects.toMatchObject({ status: 422 });
    const positions = saver.store.selectSnapshot(RachatState.getCurrentDataParcours)?.positionsEligibles;
    expect(positions?.dispositifs.map(one => one.mtBrutDispoTot)).toEqual([500, 1000]);
  });

  it('asks three times for positions that fail, and once for those that are refused', async () => {
    await fail(RACHAT_PATHS.positionsEligibles, 3);
    await expect(saver.dispatch(new RachatPositionsEligiblesDispoRequest())).rejects.toBeDefined();
    expect(asked()).toBe(3);

    const unknown = new RachatPositionsEligiblesRequest({ idSousMotif: 'SM-0', dateMotif: frenchDay() });
    await expect(saver.dispatch(unknown)).rejects.toMatchObject({ status: 422 });
    expect(asked()).toBe(4);
  });

  it('forgets the last request when a simulation fails', async () => {
    await simulate(500);
    expect(state().rachatSimulationResponse?.montantNet).toBe(478.5);
    await fail(RACHAT_PATHS.simulation, 1);
    await expect(simulate(600)).rejects.toBeDefined();
    expect([state().rachatParams, state().rachatSimulationResponse]).toEqual([undefined, undefined]);
  });

  it.each([
    ['date', { dateMotif: '2026-03-03' }, ['PARTIEL', 'NOTAIRE', true, ['PEG'], ['PEG']]],
    ['case', { choixSSmotif: 'SM-203' }, [undefined, undefined, undefined, [], []]],
    ['company', { choixEntreprise: 'E1' }, [undefined, undefined, undefined, [], []]],
  ])('keeps its entries only for the same case and company: another %s', async (_, change, left) => {
    await saver.dispatch([
      new SetParcours(TypeParcoursRachat.INDISPO, HOME),
      new SetChoixRemboursement('PARTIEL'),
      new SetDispositifForm({ code: 'PEG', form: {}, excludeDispo: true }),
      new SetModeReglement('NOTAIRE'),
      new ValidateUploadIbanNotaire(),
    ]);
    await saver.dispatch(new SetParcours(TypeParcoursRachat.INDISPO, { ...HOME, ...change }));
    expect([
      state().choixRemboursement,
      state().modeReglement,
      state().isUploadIbanNotaireValidated,
      Object.keys(state().formByDispositif),
      Object.keys(state().switchDispositif),
    ]).toEqual(left);
  });
});
