/*
 * Renders the message and the inserts of the collective operation as a step page, whose back
 * target carries letterIsRead=true and whose next event moves the journey on.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { PresidentWordContentComponent } from '../../shared/operation/president-word/president-word-content.component';
import { AMED_PROVIDER } from '../amed.provider';

/** What the company has written about the maturity. */
@Component({
  selector: 'app-mot-entreprise',
  imports: [PresidentWordContentComponent, StepComponent],
  template: `
    <app-step question="shared#option_form.mot" backTo="?letterIsRead=true" (next)="journey.next()">
      <section class="card">
        <app-president-word-content [motEntreprise]="letter?.motEntreprise" [encarts]="letter?.encarts" />
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MotEntrepriseComponent {
  protected readonly journey = inject(Journey);
  /**
   * Read once at creation, so a later value of opeAmed() isn't picked up. Without an operation it
   * is undefined, and the template passes undefined to both inputs.
   */
  protected readonly letter = inject(AMED_PROVIDER).opeAmed()?.operationCollective;
}
