import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TradComponent } from '../../shared/glossim/trad.component';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import type { Chart } from '../../shared/ui/chart/chart';
import type { Load } from '../../shared/ui/loaded/loaded.directive';
import { WEXIL_PROVIDER } from '../wexil.provider';
import { buildPerformanceChart } from './charts';
import { WexilConeComponent } from './wexil-cone.component';

/** What the chosen plan's subscription has brought, unless the company or the account keeper hides it. */
@Component({
  selector: 'app-wexil-performance',
  imports: [FormatPipe, TradComponent, WexilConeComponent],
  template: `
    @if (!isHidden()) {
      <app-wexil-cone [isCone]="false" [chart]="chart">
        <p>
          @if (perf(); as perf) {
            <trad
              key="wexil#performance.texte"
              [interpolation]="{
                dateDebut: perf.dtDebut | format: 'date',
                dateFin: perf.dtFin | format: 'date',
                perfGlobale: (perf.perfGlobale > 0 ? '+' : '') + (perf.perfGlobale * 100 | format: 'amount'),
              }"
            />
          } @else {
            <trad key="wexil#performance.aucune" />
          }
        </p>
      </app-wexil-cone>
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilPerformanceComponent {
  private readonly wexil = inject(WEXIL_PROVIDER);
  private readonly texts = { locale: inject(APP_PROVIDER).activeLng, translate: inject(TranslatePipe) };

  private readonly load = rxResource({
    stream: () =>
      this.wexil
        .showEvolution()
        .pipe(switchMap(isShown => (isShown ? this.wexil.getPerformancesWexil() : of(false as const)))),
  });
  private readonly answer = computed(() => (this.load.hasValue() ? this.load.value() : undefined));

  protected readonly isHidden = computed(() => this.answer() === false);
  /** A performance of exactly 0 is none. */
  protected readonly perf = computed(() => {
    const answer = this.answer();
    return answer && answer.perfGlobale ? answer : null;
  });
  protected readonly chart: Load<Chart | null> = {
    status: this.load.status,
    reload: () => this.load.reload(),
    value: computed(() => {
      const perf = this.perf();
      return this.answer() === undefined ? undefined : perf && buildPerformanceChart(perf, this.texts);
    }),
  };
}
