import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { FailureNoteComponent } from '../forms/failure-note.component';
import { submission } from '../forms/submission';
import { MessagePipe } from '../glossim/message.pipe';
import { Journey } from '../journey/journey';
import { StepComponent } from '../journey/step.component';
import { SharedModule } from '../shared.module';
import { QUESTIONNAIRE_HOST } from './questionnaire-host';
import type { QuestionPage } from './questions';
import { ScenarioChartComponent } from './scenario-chart.component';

/** Hands the answers on, and gives the path of the step that follows where it isn't the next one. */
export type Submit<Control extends string> = (answers: Record<Control, string>) => Observable<string | void>;

/** A step of the questionnaire whose questions are answered by choosing. */
@Component({
  selector: 'app-questions',
  imports: [FailureNoteComponent, MessagePipe, ScenarioChartComponent, SharedModule, StepComponent],
  templateUrl: './questions.component.html',
  styleUrl: './questions.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionsComponent<Control extends string> {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly host = inject(QUESTIONNAIRE_HOST);

  readonly page = input.required<QuestionPage<Control>>();
  readonly submit = input.required<Submit<Control>>();
  readonly label = input('ui.button.suivant');
  readonly permissions = input<readonly string[]>([]);

  protected readonly sending = submission();
  protected readonly choices = computed(() => this.survey.state().forms[this.page().slot] ?? {});
  protected readonly blocked = computed(() => {
    const { questions } = this.page();
    if (questions.every(({ control }) => this.choices()[control])) return null;
    return questions.length > 1 ? 'profil-epargnant#repondez_toutes' : 'profil-epargnant#repondez';
  });
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!failure) return '';
    return failure.status === 409 ? 'profil-epargnant#limite_atteinte' : 'profil-epargnant#echec_reponses';
  });

  protected choose(control: Control, value: string): void {
    this.survey.setForm(this.page().slot, { [control]: value });
  }

  protected nextStep(): void {
    this.sending.send(
      () => this.submit()(this.choices() as Record<Control, string>),
      // At run time a bare dispatch gives the whole state.
      path => (typeof path === 'string' ? this.journey.go(path) : this.journey.next()),
    );
  }
}
