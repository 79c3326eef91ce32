import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { InTurnDirective } from '../../directives/in-turn.directive';
import type { Chart } from './chart';
import { drawChart } from './draw-chart';

/** How far each key goes; the ends are far enough for any chart. */
const STEPS: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  Home: -Infinity,
  End: Infinity,
};

let charts = 0;

/**
 * Draws a chart, and lets a saver read it place by place.
 *
 *     <app-chart [chart]="chart()" />
 *
 * It fills the element, which is 320 px high where the page gives it no more. The drawing is stretched, its texts stand
 * beside it: nothing has to be measured.
 */
@Component({
  selector: 'app-chart',
  imports: [InTurnDirective],
  templateUrl: './chart.component.html',
  styleUrl: './chart.component.scss',
  // What a finger has read stays after it, until the next touch.
  host: { '(document:pointerdown)': 'isRead.set(false)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartComponent {
  readonly chart = input.required<Chart>();

  /** The last place that was read. */
  private readonly read = signal<number | undefined>(undefined);

  protected readonly fade = `chart-fade-${charts++}`;
  protected readonly drawing = computed(() => drawChart(this.chart()));
  protected readonly isRead = signal(false);
  protected readonly at = computed(() =>
    Math.min(this.read() ?? this.chart().start ?? Infinity, this.chart().places.length - 1),
  );
  protected readonly reading = computed(() => this.chart().read(this.at()));
  protected readonly readingText = computed(() => {
    const { title, lines } = this.reading();
    return [title, ...lines.map(({ label, value }) => `${label} ${value}`)].filter(Boolean).join(', ');
  });

  protected move(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault(); // the page would scroll
    this.show(Math.max(0, Math.min(this.at() + step, this.chart().places.length - 1)));
  }

  /** Reads the place that is nearest to the pointer. */
  protected point({ clientX }: MouseEvent, plot: Element): void {
    const { left, width } = plot.getBoundingClientRect();
    const distances = this.drawing().places.map(share => Math.abs(left + share * width - clientX));
    this.show(distances.indexOf(Math.min(...distances)));
  }

  protected show(place: number): void {
    this.read.set(place);
    this.isRead.set(true);
  }
}
