import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import type { GraphePilote } from '../../../core/dispositifs/dispositifs.model';
import { ChartComponent } from '../../ui/chart/chart.component';
import { RingComponent } from '../../ui/chart/ring.component';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { SharedModule } from '../../shared.module';
import { buildGraphePiloteChart, colorSeries, singleShares } from './graphe-pilote-chart';

/** How a managed part moves from risk to safety. Its texts are in "dispositif" and "prime". */
@Component({
  selector: 'app-graphe-pilote',
  imports: [ChartComponent, RingComponent, SharedModule],
  template: `
    @if (!shares()) {
      <p class="small quiet"><trad key="ui.component.part_pilotee.graphe_legende_retraite" /></p>
    }
    @let drawing = chart();
    @if ('shares' in drawing) {
      <app-ring [ring]="drawing" />
    } @else {
      <app-chart [chart]="drawing" />
    }
    <ul class="key">
      @for (group of series(); track $index) {
        <li [style.--plan]="group.color">
          <span>
            {{ group.name }}
            @if (shares(); as shares) {
              <b>{{ shares[$index] | format: 'percent' }}&nbsp;%</b>
            }
          </span>
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GraphePiloteComponent {
  private readonly translate = inject(TranslatePipe);
  private readonly locale = inject(APP_PROVIDER).activeLng;

  readonly graphe = input.required<GraphePilote>();
  readonly theme = input<string>();
  /** Key of the words after a period's number of years. */
  readonly years = input('prime#prime.modal-profil.annee_avant_horizon');

  protected readonly series = computed(() => colorSeries(this.graphe().series, this.theme()));
  protected readonly shares = computed(() => singleShares(this.series()));
  protected readonly chart = computed(() =>
    buildGraphePiloteChart(this.series(), this.graphe(), {
      locale: this.locale,
      years: this.translate.transform(this.years()),
      summary: parts => this.translate.transform('dispositif#ui.page.dispositif.pilote.resume', { parts }),
    }),
  );
}
