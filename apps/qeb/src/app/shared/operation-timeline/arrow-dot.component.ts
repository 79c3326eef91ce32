import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SharedModule } from '../shared.module';

export const seuilNotice = (isReached: boolean | null | undefined): string =>
  isReached
    ? 'ui.component.operation_timeline.seuil_atteint'
    : 'ui.component.operation_timeline.seuil_attendu';

/** The link from a stage to the next. The track draws the line; this puts the mark of a price threshold on it. */
@Component({
  selector: 'app-arrow-dot',
  imports: [SharedModule],
  template: `
    @if (indicateSeuil()) {
      <span
        class="bolt"
        role="img"
        [class.valid]="isSeuilValidated()"
        [attr.aria-label]="notice() | translate"
      >
        <app-icon name="thunder" class="i-s" />
      </span>
    }
  `,
  styles: `
    :host {
      position: absolute;
      top: -26px;
      left: 0;
    }
    .bolt {
      display: grid;
      place-items: center;
      width: 24px;
      height: 24px;
      border-radius: 50%;
      background: var(--qeb-surface);
      color: var(--qeb-warning);
    }
    .valid {
      color: var(--qeb-success);
    }
    @media (min-width: 60rem) {
      :host {
        top: 0;
        left: -48px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArrowDotComponent {
  readonly indicateSeuil = input<boolean | null>();
  readonly isSeuilValidated = input<boolean | null>();

  protected readonly notice = computed(() => seuilNotice(this.isSeuilValidated()));
}
