import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { RachatSynthese } from '../../core/rachat/rachat.model';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';

@Component({
  selector: 'app-demande-enregistree',
  imports: [JourneyConfirmationComponent],
  template: `
    <app-confirmation
      heading="rachat#contrat.enregistree"
      text="rachat#contrat.suite"
      [reference]="record().references[0]"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DemandeEnregistreeComponent {
  readonly record = input.required<RachatSynthese>();
}
