import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TranslatePipe } from '../glossim/translate.pipe';
import { formatNumber } from '../pipes/format-number';
import { type Chart, PLAN_COLOR, planTint } from '../ui/chart/chart';
import { ChartComponent } from '../ui/chart/chart.component';

/** The same for all scenarios, so that they can be compared. */
const SCALE = [-20, 0, 20];

/** A good year and a bad one, as a picture: the label of its option tells the same figures. */
@Component({
  selector: 'app-scenario-chart',
  imports: [ChartComponent],
  template: '<app-chart inert [chart]="chart()" />',
  styles: `
    app-chart {
      max-width: 20rem;
      min-height: 140px;
      margin-top: var(--qeb-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenarioChartComponent {
  private readonly translate = inject(TranslatePipe);
  private readonly locale = inject(APP_PROVIDER).activeLng;

  /** In percent. */
  readonly outcomes = input.required<readonly number[]>();

  protected readonly chart = computed<Chart>(() => {
    const percent = (value: number) => `${formatNumber(value, this.locale, 0)}\u00a0%`;
    const years = ['profil-epargnant#bonne_annee', 'profil-epargnant#mauvaise_annee'].map(key =>
      this.translate.transform(key),
    );
    return {
      summary: '',
      x: { from: -0.5, to: 1.5, upright: true, marks: years.map((text, at) => ({ at, text })) },
      y: { from: SCALE[0]!, to: SCALE.at(-1)!, marks: SCALE.map(at => ({ at, text: percent(at) })) },
      places: [0, 1],
      areas: [],
      columns: this.outcomes().map(value => ({ value, color: value > 0 ? PLAN_COLOR : planTint(55) })),
      read: place => ({ lines: [{ label: years[place]!, value: percent(this.outcomes()[place]!) }] }),
    };
  });
}
