import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { NetParAvoirs } from '../../core/rachat/rachat.model';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { SharedModule } from '../../shared/shared.module';

/** Where a withdrawal takes of both kinds of savings: what waits for the proofs, and what doesn't. */
@Component({
  selector: 'app-deux-temps',
  imports: [AmountTextPipe, SharedModule],
  template: `
    @let montants = net();
    @if (montants?.mtDispo && montants?.mtIndispo) {
      <p class="note">
        <app-icon name="info" />
        <trad
          key="rachat#deux_temps"
          [interpolation]="{
            dispo: montants?.mtDispo | amountText,
            indispo: montants?.mtIndispo | amountText,
          }"
        />
      </p>
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeuxTempsComponent {
  readonly net = input<NetParAvoirs>();
}
