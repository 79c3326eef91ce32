/*
 * Draws a line over time in the colour of the active carousel card. The carousel writes its index
 * to a signal through a two-way binding, and the computed chart reads that signal, so a swipe
 * rebuilds the chart.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { CarouselComponent } from '../shared/ui/carousel/carousel.component';
import { ChartComponent } from '../shared/ui/chart/chart.component';
import { buildChartDataAndOption, type Series } from '../shared/dispositifs/plan-history/history-chart';

/**
 * In milliseconds, the unit of Date.UTC.
 */
const DAY = 24 * 3600 * 1000;

/** A chart, and cards that are swiped through. */
@Component({
  imports: [CarouselComponent, ChartComponent],
  template: `
    <h1>Charts</h1>
    <app-chart class="card" [chart]="chart()" />
    <app-carousel class="c-per" [slides]="colors" [(activeIndex)]="active">
      <ng-template let-color>
        <div class="card" [style.border-color]="color">{{ color }}</div>
      </ng-template>
    </app-carousel>
  `,
  styles: `
    app-chart {
      margin-block: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartsSamples {
  /**
   * Serves as slides and as chart colours, so the active index must stay between 0 and 2.
   */
  protected readonly colors = ['rgb(14, 129, 160)', 'rgb(120, 110, 80)', 'rgb(170, 75, 160)'];
  protected readonly active = signal(0);

  /** In the colour of the card in the middle. */
  protected readonly chart = computed(() => {
    // Sixty weekly points from 3 January 2025, as month 0 is January. Week 1 falls on 10 January
    // at about 1039.8: 1000 + 20 + 80 × sin(0.25).
    const series: Series = Array.from({ length: 60 }, (_, week) => [
      Date.UTC(2025, 0, 3) + week * 7 * DAY,
      1000 + 20 * week + 80 * Math.sin(week / 4),
    ]);
    const texts = { locale: 'fr-FR', date: 'Date :', montant: 'Montant :' };
    // The summary comes after the spread, so it would win over one from the builder.
    return {
      ...buildChartDataAndOption(series, this.colors[this.active()]!, 3, texts),
      summary: 'Une valeur qui monte.',
    };
  });
}
