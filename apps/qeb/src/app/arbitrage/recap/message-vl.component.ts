import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import type { DatesFonds } from '../arbitrage.types';

/** When a fund is valued. Of a target that is valued daily there is nothing to tell. */
@Component({
  selector: 'app-message-vl',
  imports: [SharedModule],
  template: `
    @let vl = dates();
    @if (vl?.dateProchaineVL | format: 'date'; as date) {
      @if (vl?.isNonQuotidien) {
        <trad
          key="arbitrage#recap.vl_non_quotidienne"
          [interpolation]="{ date, denouement: vl?.dateDenouement | format: 'date' }"
        />
        @if (isCible()) {
          <trad key="arbitrage#recap.vl_attente" />
        }
      } @else if (!isCible()) {
        <trad key="arbitrage#prochaine_vl" [interpolation]="{ date }" />
      }
    }
  `,
  styles: ':host { display: grid; color: var(--qeb-ink-2); font: var(--mat-sys-body-small); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageVlComponent {
  readonly dates = input.required<DatesFonds[string]>();
  readonly isCible = input(false);
}
