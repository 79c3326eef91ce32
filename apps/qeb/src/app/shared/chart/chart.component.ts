import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import type { EChartsType } from 'echarts/core';
import { idle } from '../../core/utils/idle';
import { log } from '../../core/utils/log';
import type { Chart, ChartOption, ChartReading } from './chart';

/** How far each key goes; the ends are far enough for any chart. */
const STEPS: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  Home: -Infinity,
  End: Infinity,
};

/**
 * Draws a chart, once the page around it is there: the library comes after the figures.
 *
 *     <app-chart [chart]="chart()" />
 *
 * It fills the element, which is 320 px high where the page gives it no more.
 */
@Component({
  selector: 'app-chart',
  template: `
    <figure>
      <figcaption [class.sr]="!failed()">{{ chart().summary }}</figcaption>
      <div
        #place
        class="place"
        role="slider"
        tabindex="0"
        aria-readonly="true"
        aria-valuemin="1"
        [attr.aria-label]="chart().summary"
        [attr.aria-valuemax]="chart().readings.length"
        [attr.aria-valuenow]="at() + 1"
        [attr.aria-valuetext]="reading()"
        [hidden]="failed()"
        (keydown)="move($event)"
        (focus)="show(at())"
        (blur)="hide()"
      ></div>
    </figure>
  `,
  styles: `
    :host,
    figure {
      display: grid;
    }
    :host {
      min-height: 320px;
    }
    .place {
      /* The drawing follows the size of its place, never the other way round. */
      contain: strict;
      /* Sideways the finger reads the chart, up and down it moves the page. */
      touch-action: pan-y;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartComponent {
  readonly chart = input.required<Chart>();

  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private readonly drawing = signal<EChartsType | undefined>(undefined);
  /** The last place that was read; the newest one at first. */
  private readonly read = signal(Infinity);

  protected readonly failed = signal(false);
  protected readonly at = computed(() => Math.min(this.read(), this.chart().readings.length - 1));
  protected readonly reading = computed(() => {
    const { title, lines } = this.chart().readings[this.at()] ?? { lines: [] };
    return [title, ...lines.map(({ label, value }) => `${label} ${value}`)].filter(Boolean).join(', ');
  });

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(async () => {
      try {
        const { createChart } = await import('./echarts');
        await idle();
        if (destroyed.destroyed) return;
        const place = this.place().nativeElement;
        const drawing = createChart(place);
        const watch = new ResizeObserver(() => {
          // It reports the first size too, which the chart has.
          const { clientWidth, clientHeight } = place;
          if (clientWidth !== drawing.getWidth() || clientHeight !== drawing.getHeight()) drawing.resize();
        });
        watch.observe(place);
        destroyed.onDestroy(() => {
          watch.disconnect();
          drawing.dispose();
        });
        await idle();
        this.drawing.set(drawing);
      } catch (error) {
        log.error('A chart did not load', error);
        this.failed.set(true);
      }
    });
    effect(() => {
      const { option, readings } = this.chart();
      // The drawing follows in a frame of its own.
      this.drawing()?.setOption(this.frame(option, readings), { notMerge: true, lazyUpdate: true });
    });
  }

  protected move(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault(); // the page would scroll
    this.show(Math.max(0, Math.min(this.at() + step, this.chart().readings.length - 1)));
  }

  protected show(dataIndex: number): void {
    this.read.set(dataIndex);
    this.drawing()?.dispatchAction({ type: 'showTip', seriesIndex: 0, dataIndex });
  }

  protected hide(): void {
    this.drawing()?.dispatchAction({ type: 'hideTip' });
  }

  /** What all charts have in common. */
  private frame(option: ChartOption, readings: ChartReading[]): ChartOption {
    return {
      animation: false,
      ...option,
      tooltip: {
        trigger: 'axis',
        ...option.tooltip,
        formatter: places => {
          const { dataIndex } = [places].flat()[0]!;
          this.read.set(dataIndex);
          return draw(readings[dataIndex]);
        },
      },
    };
  }
}

/** As elements: names of funds are no markup. */
function draw({ title, lines }: ChartReading = { lines: [] }): HTMLElement[] {
  const line = (...parts: [name: 'span' | 'b', text: string][]) => {
    const block = document.createElement('div');
    block.append(
      ...parts.flatMap(([name, text]) => {
        const part = document.createElement(name);
        part.textContent = text;
        return [part, ' '];
      }),
    );
    return block;
  };
  return [
    ...(title ? [line(['span', title])] : []),
    ...lines.map(({ label, value }) => line(['span', label], ['b', value])),
  ];
}
