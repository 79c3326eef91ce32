import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import { SplitBarComponent } from '../../shared/ui/chart/split-bar.component';
import { type BreakdownGroups, type ByPeriod, type ClassTotals, type Period, PERIODS } from './repartition';
import { WexilRepartitionListComponent } from './wexil-repartition-list.component';
import { PERIOD_NAMES } from './wexil-switch.component';

/** A class keeps its place and its tint in both bars. */
const CLASSES: readonly { code: keyof ClassTotals; tint?: number }[] = [
  { code: 'Actions', tint: 100 },
  { code: 'Obligations', tint: 62 },
  { code: 'Monetaires', tint: 34 },
  { code: 'unKnown' },
];

/** Both allocations by asset class, by sector or by zone. */
@Component({
  selector: 'app-repartition-secteur',
  imports: [SharedModule, SplitBarComponent, WexilRepartitionListComponent],
  templateUrl: './repartition-secteur.component.html',
  styleUrls: ['./periods.scss', './repartition-secteur.component.scss'],
  host: { '[attr.data-period]': 'period()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepartitionSecteurComponent {
  readonly pieData = input.required<ByPeriod<ClassTotals>>();
  readonly sectActivite = input.required<BreakdownGroups>();
  readonly zonesGeo = input.required<BreakdownGroups>();
  readonly period = input<Period>('before');

  protected readonly periods = PERIODS;
  protected readonly names = PERIOD_NAMES;
  protected readonly repartitionValues = [
    { value: 'actif', label: 'wexil#ui.page.wexil.repartition.filtre_actif' },
    { value: 'activite', label: 'wexil#ui.page.wexil.repartition.filtre_sec_act' },
    { value: 'geo', label: 'wexil#ui.page.wexil.repartition.filtre_geo' },
  ];
  protected readonly filter = signal('actif');
  protected readonly classes = computed(() =>
    CLASSES.filter(({ code, tint }) => tint || PERIODS.some(period => this.pieData()[period][code])),
  );
  protected readonly bars = computed(() =>
    PERIODS.map(period => ({
      period,
      shares: CLASSES.map(({ code, tint }) => ({ value: this.pieData()[period][code], tint })),
    })),
  );
}
