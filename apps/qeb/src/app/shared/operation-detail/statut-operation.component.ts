import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SharedModule } from '../shared.module';

/** Where an operation stands: a badge while it is under way, plain words once it is over. */
@Component({
  selector: 'app-statut-operation',
  imports: [SharedModule],
  template: `
    @if (isDone()) {
      <app-icon name="done" />
    }
    {{ statut() | codeText: 'journal#ui.page.journal.statutop.' }}
  `,
  host: { class: 'badge', '[class.badge-plain]': 'isDone() || statut() === "ANNULE"' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatutOperationComponent {
  readonly statut = input.required<string>();
  /** The statuses that mean "carried out". */
  readonly reached = input<readonly string[]>(['CPTA', 'OK', 'TRT']);

  protected readonly isDone = computed(() => this.reached().includes(this.statut()));
}
