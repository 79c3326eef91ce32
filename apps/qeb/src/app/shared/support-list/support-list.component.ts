import { BreakpointObserver } from '@angular/cdk/layout';
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Store } from '@ngxs/store';
import { map, type Observable } from 'rxjs';
import { SetActiveFond } from '../../core/dispositifs/dispositifs.action';
import { getPerformanceWithCode } from '../../core/utils/fonds/performance';
import { risqueFond, sortMtBrutThenRisque } from '../../core/utils/fonds/sort-fonds';
import { dialogOpener } from '../dialog/dialog-opener';
import { ExtendedDialogModalConfig } from '../dialog/dialog-modal.config';
import type { DispositifsDialogPayload } from '../dispositifs-dialog/dispositifs-dialog.component';
import { FunctionPipe } from '../pipes/values.pipe';
import { RiskBulletComponent } from '../risk-bullet/risk-bullet.component';
import { SharedModule } from '../shared.module';
import { columnsOf, FILTERS, sortSupports, type Support, type SupportFilter } from './support-filters';

/** From here on there is room for the table; below stands the list. */
const WIDE = '(min-width: 960px)';

const FIRST_ROWS = 12;
const ROWS_A_FRAME = 3;
/** Rows are drawn that far ahead of the screen. */
const AHEAD = '1200px';

/** The dated entry that a performance shows. */
const CODES: Partial<Record<SupportFilter, string>> = {
  perf1: 'BIP_PERF_1Y_N',
  perf5: 'PERF365_GLIS_5Y_N',
  perf5Cumul: 'PERF_GLIS_5Y_NA_N',
};

/**
 * The funds of a plan or of a part of it, to be sorted and opened:
 *
 *     <app-support-list [supportList]="fonds" [codeDispositifMetier]="code" [displayPmv]="…" [theme]="…" />
 */
