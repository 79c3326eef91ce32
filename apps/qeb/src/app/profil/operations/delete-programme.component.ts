/*
 * Asks the saver to confirm, sends the deletion and reports the outcome by the way it closes.
 * While the request is pending, the buttons and every way of closing are held; after a failure the
 * dialog stays open with a note, and the saver can try again or give up.
 */
import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import type { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { SharedModule } from '../../shared/shared.module';
import { ProfilOperations } from './profil-operations';
import type { ProgrammeSummary } from './programmes';

/** Asks before a scheduled operation is deleted, and stays until it is. It closes with true then. */
@Component({
  selector: 'app-delete-programme',
  imports: [DialogModalComponent, FailureNoteComponent, SharedModule, SubmitButtonComponent],
  template: `
    <zuv-dialog [config]="{ title: data.title, closable: !sending.pending() }">
      <form (submit)="$event.preventDefault(); deleteOperationProgrammes()">
        <p><trad key="profil#programme.consequence" /></p>
        <app-failure-note [text]="sending.failure() ? 'profil#programme.non_supprime' : ''" />
        <app-submit-button label="profil#programme.confirmer" [pending]="sending.pending()" />
        <button type="button" class="btn btn-text" [disabled]="sending.pending()" (click)="ref.close()">
          <trad key="profil#programme.garder" />
        </button>
      </form>
    </zuv-dialog>
  `,
  styles: `
    form {
      display: grid;
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeleteProgrammeComponent {
  private readonly provider = inject(ProfilOperations);

  /**
   * Closes with true only after a deletion. Keeping the operation closes it without a value, so
   * the opener must take undefined as "not deleted".
   */
  protected readonly ref = inject<DialogRef<boolean>>(DialogRef);
  /**
   * One object serves as the dialog's configuration and carries the programme, so the opener has
   * to merge the two.
   */
  protected readonly data = inject<DialogModalConfig & { programme: ProgrammeSummary }>(DIALOG_DATA);
  protected readonly sending = submission();

  constructor() {
    // Blocks Escape and a click outside while the request runs, and allows them again once it
    // ends. Closing in between would lose the result that the opener waits for.
    effect(() => (this.ref.disableClose = this.sending.pending()));
  }

  protected deleteOperationProgrammes(): void {
    this.sending.send(
      () => this.provider.deleteProgramme(this.data.programme),
      () => this.ref.close(true),
    );
  }
}
