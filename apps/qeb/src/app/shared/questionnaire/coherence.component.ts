import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { Journey } from '../journey/journey';
import { StepComponent } from '../journey/step.component';
import { SharedModule } from '../shared.module';
import { QUESTIONNAIRE_HOST } from './questionnaire-host';

/** Tells the saver that his answers on risk and on yield contradict each other. He may keep them. */
@Component({
  selector: 'app-coherence',
  imports: [SharedModule, StepComponent],
  template: `
    <app-step
      question="profil-epargnant#coherence.titre"
      [progress]="host.progress()"
      (next)="leaveFor('situation')"
    >
      <section class="card spaced">
        <p><trad key="profil-epargnant#coherence.texte" /></p>
        <div class="acts">
          <button type="button" class="btn" (click)="leaveFor('affirmations')">
            <trad key="profil-epargnant#coherence.revoir" />
          </button>
        </div>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoherenceComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly host = inject(QUESTIONNAIRE_HOST);

  protected leaveFor(step: string): void {
    this.survey.setCheckRep();
    this.journey.go(step);
  }
}