@Component({
  selector: 'app-support-list',
  imports: [FunctionPipe, NgTemplateOutlet, RiskBulletComponent, RouterLink, SharedModule],
  templateUrl: './support-list.component.html',
  styleUrl: './support-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportListComponent {
  private readonly store = inject(Store);
  private readonly dialog = dialogOpener();

  readonly supportList = input<readonly Support[]>([]);
  /** Everything that the "more" button brings up, the first list included. */
  readonly allSupportList = input<readonly Support[]>([]);
  /** The company lets savers see gains and losses. */
  readonly displayPmv = input(true);
  /** The positions are today's; those of a past day lead nowhere. */
  readonly dateInPresent = input(true);
  readonly showDetailParCompart = input(true);
  /** Plan code or contract number. */
  readonly codeDispositifMetier = input<string>();
  /** "blue", "gold" or "pink". */
  readonly theme = input<string>();
  /** First segment of a fund's page. */
  readonly basePath = input('dispositif');
  readonly isLoading = input(false);

  private readonly given = linkedSignal(() => this.supportList());
  private readonly showsAll = computed(() => !this.given().length && this.allSupportList().length > 0);
  /** In the order of display. A new list comes in the default order, whatever was chosen before. */
  protected readonly _supportList = linkedSignal(() =>
    [...(this.showsAll() ? this.allSupportList() : this.given())].sort(sortMtBrutThenRisque),
  );
  /** Funds that are drawn so far: a screenful, then a few more each frame while the saver nears their end. */
  private readonly drawn = linkedSignal({ source: this._supportList, computation: () => FIRST_ROWS });
  private readonly end = viewChild<ElementRef<HTMLElement>>('end');
  protected readonly rows = computed(() => this._supportList().slice(0, this.drawn()));
  protected readonly displayButtonMore = computed(() => !this.showsAll());
  protected readonly others = computed(() => this.allSupportList().length - this._supportList().length);

  protected readonly supportFilter = signal<SupportFilter>('total');
  /** 1: the filter is chosen only, 2: largest first or A to Z, 3: the other way round. */
  protected readonly nbClickFilter = signal<1 | 2 | 3>(2);

  protected readonly isWide = toSignal(
    inject(BreakpointObserver)
      .observe(WIDE)
      .pipe(map(({ matches }) => matches)),
    { requireSync: true },
  );
  protected readonly columns = computed(() => columnsOf(this._supportList()));
  private readonly optional = computed<Partial<Record<SupportFilter, boolean>>>(() => ({
    levelOfRisk: this.columns().showRisqueSupport,
    perf1: this.columns().showPerf1an,
    perf5: this.columns().showPerf5ans,
    perf5Cumul: this.columns().showPerf5ansCumul,
    estimateValue: this.displayPmv(),
    horizonPlacement: this.columns().showHorizon,
  }));
  protected readonly listFilters = this.shown([
    'total',
    'percent',
    'partValue',
    'levelOfRisk',
    'estimateValue',
    'perf1',
    'perf5',
    'perf5Cumul',
    'horizonPlacement',
  ]);
  protected readonly tableFilters = this.shown([
    'libelle',
    'part',
    'levelOfRisk',
    'perf1',
    'perf5',
    'perf5Cumul',
    'estimateValue',
    'total',
  ]);

  protected readonly performanceFilters = computed(() => this.tableFilters().filter(filter => CODES[filter]));
  /** What the figures need to be understood. */
  protected readonly notes = computed(() => {
    const { showPerf1an, showPerf5ans, showPerf5ansCumul, showFondsExternes } = this.columns();
    return [
      showPerf1an || showPerf5ans || showPerf5ansCumul ? 'performances' : [],
      showPerf5ans ? 'perf5' : [],
      showPerf5ansCumul ? 'perf5Cumul' : [],
      showFondsExternes ? 'externes' : [],
    ].flat();
  });

  protected readonly codes = CODES;
  protected readonly getPerformanceWithCode = getPerformanceWithCode;
  protected readonly hasRisk = (fond: Support) => risqueFond(fond) !== null;

  constructor() {
    effect(onCleanup => {
      const end = this.end()?.nativeElement;
      if (!end || this.drawn() >= this._supportList().length) return;
      // Anew after each change: it tells at once whether the end is still near.
      const watch = new IntersectionObserver(
        ([place]) => place?.isIntersecting && this.drawn.update(rows => rows + ROWS_A_FRAME),
        { rootMargin: AHEAD },
      );
      watch.observe(end);
      onCleanup(() => watch.disconnect());
    });
  }

  private shown(filters: SupportFilter[]) {
    return computed(() => filters.filter(filter => this.optional()[filter] ?? true));
  }

  protected sortIcon(filter: SupportFilter): string | null {
    if (filter !== this.supportFilter() || this.nbClickFilter() === 1) return null;
    return this.nbClickFilter() === 2 ? 'sorting_desc' : 'sorting_asc';
  }

  protected ariaSort(filter: SupportFilter): string | null {
    const icon = this.sortIcon(filter);
    // A to Z carries the icon of "largest first", and is a rising order all the same.
    return icon && ((icon === 'sorting_asc') !== (filter === 'libelle') ? 'ascending' : 'descending');
  }

  /** A button of the list: the first press chooses, the next ones sort. */
  protected filterSupport(filter: SupportFilter): void {
    if (filter !== this.supportFilter()) {
      this.supportFilter.set(filter);
      this.nbClickFilter.set(1);
      return;
    }
    this.nbClickFilter.update(state => (state === 2 ? 3 : 2));
    const direction = this.nbClickFilter() === 2 ? 'desc' : 'asc';
    this._supportList.update(supports => sortSupports(supports, FILTERS[filter], direction));
  }

  /** A header of the table sorts at once. */
  protected filterTableSupport(filter: SupportFilter): void {
    if (filter !== this.supportFilter()) this.filterSupport(filter);
    this.filterSupport(filter);
  }

  protected displayAllSupport(): void {
    this.given.set([]);
  }

  protected setActiveFond(fond: Support): Observable<void> {
    return this.store.dispatch(
      new SetActiveFond({
        fond,
        theme: this.theme(),
        displayPMV: this.displayPmv(),
        codeDispositifMetier: this.codeDispositifMetier(),
        showDetailParCompart: this.showDetailParCompart(),
      }),
    );
  }

  protected openModal(support: Support): void {
    this.dialog.open(
      () =>
        import('../dispositifs-dialog/dispositifs-dialog.component').then(m => m.DispositifsDialogComponent),
      new ExtendedDialogModalConfig<DispositifsDialogPayload>({
        dialog: 'fiche-fond',
        title: support.libelleFonds,
        payload: { displayPmv: this.displayPmv(), theme: this.theme(), product: support },
      }),
    );
  }
}
