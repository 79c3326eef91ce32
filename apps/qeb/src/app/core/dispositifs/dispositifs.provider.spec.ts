/*
 * Checks the facade of the plans against a local back end, and the functions that prepare a glide
 * path for drawing against plain data. The facade cases begin with `open`, which builds a store
 * and then takes the facade from the same injector, so that both work on one state. Values are
 * read as the first emission of a stream, and the log in `saver.sent` shows which requests were
 * needed to get them.
 */
import { TestBed } from '@angular/core/testing';
import type { CompartimentPer } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { SetActiveFond } from './active-fond.action';
import { DISPOSITIFS_PROVIDER, type DispositifsProviderImpl } from './dispositifs.provider';
import { toGraphePilote, toGraphePilotePer } from './graphe-pilote/graphe-pilote';

describe('the facade of the plans', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  let plans: DispositifsProviderImpl;
  const open = async (login?: string) => {
    await backEnd.turn({ today: '2026-03-14' });
    saver = await saverStore(backEnd, login);
    plans = TestBed.inject(DISPOSITIFS_PROVIDER);
  };

  it('gives a plan, and what stands inside, from one request', async () => {
    await open();
    expect(await firstValueFrom(plans.hasDispositif('PEG'))).toBe(true);
    expect(await firstValueFrom(plans.hasDispositif('NONE'))).toBe(false);
    expect((await firstValueFrom(plans.getCarteDispositif('PEG'))).mtBrut).toBe(12846.86);
    const parts = await firstValueFrom(plans.getPositionsSalarieDispositifDto('48213007'));
    expect(parts.map(({ idDispositif }) => idDispositif)).toEqual(['S301', 'S302']);
    // Four reads each dispatched a NewDispositifRequest, but those after the first found the plans
    // in the state.
    expect(saver.sent.filter(request => request.includes('/dispositifs?'))).toHaveLength(1);
  });

  it('keeps a history for each period', async () => {
    await open();
    saver.sent.length = 0;
    const history = (months: number) =>
      firstValueFrom(plans.getHistoriquePositionsParDispositif('PEG', 'S101,S102', months));
    await history(12);
    // The key "PEG-12" is already filled here, so nothing is sent; 36 months make another key,
    // "PEG-36".
    await history(12);
    expect((await history(36)).duree).toBe(36);
    expect(saver.sent).toEqual([
      'GET ./api/individu/historiquePositions?idDispositifs=S101,S102&duree=12',
      'GET ./api/individu/historiquePositions?idDispositifs=S101,S102&duree=36',
    ]);
  });

  // Days are compared as text, so "2022-01-29" still falls before the takeover and "2022-01-30"
  // doesn't. PEG goes to the ordinary source on either side of it, and a day without holdings
  // gives a card with no parts and a total of 0.
  it.each([
    // a contract was kept elsewhere until 30 January 2022
    ['48213007', '2022-01-29', 'positionsFondsMigrees', ['PILOTE', 'LIBRE']],
    ['48213007', '2022-01-30', 'dispositifs', ['INTEGRAL', 'LIBRE']],
    ['PEG', '2022-01-29', 'dispositifs', ['LIBRE', 'PILOTE']],
    ['PEG', '2010-01-01', 'dispositifs', []],
  ])('gives plan %s as it was on %s', async (code, day, path, modes) => {
    await open();
    const carte = await firstValueFrom(plans.getCarteAt(code, day));
    expect(carte.listeDispositifsDto.map(part => part.modeGestionDispositif)).toEqual(modes);
    expect(carte.mtBrut > 0).toBe(modes.length > 0);
    // The current card is loaded first and the past day after it, so the last request tells which
    // source was chosen.
    expect(saver.sent.at(-1)).toContain(`/api/individu/${path}?`);
  });

  it('tells a past day that did not load', async () => {
    await open();
    await firstValueFrom(plans.hasDispositif('PEG'));
    // The failure has to come after the plans are held, since both loads use this path. Set
    // earlier, it would leave getCarteAt waiting for a current card instead of passing on the
    // error of the past day.
    await backEnd.turn({ failures: [{ path: '/api/individu/dispositifs', status: 503 }] });
    await expect(firstValueFrom(plans.getCarteAt('PEG', '2024-01-01'))).rejects.toMatchObject({
      status: 503,
    });
  });

  it('asks the company what may be shown and what it would add', async () => {
    await open();
    expect(await firstValueFrom(plans.getPMV())).toBe(true);
    expect(await firstValueFrom(plans.getAbondementRestant())).toBe(640);
    // The second saver needs a new injector, or the store and facade of the first would be used
    // again.
    TestBed.resetTestingModule();
    await open('10000014');
    expect(await firstValueFrom(plans.getPMV())).toBe(false);
    expect(await firstValueFrom(plans.getAbondementRestant())).toBe(0);
  });

  // S102 is asked for by sub-plan, where the compartment code plays no part; S401 by contract and
  // member, where "CO" picks the compartment.
  it.each([
    ['S102', { isPER: false, id: null, numAffilie: null }, 'EQUILIBRE'],
    ['S401', { isPER: true, id: 'C-4001', numAffilie: 'A-4001' }, 'Dynamique'],
  ])('gives the glide path of %s', async (idDispositif, contract, profilRisque) => {
    await open();
    const params = { ...contract, idDispositif, profilDeRisque: null, dateHorizon: null };
    const path = await firstValueFrom(plans.getGraphePilote(params, { codePocheEpargneRetraite: 'CO' }));
    expect(path.profilRisque).toBe(profilRisque);
  });

  it('tells the opened fund from the way its sheet is shown', async () => {
    await open();
    const [fond] = (await firstValueFrom(plans.getCarteDispositif('PEG'))).listeDispositifsDto[0]!
      .positionsSalarieFondsDto;
    // The state keeps fund and context merged in one flat object; getActiveFond has to separate
    // them again.
    await saver.dispatch(new SetActiveFond({ fond: fond!, theme: 'blue', displayPMV: true }));
    expect(await firstValueFrom(plans.getActiveFond(fond!.idFonds))).toMatchObject({
      theme: 'blue',
      displayPMV: true,
      fond,
    });
  });
});

