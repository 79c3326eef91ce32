import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import { type Period, PERIODS } from './repartition';

export const PERIOD_NAMES = {
  before: 'wexil#ui.page.wexil.repartition.actuelle',
  after: 'wexil#ui.page.wexil.repartition.sugg',
};

/** Chooses the allocation that a phone shows; it starts on the current one. */
@Component({
  selector: 'app-wexil-switch',
  imports: [SharedModule],
  template: `
    <div class="seg seg-wide" role="radiogroup" [attr.aria-label]="'wexil#repartition.affichee' | translate">
      @for (period of periods; track period) {
        <label>
          <input
            class="sr"
            type="radio"
            name="period"
            [checked]="$first"
            (change)="switchChange.emit(period)"
          />
          <trad [key]="names[period]" />
        </label>
      }
    </div>
  `,
  styles: '@media (min-width: 600px) { :host { display: none; } }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilSwitchComponent {
  readonly switchChange = output<Period>();

  protected readonly periods = PERIODS;
  protected readonly names = PERIOD_NAMES;
}
