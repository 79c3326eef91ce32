import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { forkJoin, map, switchMap } from 'rxjs';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { QUESTIONNAIRE_HOST } from './questionnaire-host';
import { AFFIRMATIONS, CONNAISSANCE, GAINS, SCENARIOS, SITUATION, SUPPORTS } from './questions';
import { QuestionsComponent, type Submit } from './questions.component';

@Component({
  selector: 'app-connaissance',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnaissanceComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = CONNAISSANCE;
  protected readonly submit: Submit<'knowledge'> = ({ knowledge }) => this.survey.setKnowledge(knowledge);
}

/** The back end then says whether the complementary questions come next. */
@Component({
  selector: 'app-supports',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportsComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = SUPPORTS;
  protected readonly submit: Submit<string> = answers =>
    this.survey.setExperience(answers).pipe(
      switchMap(() => this.survey.hasComplementaryQuestions()),
      map(() => undefined),
    );
}

@Component({
  selector: 'app-affirmations',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AffirmationsComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = AFFIRMATIONS;
  protected readonly submit: Submit<'risk' | 'term'> = ({ risk, term }) =>
    this.survey.setRiskAndYield(risk, term);
}

@Component({
  selector: 'app-gains',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GainsComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = GAINS;
  protected readonly submit: Submit<'loss' | 'horizon'> = ({ loss, horizon }) =>
    this.survey.setGains(loss, horizon);
}

/** A saver whose answers contradict each other is told so, once. */
@Component({
  selector: 'app-scenarios',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenariosComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = SCENARIOS;
  protected readonly submit: Submit<'scenario'> = ({ scenario }) =>
    this.survey.setScenario(scenario).pipe(
      switchMap(() => forkJoin([this.survey.checkIncoResp(), this.survey.hasCoherentAnswers()])),
      map(([wasAsked, isToAsk]) => (isToAsk && !wasAsked ? 'coherence' : 'situation')),
    );
}

/** The last step: it has the profile computed and recorded. */
@Component({
  selector: 'app-situation',
  imports: [QuestionsComponent],
  template: `
    <app-questions
      [page]="page"
      [submit]="submit"
      label="profil-epargnant#terminer"
      [permissions]="['individuProfilRisque.valider']"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SituationComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  private readonly host = inject(QUESTIONNAIRE_HOST);
  protected readonly page = SITUATION;
  protected readonly submit: Submit<'retirement' | 'capacity'> = ({ retirement, capacity }) =>
    this.survey.setSituation(retirement, capacity).pipe(
      switchMap(() => this.survey.finishSurvey()),
      map(() => this.host.end),
    );
}