describe('a glide path as it is drawn', () => {
  const series = [2, 7, 2].map((ssri, place) => ({ name: `${place}`, ssri, taux: [] }));
  const path = {
    profilRisque: 'PRUDENT',
    dateHorizon: null,
    series,
    dates: [10, 3, 1].map(unite => ({ unite })),
  };

  // The flag is looked up among the periods and isn't itself a position: 3 stands at index 1 of
  // 10, 3, 1. A flag of 0 gives the last period, and 8 matches none.
  it.each([
    [3, 1],
    [0, 2],
    [8, -1],
  ])('with today’s period %i', (flag, indexDate) => {
    const view = toGraphePilote({ ...path, flag });
    expect(view).toMatchObject({ datesList: ['10+', 3, 1], indexDate });
    // Risk 7 comes first; the two series of risk 2 keep their order, "0" before "2".
    expect(view.series.map(({ name }) => name)).toEqual(['1', '0', '2']);
  });

  it('belongs to one compartment of a contract', () => {
    const compartment: CompartimentPer = {
      codeCompartiment: 'CO',
      libelleInvestisssement: 'Gestion à horizon',
      libelleProfilInvestissement: 'Équilibre',
      codeInvestissement: 'GE',
      codeProfilInvestissement: 'EQUILIBRE',
      arbitrageEnCours: '',
      flagChgModeGestion: 'O',
      arbitrageHorizon: { ...path, flag: 1 },
    };
    // The label of the compartment wins over its code EQUILIBRE and over PRUDENT, which the path
    // itself carries.
    expect(toGraphePilotePer([compartment], 'CO')).toMatchObject({
      typeGestion: 'Gestion à horizon',
      profilRisque: 'Équilibre',
    });
    // getGraphePilote filters this undefined out, so its stream then completes without a value.
    expect(toGraphePilotePer([compartment], 'VV')).toBeUndefined();
  });
});
