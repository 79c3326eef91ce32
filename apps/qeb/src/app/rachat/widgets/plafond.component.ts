import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { SharedModule } from '../../shared/shared.module';
import { RACHAT_PROVIDER } from '../rachat.provider';

/** How much of the exceptional release is used and how much is left. Nothing in any other withdrawal. */
@Component({
  selector: 'app-plafond',
  imports: [AmountTextPipe, SharedModule],
  template: `
    @if (rachat.rachatExceptionnel() && rachat.infosRachatExceptionnel(); as infos) {
      <p class="note">
        <app-icon name="info" />
        <trad
          [key]="'rachat#plafond.' + infos.glossimExtendMultiOrMono"
          [interpolation]="{
            debloque: infos.montantTotalNetDebloque | amountText,
            restant: infos.montantTotalNetRestant | amountText,
          }"
        />
      </p>
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlafondComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
}
