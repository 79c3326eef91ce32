/*
 * Confirms a recorded switch from the record alone, passing its reference and lines to the shared
 * confirmation. It does not go back to the journey's entries.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TradComponent } from '../../shared/glossim/trad.component';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import type { ArbitragePerEnvoye } from './ordre-per';

/** The switch inside a contract is recorded. */
@Component({
  selector: 'app-jyx-synthese',
  imports: [JourneyConfirmationComponent, TradComponent],
  template: `
    <app-confirmation
      heading="arbitrage#synthese.titre"
      text="arbitrage#contrat.suite"
      [reference]="record().reference"
      [lines]="record().lines"
    >
      @if (email) {
        <p class="small quiet">
          <trad key="ui.component.accuse_reception.sent_to" [interpolation]="{ email }" />
        </p>
      }
    </app-confirmation>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JyxSyntheseComponent {
  /**
   * A required input cannot be read before it is bound, so it is read in the template and not in a
   * field.
   */
  readonly record = input.required<ArbitragePerEnvoye>();

  /**
   * Read once at construction. Without an address the sentence about the acknowledgement is left
   * out.
   */
  protected readonly email = inject(APP_PROVIDER).individu?.individuProfilDto?.email;
}
