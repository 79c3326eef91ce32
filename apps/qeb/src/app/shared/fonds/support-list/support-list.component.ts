import { BreakpointObserver } from '@angular/cdk/layout';
import { LocationStrategy } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { map } from 'rxjs';
import { ActiveFond } from '../../../core/dispositifs/active-fond';
import { sortMtBrutThenRisque } from '../../../core/utils/fonds/sort-fonds';
import { turn } from '../../../core/utils/turn';
import { dialogOpener } from '../../dialog/dialog-opener';
import { ExtendedDialogModalConfig } from '../../dialog/dialog-modal.config';
import { InTurnDirective } from '../../directives/in-turn.directive';
import type { DispositifsDialogPayload } from '../../dispositifs/dispositifs-dialog/dispositifs-dialog.component';
import { SharedModule } from '../../shared.module';
import { CODES, SupportFigures } from './support-figures';
import { columnsOf, FILTERS, sortSupports, type Support, type SupportFilter } from './support-filters';
import { type SupportRow, SupportRowsComponent } from './support-rows.component';

/** From here on there is room for the table; below stands the list. In rem, because large text needs more. */
const WIDE = '(min-width: 60rem)';

/** Rows that are drawn at once: with more of them a slow phone would be late for the next frame. */
const GROUP = 3;
/** Pixels, with a name on one line. */
const ROW_HEIGHT = { list: 84, table: 76 };

/**
 * The funds of a plan or of a part of it, to be sorted and opened:
 *
 *     <app-support-list [supportList]="fonds" [codeDispositifMetier]="code" [displayPmv]="…" [theme]="…" />
 */
@Component({
  selector: 'app-support-list',
  imports: [InTurnDirective, SharedModule, SupportRowsComponent],
  templateUrl: './support-list.component.html',
  styleUrl: './support-list.component.scss',
  host: { '[attr.aria-busy]': 'isDrawing() || null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportListComponent {
  private readonly activeFond = inject(ActiveFond);
  private readonly router = inject(Router);
  private readonly location = inject(LocationStrategy);
  private readonly figures = inject(SupportFigures);
  private readonly dialog = dialogOpener();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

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

  /** The same funds, read anew, are no new list: it would close, and lose its order. */
  private readonly lists = computed(() => ({ some: this.supportList(), all: this.allSupportList() }), {
    equal: (a, b) => JSON.stringify(a) === JSON.stringify(b),
  });
  private readonly given = linkedSignal(() => this.lists().some);
  private readonly showsAll = computed(() => !this.given().length && this.lists().all.length > 0);
  /** In the order of display. A new list comes in the default order, whatever was chosen before. */
  protected readonly _supportList = linkedSignal(() =>
    [...(this.showsAll() ? this.lists().all : this.given())].sort(sortMtBrutThenRisque),
  );
  protected readonly displayButtonMore = computed(() => !this.showsAll());
  protected readonly others = computed(() => this.lists().all.length - this._supportList().length);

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

  private readonly planPath = computed(() => ['/', this.basePath(), this.codeDispositifMetier()]);
  private readonly planAddress = computed(() =>
    this.location.prepareExternalUrl(this.router.createUrlTree(this.planPath()).toString()),
  );
  private readonly write = computed(() => {
    const isLink = this.dateInPresent();
    const [filter, columns] = [this.supportFilter(), this.isWide() ? this.tableFilters().slice(1) : null];
    return (fond: Support): SupportRow => ({
      fond,
      address: isLink ? `${this.planAddress()}/${encodeURIComponent(fond.idFonds)}` : undefined,
      preview: this.figures.text('apercu', { fonds: fond.libelleFonds }),
      risk: this.figures.risk(fond),
      value: columns && this.figures.value(fond),
      figures: columns
        ? columns.map(column => (column === 'levelOfRisk' ? null : this.figures.of(fond, column)))
        : [this.figures.alone(fond, filter)],
    });
  });
  private readonly wanted = computed(() => ({ supports: this._supportList(), write: this.write() }));
  /** What stands in the page. A change reaches it group by group, from the top. */
  private readonly drawn = linkedSignal<Wanted, Drawn>({
    source: this.wanted,
    computation: ({ supports }, previous) => ({
      groups: previous?.value.groups.slice(0, Math.ceil(supports.length / GROUP)) ?? [],
      fresh: 0,
    }),
  });
  protected readonly groups = computed(() => this.drawn().groups);
  protected readonly isDrawing = computed(() => this.drawn().fresh * GROUP < this._supportList().length);
  /**
   * A box for rows that are still to come. The page is as long as it will be, so a saver who comes back to it finds his
   * place; and the browser lays nothing else out while the box fills.
   */
  protected readonly room = computed(() => {
    const rows = this._supportList().length;
    const height = rows * ROW_HEIGHT[this.isWide() ? 'table' : 'list'];
    return this.groups().length * GROUP < rows ? { height: `${height}px`, contain: 'strict' } : null;
  });

  /** Place of the first fund that the "more" button brings: reading goes on there, since the button goes. */
  private readonly firstOther = signal<number | undefined>(undefined);

  constructor() {
    afterRenderEffect(() => {
      const place = this.firstOther();
      if (place === undefined || this.isDrawing()) return;
      this.host.nativeElement.querySelectorAll<HTMLElement>('a.fund-name')[place]?.focus();
      this.firstOther.set(undefined);
    });
    effect(onCleanup => {
      this.drawn(); // each group calls the next
      if (!this.isDrawing()) return;
      let isOutdated = false;
      onCleanup(() => (isOutdated = true));
      void turn().then(() => isOutdated || this.drawn.update(drawn => drawNext(this.wanted(), drawn)));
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
    this.firstOther.set(this._supportList().length);
    this.given.set([]);
  }

  protected openFond({ event, fond }: { event: MouseEvent; fond: Support }): void {
    this.setActiveFond(fond);
    // The browser opens a new tab or window by itself.
    if (event.ctrlKey || event.metaKey || event.shiftKey || event.altKey) return;
    event.preventDefault();
    void this.router.navigate([...this.planPath(), fond.idFonds]);
  }

  private setActiveFond(fond: Support): void {
    this.activeFond.set({
      fond,
      theme: this.theme(),
      displayPMV: this.displayPmv(),
      codeDispositifMetier: this.codeDispositifMetier(),
      showDetailParCompart: this.showDetailParCompart(),
    });
  }

  protected openModal(support: Support): void {
    this.dialog.open(
      () =>
        import('../../dispositifs/dispositifs-dialog/dispositifs-dialog.component').then(
          m => m.DispositifsDialogComponent,
        ),
      new ExtendedDialogModalConfig<DispositifsDialogPayload>({
        dialog: 'fiche-fond',
        title: support.libelleFonds,
        payload: { displayPmv: this.displayPmv(), theme: this.theme(), product: support },
      }),
    );
  }
}

interface Wanted {
  supports: readonly Support[];
  write: (fond: Support) => SupportRow;
}

interface Drawn {
  groups: SupportRow[][];
  /** Number of rows that are up to date. */
  fresh: number;
}

function drawNext({ supports, write }: Wanted, { groups, fresh }: Drawn): Drawn {
  const next = supports.slice(fresh * GROUP, (fresh + 1) * GROUP).map(write);
  return { groups: [...groups.slice(0, fresh), next, ...groups.slice(fresh + 1)], fresh: fresh + 1 };
}
