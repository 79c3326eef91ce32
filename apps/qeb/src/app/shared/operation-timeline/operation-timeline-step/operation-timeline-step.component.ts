import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { SharedModule } from '../../shared.module';

/** One stage of an operation. It shows nothing itself: its stepper draws its marker and its body. */
@Component({
  selector: 'app-operation-timeline-step',
  imports: [SharedModule],
  template: `
    <ng-template #marker let-place="place">
      <span
        class="n"
        aria-hidden="true"
        [class.active]="active()"
        [class.last]="last()"
        [class.enAttente]="isEnAttente()"
      >
        @if (last()) {
          <app-icon name="done" />
        } @else if (isEnAttente()) {
          <app-icon name="warning-alert" />
        } @else {
          {{ stepLabel() || place }}
        }
      </span>
      @if (!current()) {
        <span class="sr"><trad [key]="state()" /></span>
      }
    </ng-template>
    <ng-template #body><ng-content /></ng-template>
  `,
  styles: `
    .i {
      width: 1rem;
      height: 1rem;
    }
    .n.last:not(.active) {
      border-color: var(--qeb-line);
      color: var(--qeb-edge);
    }
    span.n.enAttente {
      border-color: var(--qeb-warning);
      background: var(--qeb-warning-soft);
      color: var(--qeb-warning);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OperationTimelineStepComponent {
  /** The stage is reached. */
  readonly active = input<boolean | null>();
  /** The saver is at it: what follows waits for him. */
  readonly current = input(false);
  /** It ends the operation. */
  readonly last = input<boolean | null>();
  /** Something blocks it. */
  readonly isEnAttente = input<boolean | null>();
  /** It depends on a price threshold. */
  readonly indicateSeuil = input<boolean | null>();
  readonly isSeuilValidated = input<boolean | null>();
  /** In the marker, in place of the number. */
  readonly stepLabel = input<string>();

  readonly template = viewChild.required<TemplateRef<{ place: number }>>('marker');
  readonly ngContent = viewChild.required<TemplateRef<void>>('body');

  protected readonly state = computed(() => {
    if (this.isEnAttente()) return 'ui.component.operation_timeline.etape_en_attente';
    return this.active()
      ? 'ui.component.operation_timeline.etape_atteinte'
      : 'ui.component.operation_timeline.etape_a_venir';
  });
}
