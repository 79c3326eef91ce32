import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SharedModule } from '../../../shared.module';
import type { PaidLine } from './origine-labels';

/** A row of an origin's card: what was paid in and its gain; or their sum, where the gain is unknown or hidden. */
@Component({
  selector: 'li[appPaidLine]',
  imports: [SharedModule],
  template: `
    @let line = appPaidLine();
    <span class="name">
      <trad [key]="line.label" />
      @if (displayPmv() && line.gain !== undefined) {
        <small class="quiet">
          <trad
            key="dispositif#ui.page.dispositif.origine.plus_value"
            [interpolation]="{ montant: line.gain | format: 'amount' }"
          />
        </small>
      }
    </span>
    <span class="num">
      {{ (displayPmv() ? line.paid : line.paid + (line.gain ?? 0)) | format: 'amount' }}&nbsp;€
    </span>
  `,
  styles: `
    .name {
      min-width: 60%;
    }
    small {
      display: block;
      font: var(--mat-sys-body-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaidLineComponent {
  readonly appPaidLine = input.required<PaidLine>();
  readonly displayPmv = input.required<boolean>();
}
