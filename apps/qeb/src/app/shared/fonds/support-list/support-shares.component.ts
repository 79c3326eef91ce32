import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { FondAvecPart } from '../../../core/utils/fonds/merge-fonds';
import { FormatPipe } from '../../pipes/format.pipe';
import { SplitBarComponent } from '../../ui/chart/split-bar.component';

/** More parts than these have no room on a phone: the last one stands for all the others. */
const MOST_PARTS = 8;

/** How an amount divides over funds, the largest first: one bar, and with `detailed` a line for each fund. */
@Component({
  selector: 'app-support-shares',
  imports: [FormatPipe, SplitBarComponent],
  template: `
    <app-split-bar [shares]="shares()" [label]="detailed() ? null : label()" />
    @if (detailed()) {
      <ul class="key">
        @for (fond of fonds(); track fond.idFonds) {
          <li [style.--tint.%]="tint($index)">
            {{ fond.libelleFonds }}
            <b>{{ fond.pourcentageSupport | format: 'share' }}&nbsp;%</b>
          </li>
        }
      </ul>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .key {
      margin-top: 16px;
    }
    li::before {
      background: color-mix(in oklab, var(--plan, var(--qeb-ink-3)) var(--tint), #fff);
    }
    @media (max-width: 37.49rem) {
      .key {
        flex-direction: column;
      }
      li b {
        margin-inline-start: auto;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportSharesComponent {
  readonly fonds = input.required<readonly FondAvecPart[]>();
  readonly detailed = input(false);

  private readonly parts = computed(() => {
    const amounts = this.fonds().map(({ mtBrut }) => mtBrut);
    if (amounts.length <= MOST_PARTS) return amounts;
    const others = amounts.slice(MOST_PARTS - 1).reduce((sum, amount) => sum + amount, 0);
    return [...amounts.slice(0, MOST_PARTS - 1), others];
  });
  protected readonly shares = computed(() =>
    this.parts().map((value, index) => ({ value, tint: this.tint(index) })),
  );
  protected readonly label = computed(() =>
    this.fonds()
      .map(({ libelleFonds, pourcentageSupport }) => `${libelleFonds} ${Math.round(pourcentageSupport)} %`)
      .join(', '),
  );

  /** From the plan's own colour to a pale one. */
  protected tint(index: number): number {
    const last = this.parts().length - 1;
    return last ? 100 - (74 * Math.min(index, last)) / last : 100;
  }
}
