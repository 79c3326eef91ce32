import { inject } from '@angular/core';
import type { Route } from '@angular/router';
import type { NomQuestion } from '@zuv/models';
import { PROFIL_RISQUE_PROVIDER, type ProfilRisqueProvider } from '../../core/survey/profil-risque.provider';
import { journeyRoute } from '../journey/journey-route';
import type { Step } from '../journey/journey.model';
import { QUESTIONNAIRE_HOST, type QuestionnaireHost } from './questionnaire-host';

const main = () => import('./main-steps');
const complementary = () => import('./questions-complementaires');

/** `last` is the last answer that the step writes. */
function step(
  path: string,
  tag: string,
  progression: number,
  last: NomQuestion,
  loadComponent: Step<unknown>['loadComponent'],
): Step<ProfilRisqueProvider> {
  return {
    path,
    name: tag,
    loadComponent,
    tag: { name: `profil_${tag}`, chapter1: 'modifier', level2: 3 },
    done: survey => survey.isAnswered(last),
    // Without a tree every step sends the saver to the first, and that one out of the questionnaire.
    needs: survey => !!survey.state().survey || inject(QUESTIONNAIRE_HOST).start,
    resolve: { progression: () => inject(PROFIL_RISQUE_PROVIDER).setProgression(progression) },
  };
}

const question = (number: 1 | 2 | 3 | 4, progression: number): Step<ProfilRisqueProvider> => ({
  ...step(
    `questions-complementaires/question${number}`,
    `question${number}`,
    progression,
    `comp${number}`,
    () => complementary().then(m => m[`Question${number}Component`]),
  ),
  when: survey => survey.state().questionC,
});

const STEPS: readonly Step<ProfilRisqueProvider>[] = [
  step('date-naissance', 'date_naissance', 0, 'birthDay', () =>
    import('./date-naissance.component').then(m => m.DateNaissanceComponent),
  ),
  step('connaissance', 'connaissance', 10, 'knowledge', () => main().then(m => m.ConnaissanceComponent)),
  step('supports', 'supports', 20, 'experience', () => main().then(m => m.SupportsComponent)),
  question(1, 30),
  question(2, 35),
  question(3, 45),
  question(4, 55),
  step('affirmations', 'affirmation', 60, 'term', () => main().then(m => m.AffirmationsComponent)),
  step('gains', 'gains', 70, 'horizon', () => main().then(m => m.GainsComponent)),
  step('scenarios', 'scenarios', 80, 'scenario', () => main().then(m => m.ScenariosComponent)),
  {
    path: 'coherence',
    detour: true,
    loadComponent: () => import('./coherence.component').then(m => m.CoherenceComponent),
  },
  step('situation', 'situation', 90, 'capacity', () => main().then(m => m.SituationComponent)),
];

/** The steps of the risk questionnaire under `path`. `host` may inject; the area provides `ProfilRisqueState`. */
export function questionnaireRoute(path: string, title: string, host: () => QuestionnaireHost): Route {
  const route = journeyRoute({
    path,
    title,
    texts: ['profil-epargnant', title.split('#')[0]!],
    facade: PROFIL_RISQUE_PROVIDER,
    clear: survey => survey.leave(),
    steps: STEPS,
  });
  return {
    ...route,
    providers: [...route.providers!, { provide: QUESTIONNAIRE_HOST, useFactory: host }],
    children: [...route.children!, { path: '', pathMatch: 'full', redirectTo: STEPS[0]!.path }],
  };
}
