import { TestBed } from '@angular/core/testing';
import {
  Abonnement,
  ConsentementBRI,
  EventSimulation,
  PATHS,
  type PositionDispositif,
  ServiceRequested,
  STATUT_ABONNE,
} from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { APP_PROVIDER } from '../app/app.provider';
import { NavigationService } from '../app/navigation.service';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { getAvoirsFormDispositifs } from './avoirs';
import { RedirectSimulateurRequest } from './simulateur-retraite.action';
import { ErrorSimulateurEnum, SimulateurRetraiteState } from './simulateur-retraite.state';
import { SIMULATEUR_PROVIDER } from './simulateur.provider';

describe('the split of the savings', () => {
  const POCKETS = { CO: 0.1, ES: 2.2, VVDF: 30.2, VVNDF: 400, HES: 5000 };

  it.each([
    ['ART 83', { flagDeployePacte: false, pacte: true }, 30.3, 0],
    ['ART 83', { flagDeployePacte: true }, 0.1, 432.4],
    ['PERCO', { flagDeployePacte: true }, 0, 2.2],
    ['PERCO', { flagDeployePacte: false, pacte: true }, 0.1, 432.4],
    ['PERCOL', { flagDeployePacte: true, pacte: true }, 0.1, 432.4],
    ['PERCOI', { flagDeployePacte: true, pacte: false }, 0, 5432.5],
    ['PER', { flagDeployePacte: true }, 0, 5432.5],
  ])('of a plan %s with %o', (typeDispositif, flags, renteSeul, renteCapital) => {
    const positions = Object.entries(POCKETS).map(
      ([naturePoche, mtBrut]) => ({ typeDispositif, naturePoche, mtBrut, ...flags }) as PositionDispositif,
    );
    expect(positions.reduce(getAvoirsFormDispositifs, { renteSeul: 0, renteCapital: 0 })).toEqual({
      renteSeul,
      renteCapital,
    });
  });
});

describe('the hand-over to the partner', () => {
  const backEnd = localBackEnd();
  const consent = (codeProduit: string) =>
    backEnd.ask('PUT', PATHS.consentementSimulateurRetraite, { codeProduit, statut: true });

  async function open(login?: string) {
    const saver = await saverStore(backEnd, login);
    const opened = vi.spyOn(TestBed.inject(NavigationService), 'navigateExternal').mockReturnValue();
    const handOver = async () => {
      const way = TestBed.inject(SIMULATEUR_PROVIDER).redirectToSapiendo(EventSimulation.CONSENT_NIVEAU_1);
      await firstValueFrom(way, { defaultValue: undefined });
      return saver.done.findLast(action => action instanceof RedirectSimulateurRequest)?.body;
    };
    return { ...saver, opened, handOver };
  }

  it('loads all that it tells, and what is held elsewhere only with its consent', async () => {
    const { handOver, opened } = await open();
    await consent(ConsentementBRI.NIVEAU_1);
    const body = await handOver();
    expect(body).toMatchObject({
      niveau: 1,
      renteSeul: 10_429.48,
      renteCapital: 33_570.52,
      montantCotisation: 1512,
      flagSimulateurBri: true,
      gdpr: [{ consent_type: ServiceRequested.NIVEAU_1, status: true }],
      abonnements: [{ statut: null }, { statut: null }],
    });
    expect(body).not.toHaveProperty('externalCapital');
    expect(opened).toHaveBeenCalledOnce();

    await consent('CONSENTEMENT-AGREGATEUR-WESAVE');
    expect(await handOver()).toHaveProperty('externalCapital', 12_500);
  });

  it.each([
    [412, null, false],
    [500, undefined, true],
  ])('with contributions answered %i', async (status, montantCotisation, isRecorded) => {
    const { handOver, errorOf } = await open('10000086');
    await backEnd.turn({ failures: [{ path: PATHS.infoCotisations, status }] });
    expect((await handOver())?.montantCotisation).toBe(montantCotisation);
    expect(!!errorOf(ErrorSimulateurEnum.INFO_COTISATIONS_ERROR)).toBe(isRecorded);
  });

  it('finds a subscription made that another window has made', async () => {
    await open('10000087');
    const abonnementParams = { produitAbonnement: Abonnement.NIVEAU_2, valeur: true, statut: STATUT_ABONNE };
    await backEnd.ask('PUT', PATHS.abonnement, { abonnementParams });
    const simulateur = TestBed.inject(SIMULATEUR_PROVIDER);
    await firstValueFrom(simulateur.updateAbonnement(abonnementParams));
    expect(simulateur.isAuthorised(Abonnement.NIVEAU_2)).toBe(true);
  });

  it('has its split from the application’s facade too', async () => {
    const { store, dispatch } = await open();
    await dispatch(new NewDispositifRequest());
    await firstValueFrom(TestBed.inject(APP_PROVIDER).disptachUpdateAvoirs());
    expect(store.selectSnapshot(SimulateurRetraiteState.renteSeul)).toBe(10_429.48);
  });
});
