import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import type { Page } from '@zuv/models';
import { SharedModule } from '../../shared/shared.module';

/** Closes a card of rows: which of them are shown, and arrows to the others. */
@Component({
  selector: 'app-pager',
  imports: [SharedModule],
  template: `
    <!-- No status: that would be said as soon as the list comes. -->
    <p class="small quiet num" aria-live="polite">
      <trad class="sr" key="help#pager.shown" />
      {{ range() }}
    </p>
    @for (arrow of arrows; track arrow.step) {
      <!-- Not disabled: the arrow that led to the last page would lose the focus. -->
      <button
        type="button"
        class="btn btn-icon"
        [attr.aria-label]="arrow.label | translate"
        [attr.aria-disabled]="!canGo(arrow.step)"
        (click)="canGo(arrow.step) && page.set(page() + arrow.step)"
      >
        <app-icon name="chevron_next" [class.back]="arrow.step < 0" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 60px;
      border-top: 1px solid var(--qeb-line);
    }
    p {
      margin-inline-end: auto;
    }
    button:last-child {
      margin-inline-end: calc(-1 * var(--qeb-3));
    }
    [aria-disabled='true'] {
      background: none;
      color: var(--qeb-edge);
      cursor: default;
    }
    .back {
      rotate: 180deg;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagerComponent {
  /** From 1. */
  readonly page = model.required<number>();
  readonly info = input.required<Page<unknown>['paginationInfo']>();

  protected readonly arrows = [
    { step: -1, label: 'ui.button.precedent' },
    { step: 1, label: 'ui.button.suivant' },
  ];
  protected readonly range = computed(() => {
    const { pagesize, count } = this.info();
    return `${count ? (this.page() - 1) * pagesize + 1 : 0}-${Math.min(this.page() * pagesize, count)}`;
  });

  protected canGo(step: number): boolean {
    const { pagesize, count } = this.info();
    const wanted = this.page() + step;
    return wanted >= 1 && (wanted - 1) * pagesize < count;
  }
}
