import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ring } from './ring';

/** Years of saving, drawn as the rings of a tree. `grown` draws the last one as a new year. */
@Component({
  selector: 'app-rings',
  template: `
    <svg class="rings" viewBox="-560 -560 1120 1120" aria-hidden="true">
      @for (path of paths(); track $index) {
        <path [attr.d]="path" [class.last]="grown() && $last" pathLength="1" />
      }
    </svg>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RingsComponent {
  readonly count = input(3);
  readonly grown = input(false);

  protected readonly paths = computed(() => {
    const count = this.count();
    return Array.from({ length: count }, (_, year) => ring((520 * (year + 0.7)) / (count - 0.3)));
  });
}
