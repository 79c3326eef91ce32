import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SharedModule } from '../../shared/shared.module';
import type { Chart } from '../../shared/ui/chart/chart';
import { ChartComponent } from '../../shared/ui/chart/chart.component';
import { type Load, LoadedDirective } from '../../shared/ui/loaded/loaded.directive';

const CONE = {
  heading: 'wexil#cone.titre',
  title: 'wexil#ui.page.wexil.repartition.cone.modal_titre',
  msg: 'wexil#ui.page.wexil.repartition.cone.modal_info1',
  warning: 'wexil#cone.avertissement',
};
const COLUMN = {
  heading: 'wexil#performance.titre',
  title: 'wexil#ui.page.wexil.repartition.column.titre',
  msg: 'wexil#ui.page.wexil.repartition.column.modal_info',
  warning: 'wexil#performance.avertissement',
};

/** The card of the scenario cone, or of past performance: a chart, its explanation and its warning. */
@Component({
  selector: 'app-wexil-cone',
  imports: [ChartComponent, LoadedDirective, SharedModule],
  template: `
    <header>
      <div>
        <h3><trad [key]="texts().heading" /></h3>
        @if (isCone()) {
          <p><trad key="wexil#cone.sous_titre" /></p>
        }
      </div>
      <button
        type="button"
        class="btn btn-icon"
        aria-haspopup="dialog"
        [attr.aria-label]="texts().title | translate"
        (click)="open()"
      >
        <app-icon name="help" />
      </button>
    </header>
    <div *appLoaded="chart(); let drawing; height: isCone() ? 560 : 280" class="spaced">
      <ng-content />
      @if (drawing) {
        <app-chart [chart]="drawing" [style.min-height.px]="200" />
      }
      <p class="note note-warning">
        <app-icon name="danger" />
        <trad [key]="texts().warning" />
      </p>
    </div>
  `,
  styles: ':host { display: block; }',
  host: { class: 'card block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilConeComponent {
  private readonly dialog = dialogOpener();

  /** Null where there is nothing to draw yet. */
  readonly chart = input.required<Load<Chart | null>>();
  readonly isCone = input(true);

  protected readonly texts = computed(() => (this.isCone() ? CONE : COLUMN));

  protected open(): void {
    const { title, msg } = this.texts();
    this.dialog.modal({ title, msg });
  }
}
