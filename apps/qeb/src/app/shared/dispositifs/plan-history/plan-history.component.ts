/*
 * Loads a plan's history for a period and turns it into a chart with a spoken summary. The first
 * answer, asked for 12 months, settles once whether a chart is shown at all and which period it
 * starts with; until then no chart is built. After that a longer history is fetched to learn the
 * plan's age, which limits the periods on offer. Each change of period loads again while the last
 * chart stays, and a period without values shows an external text in its place.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { frenchDay, monthsBetween } from '@zuv/utils';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import type { PageInformation } from '../../../core/dispositifs/consultation';
import { DISPOSITIFS_PROVIDER } from '../../../core/dispositifs/dispositifs.provider';
import { TemplateService } from '../../../core/utils/template.service';
import { inTurns } from '../../../core/utils/turn';
import { ChartComponent } from '../../ui/chart/chart.component';
import type { Chart } from '../../ui/chart/chart';
import { InTurnDirective } from '../../directives/in-turn.directive';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { NothingComponent } from '../../ui/nothing/nothing.component';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';
import { SharedModule } from '../../shared.module';
import { buildChartDataAndOption, chooseUnit, firstPeriod, oldestDay, toSeries } from './history-chart';
import { PeriodeDispositifsComponent } from './periode-dispositifs.component';

/**
 * The value of a plan through time. A plan that is too young for a chart leaves nothing behind: the element is hidden.
 * Needs the texts of "dispositif".
 */
