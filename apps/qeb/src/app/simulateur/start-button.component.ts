/*
 * Draws one button for one level and shows the state of its way: a spinner while it is pending, a
 * note above it once it has failed. The state lives in the `parcours` object that the parent
 * passes in, so several buttons can share one.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FailureNoteComponent } from '../shared/forms/failure-note.component';
import { SharedModule } from '../shared/shared.module';
import type { parcours } from './parcours';

/** Starts a level of the assessment, and says so when that fails. */
@Component({
  selector: 'app-start-button',
  imports: [FailureNoteComponent, SharedModule],
  template: `
    <app-failure-note [text]="way().failed() === niveau() ? way().failure() : ''" />
    <button
      type="button"
      class="btn btn-wide"
      [class.btn-main]="main()"
      [attr.aria-busy]="way().pending() === niveau()"
      (click)="way().simulerNext(niveau())"
    >
      <trad [key]="label()" />
      @if (way().pending() === niveau()) {
        <i class="spin"></i>
      } @else {
        <app-icon name="arrow_simple_next" class="i-s" />
      }
    </button>
  `,
  styles: ':host { display: grid; gap: var(--qeb-3); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StartButtonComponent {
  /**
   * Pending and failed hold a level, not a yes or no: with buttons for 1 and 2 on one object, a
   * failure of level 1 shows its note only where `niveau` is 1.
   */
  readonly way = input.required<ReturnType<typeof parcours>>();
  readonly niveau = input.required<number>();
  readonly label = input.required<string>();
  readonly main = input(false);
}
