import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { ProfilResultComponent } from '../../shared/questionnaire/profil-result.component';
import { openStep } from '../wexil-screen';
import { WEXIL_PROVIDER } from '../wexil.provider';

/** The profile that the questionnaire has just given, before the saver goes back to his project. */
@Component({
  selector: 'app-risque-synthese',
  imports: [ProfilResultComponent, StepComponent],
  template: `
    <app-step
      question="profil-epargnant#ui.page.profil-epargnant.determined_profil"
      label="profil-epargnant#ui.page.profil-epargnant.return_button"
      backTo="profil"
      [progress]="wexil.progression()"
      (next)="journey.go('profil')"
    >
      @if (codeQuestionnaire(); as code) {
        <app-profil-result class="card" [class]="screen.theme" [code]="code" />
      }
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RisqueSyntheseComponent {
  protected readonly wexil = inject(WEXIL_PROVIDER);
  protected readonly journey = inject(Journey);
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly screen = openStep();

  /** The result comes first: the saver's record may not have been read again. */
  protected readonly codeQuestionnaire = computed(
    () =>
      this.survey.state().surveyResult.codeQuestionnaire ??
      this.wexil.individu()?.individuProfilDto?.codeQuestionnaire,
  );
}
