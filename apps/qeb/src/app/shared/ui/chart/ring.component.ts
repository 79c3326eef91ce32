import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Ring } from './chart';

/** A whole and its parts. Their names and figures stand beside it: `<app-ring [ring]="ring()" />` */
@Component({
  selector: 'app-ring',
  template: `
    <svg viewBox="-85 -85 170 170" width="170" role="img" [attr.aria-label]="ring().summary">
      @for (arc of arcs(); track $index) {
        <circle
          r="61.5"
          pathLength="100"
          [attr.stroke]="arc.color"
          [attr.stroke-dasharray]="arc.share + ' 100'"
          [attr.stroke-dashoffset]="-arc.start"
        />
      }
    </svg>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      /* As high as a chart: one takes the place of the other. */
      min-height: 320px;
    }
    circle {
      fill: none;
      stroke-width: 47px;
      /* It begins at the left. */
      transform: rotate(180deg);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RingComponent {
  readonly ring = input.required<Ring>();

  protected readonly arcs = computed(() => {
    let end = 0;
    return this.ring().shares.map(({ share, color }) => {
      const start = end;
      end += share;
      return { share, color, start };
    });
  });
}
