import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DonneesFiscalesImpotsComponent } from '../../shared/donnees-fiscales-impots/donnees-fiscales-impots.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';

@Component({
  selector: 'app-versement-donnees-fiscales',
  imports: [DonneesFiscalesImpotsComponent, StepComponent],
  template: `
    <app-step
      question="versement#fiscal.question"
      label="versement#retraite.reprendre"
      (next)="journey.previous()"
    >
      <app-donnees-fiscales-impots />
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementDonneesFiscalesComponent {
  protected readonly journey = inject(Journey);
}