@Component({
  selector: 'app-plan-history',
  imports: [
    BypassSanitizeHtmlPipe,
    ChartComponent,
    InTurnDirective,
    NothingComponent,
    PeriodeDispositifsComponent,
    SharedModule,
  ],
  template: `
    @if (afficherGraphe()) {
      <header>
        <h2><trad key="dispositif#ui.page.dispositif.graphe.titre" /></h2>
        @if (alreadyInit()) {
          <app-periode-dispositifs
            *appInTurn
            [defaultPeriod]="periodeGraphe()"
            [graphAgeInMonthes]="graphAgeInMonthes()"
            [theme]="theme()"
            (periodChange)="periodeGraphe.set($event)"
          />
        }
      </header>
      @if (history.error()) {
        <app-nothing kind="failed" (press)="history.reload()" />
      } @else if (isEmpty()) {
        <div [innerHTML]="content.value() | sanitizeHtml"></div>
      } @else {
        <div class="place">
          @if (!dataGraph()) {
            <div class="wait"></div>
          }
          @if (lastGraph(); as chart) {
            <app-chart *appInTurn [chart]="chart" />
          }
        </div>
      }
    }
  `,
  styleUrl: './plan-history.component.scss',
  host: { '[hidden]': '!afficherGraphe()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanHistoryComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);
  private readonly templates = inject(TemplateService);
  private readonly translate = inject(TranslatePipe);

  readonly codeDispositifMetier = input.required<string>();
  /** The sub-plans that count together, separated by commas. */
  readonly idsDispositifs = input.required<string>();
  readonly graphColor = input.required<string>();
  /** Style class of the plan's family. */
  readonly theme = input('');
  /** Stands where a chosen period has no value at all. */
  readonly information = input<PageInformation>();

  /**
   * True until the first answer says otherwise, so that the title and the waiting place, or a
   * failure with its retry, can be seen meanwhile.
   */
  protected readonly afficherGraphe = signal(true);
  /**
   * The 12 is also the period of the very first request, and so the widest that the first choice
   * is made from.
   */
  protected readonly periodeGraphe = signal(12);
  /** The first answer has decided whether there is a chart, and how far back it goes at first. */
  protected readonly alreadyInit = signal(false);

  protected readonly history = rxResource({
    // A change of either value starts a new request, and hasValue() is false until its answer is
    // there.
    params: () => ({ ids: this.idsDispositifs(), duree: this.periodeGraphe() }),
    stream: ({ params: { ids, duree } }) => this.getHistory(ids, duree),
  });
  /**
   * Serves the age of the plan and nothing else; the chart is drawn from `history`.
   */
  private readonly longest = rxResource({
    // Undefined means no request. It waits for the first decision, so a plan whose chart is hidden
    // never asks for the long history.
    params: () => (this.alreadyInit() && this.afficherGraphe() ? this.idsDispositifs() : undefined),
    // As far back as the longest period that the selector offers.
    stream: ({ params: ids }) => this.getHistory(ids, 60),
  });
  protected readonly graphAgeInMonthes = computed(() => {
    // False while the long history is loading or has failed. The age is then undefined, and the
    // selector offers all its periods.
    const oldest = this.longest.hasValue() && oldestDay(this.longest.value());
    return oldest ? monthsBetween(oldest, frenchDay()) : undefined;
  });

  /**
   * Undefined stands for "no answer yet" and an empty list for "answered, without values"; the two
   * lead to different views. Waiting for `alreadyInit` keeps the 12 months of the first answer
   * from being drawn just before a shorter period replaces them.
   */
  private readonly series = computed(() =>
    this.alreadyInit() && this.history.hasValue() ? toSeries(this.history.value()) : undefined,
  );
  protected readonly isEmpty = computed(() => this.series()?.length === 0);
  protected readonly dataGraph = computed((): Chart | undefined => {
    const series = this.series();
    // The chart can't be built from nothing: the smallest amount of an empty list would be
    // Infinity, and there would be no first day.
    if (!series?.length) return undefined;
    // The marks follow the chosen period, not the days that came back: one a month for 12 months,
    // one a quarter for 36, one a half-year for 60.
    const data = buildChartDataAndOption(series, this.graphColor(), chooseUnit(this.periodeGraphe()), {
      locale: this.app.activeLng,
      date: this.translate.transform('ui.component.highchart.label.date'),
      montant: this.translate.transform('ui.component.highchart.label.montant'),
    });
    // The summary takes its words from the chart's own `read`, so both write days and amounts
    // alike. With 250 points it reads places 0 and 249; with a single point both are the same.
    const [first, last] = [0, series.length - 1].map(place =>
      data.read(place).lines.map(({ value }) => value),
    );
    // Index 0 is the day and 1 the amount, in the order in which `read` lists its lines. Changing
    // that order there would swap them here.
    const summary = this.translate.transform('dispositif#ui.page.dispositif.graphe.resume', {
      premier: first![0],
      debut: first![1],
      dernier: last![0],
      fin: last![1],
    });
    return { ...data, summary };
  });

  /** It stays while another period loads. */
  protected readonly lastGraph = linkedSignal<Chart | undefined, Chart | undefined>({
    source: this.dataGraph,
    // `dataGraph` is undefined during a load, so the earlier chart is kept; before the first one
    // there is nothing to keep.
    computation: (chart, previous) => chart ?? previous?.value,
  });

  protected readonly content = rxResource({
    // The text is fetched once a period turns out empty, and not at all if the host gave no
    // `information`.
    params: () => (this.isEmpty() ? this.information() : undefined),
    stream: ({ params: { name, data } }) =>
      this.app.loadExternalContent(name).pipe(map(html => this.templates.compileHtml(html, data))),
  });

  constructor() {
    effect(() => {
      // `alreadyInit` makes this a decision taken once for the component. A failed first request
      // has no value, so the decision stays open and a successful retry still takes it.
      if (this.alreadyInit() || !this.history.hasValue()) return;
      const oldest = oldestDay(this.history.value());
      // A history that began 2 months ago gives no period, one of 4 months gives 3, one of 8
      // months gives 6. An empty answer has no oldest day and counts as too short.
      const period = oldest && firstPeriod(oldest, frenchDay());
      // Setting 12 again changes nothing, so the first answer is used as it is. With 3 or 6,
      // `history` loads anew.
      if (period) this.periodeGraphe.set(period);
      else this.afficherGraphe.set(false);
      // Set in the same run as the period: the chart is let through when the period is already the
      // right one.
      this.alreadyInit.set(true);
    });
  }

  /**
   * Shared by the chart and the age, which differ in how many months they ask for. The plan's code
   * is read as the request starts and isn't among the params that trigger one.
   */
  private getHistory(ids: string, duree: number) {
    const code = this.codeDispositifMetier();
    return inTurns(() => this.dispositifs.getHistoriquePositionsParDispositif(code, ids, duree));
  }
}
