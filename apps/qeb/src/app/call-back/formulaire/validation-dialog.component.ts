/*
 * Shows the slots concerned by a call-back request and asks the saver to confirm. All it shows and
 * does comes from the opener through DIALOG_DATA: the title key, up to two slots, the action and
 * the state of the request. The main button only runs the opener's action; progress and failure
 * come back through the shared `sending`, which turns on the spinner or the failure note while the
 * dialog stays open. Nothing here closes it after a success.
 */
import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { isUnanswered } from '@zuv/services';
import type { ZuvError } from '../../core/error-handler/zuv-error';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import type { Submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { CreneauComponent } from './creneau.component';
import type { Creneau } from './creneaux';

export interface RdvValidation {
  /** Key of the question; that of its button goes on with "_button". */
  keyForModal: string;
  /**
   * Null leaves its row out of the recap. With both slots set the saver sees two rows, `current`
   * above `selected`.
   */
  current: Creneau | null;
  selected: Creneau | null;
  /** The page's own: it follows the request also when this dialog is closed meanwhile. */
  sending: Submission;
  /**
   * Runs on each press of the main button. It returns nothing, so the outcome has to reach the
   * dialog through `sending`.
   */
  validateAction: () => void;
}

/** Asks before a call is booked, moved or cancelled. */
@Component({
  selector: 'app-rdv-validation-dialog',
  imports: [CreneauComponent, DialogModalComponent, FailureNoteComponent, SharedModule],
  template: `
    <zuv-dialog [config]="{ title: data.keyForModal }">
      <div class="stack">
        <dl class="recap">
          @if (data.current; as creneau) {
            <div>
              <dt><trad key="callBack#ui.page.callBack.modal.current" /></dt>
              <dd><app-creneau [creneau]="creneau" /></dd>
            </div>
          }
          @if (data.selected; as creneau) {
            <div>
              <dt><trad key="callBack#ui.page.callBack.calendar.title" /></dt>
              <dd><app-creneau [creneau]="creneau" /></dd>
            </div>
          }
        </dl>
        @if (data.sending.failure(); as failure) {
          <app-failure-note [text]="reason(failure)" />
        }
      </div>
      <footer footer>
        <button
          type="button"
          class="btn btn-main"
          [attr.aria-busy]="data.sending.pending()"
          (click)="data.validateAction()"
        >
          <trad [key]="data.keyForModal + '_button'" />
          @if (data.sending.pending()) {
            <i class="spin"></i>
          }
        </button>
        <button type="button" class="btn" (click)="ref.close()"><trad key="ui.button.retour" /></button>
      </footer>
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RdvValidationDialogComponent {
  protected readonly data = inject<RdvValidation>(DIALOG_DATA);
  /**
   * The second button closes without a result and leaves `sending` as it is.
   */
  protected readonly ref = inject(DialogRef);

  /**
   * Builds the text key at run time, so a search for the full key won't find its use. Status 409
   * is tested first: it gives "callBack#ui.page.callBack.modal.too_late", whatever `isUnanswered`
   * would say. The three endings need a text each.
   */
  protected reason(failure: ZuvError): string {
    const reason = failure.status === 409 ? 'too_late' : isUnanswered(failure) ? 'unanswered' : 'failed';
    return `callBack#ui.page.callBack.modal.${reason}`;
  }
}
