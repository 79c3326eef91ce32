import { ChangeDetectionStrategy, Component, input } from '@angular/core';

export interface BarShare {
  value: number;
  /** Of the plan's colour, in percent. A share without one is the rest, and grey. */
  tint?: number;
}

/** One length, cut like the money: `<app-split-bar [shares]="shares()" label="Actions 60 %, …" />` */
@Component({
  selector: 'app-split-bar',
  template: `
    @for (share of shares(); track $index) {
      @if (share.value > 0) {
        <i
          [class.rest]="share.tint === undefined"
          [style.--v]="share.value"
          [style.--tint.%]="share.tint"
        ></i>
      }
    }
  `,
  styles: `
    i:not(.rest) {
      background: color-mix(in oklab, var(--plan, var(--qeb-ink-3)) var(--tint), var(--qeb-surface));
    }
  `,
  host: { class: 'split', '[attr.role]': 'label() ? "img" : null', '[attr.aria-label]': 'label()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SplitBarComponent {
  readonly shares = input.required<readonly BarShare[]>();
  /** Its figures, for screen readers; none where a list beside it tells them. */
  readonly label = input<string | null>(null);
}
