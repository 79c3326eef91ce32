import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStates } from '@ngxs/store';
import { frenchDay, later } from '@zuv/utils';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../testing/local-back-end';
import { saverStore } from '../../testing/saver-store';
import { GlobalReinit } from '../core/app/app.action';
import { PROFIL_RISQUE_PROVIDER } from '../core/survey/profil-risque.provider';
import { ProfilRisqueState } from '../core/survey/survey.state';
import { WexilState } from '../core/wexil/wexil.state';
import { entriesOfModification, stepFor } from './consultation/modification';
import { WEXIL_PROVIDER } from './wexil.provider';

describe('the managed allocation', () => {
  const backEnd = localBackEnd();

  async function open(login: string) {
    const store = await saverStore(backEnd, login);
    const slices = provideStates([ProfilRisqueState, WexilState]);
    createEnvironmentInjector([slices], TestBed.inject(EnvironmentInjector));
    const wexil = TestBed.inject(WEXIL_PROVIDER);
    await firstValueFrom(wexil.loadRequiredServices());
    wexil.setCarte('PEG');
    return { ...store, wexil, survey: TestBed.inject(PROFIL_RISQUE_PROVIDER) };
  }

  it.each([
    ['10000001', false, 'projet', 'MODIF', ['choixWexilProjetForm', 'choixWexilDureeForm']],
    [
      '10000081',
      false,
      'validation',
      'RELANCE',
      ['choixWexilProjetForm', 'choixWexilDureeForm', 'choixWexilProfilForm'],
    ],
    ['10000082', false, 'profil', 'RELANCE', ['choixWexilProjetForm', 'choixWexilDureeForm']],
    ['10000081', true, 'projet', 'MODIF', []],
  ])(
    'reopens the journey of %s (new project: %s) at "%s"',
    async (login, isNew, targetStep, context, forms) => {
      const { wexil } = await open(login);
      const entries = entriesOfModification(wexil.getCarteChoisi()!, [], isNew);
      expect(entries).toMatchObject({ context, urlRetourInfo: { targetStep } });
      expect(
        Object.entries(entries).flatMap(([name, value]) => (name.endsWith('Form') && value ? name : [])),
      ).toEqual(forms);
    },
  );

  it.each([
    [0, 'projet'],
    [1, 'validation'],
  ])('answers a drift %i days before the project’s date with the step "%s"', async (days, step) => {
    const { wexil } = await open('10000081');
    const dtEcheanceProjet = later(frenchDay(), { days });
    expect(stepFor({ ...wexil.getCarteChoisi()!, dtEcheanceProjet })).toBe(step);
  });

  it('keeps nothing of one plan for another, nor sells and buys for another wish', async () => {
    const { wexil } = await open('10000080');
    wexil.setFormsData({ context: 'MODIF', deltaPlacement: { rachat: [], souscription: [] } });
    wexil.setCarte('PEG');
    expect(wexil.entries().deltaPlacement).toBeDefined();
    wexil.setProfil('WEXIL-PRUDENT-1');
    expect(wexil.entries()).toMatchObject({ context: 'MODIF', deltaPlacement: undefined });
    wexil.setCarte('PERCOL');
    expect(wexil.entries()).toEqual({ choixWexilCarteForm: { codeCarteChoisi: 'PERCOL' } });
  });

  it('offers its plans without their alerts and their companies', async () => {
    const paths = ['/api/alertes', '/api/individu/entreprises'];
    await backEnd.turn({ failures: paths.map(path => ({ path, status: 503 })) });
    expect((await open('10000081')).wexil.getCarteChoisi()).toMatchObject({ alerteDerive: false });
  });

  it('does not count a closed profile as chosen', async () => {
    const { wexil } = await open('10000082');
    wexil.setProfil('WEXIL-EQUILIBRE');
    expect(wexil.getProfilChoisi()).toBeUndefined();
  });

  it('hides past performance when the account keeper says so', async () => {
    await backEnd.turn({ parametres: { WEXIL_MASQUAGE_PERF_PASSEES: 'Y' } });
    const { wexil } = await open('10000081');
    expect(await firstValueFrom(wexil.showEvolution())).toBe(false);
  });

  it('writes each answer into its own slot, and leaves nothing to the next saver', async () => {
    const { wexil, survey, dispatch } = await open('10000080');
    await firstValueFrom(survey.initSurvey());
    survey.setScenario('low');
    survey.setScenario('high');
    survey.setQuestion4({ complementaryquestions3: 'faux', complementaryquestions4: 'vrai1' });
    const { blocs } = survey.state().survey!;
    expect(blocs[2]?.sousBlocs[2]?.reponses).toEqual([
      null,
      { codeQuestion: 'SCENARIO', codeReponse: ['SCENARIO-3'], poids: 4, valeur: 2 },
    ]);
    expect(blocs[1]?.sousBlocs[2]?.reponses[3]).toMatchObject({
      codeReponse: ['PASSE-2', 'RENDEMENT-1'],
      valeur: 2,
    });

    await dispatch(new GlobalReinit());
    expect([survey.state().survey, wexil.entries()]).toEqual([undefined, {}]);
  });
});
