import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { DialogModalConfig } from '../dialog/dialog-modal.config';

/**
 * Asks whether a request is really to be cancelled; it closes with true when the saver confirms.
 * Its data, if any, is the key of what else the saver should know.
 */
@Component({
  selector: 'app-validation-dialog',
  imports: [DialogModalComponent],
  template: '<zuv-dialog [config]="config" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ValidationDialogComponent {
  private readonly ref = inject<DialogRef<boolean>>(DialogRef);

  protected readonly config = new DialogModalConfig({
    title: 'ui.component.annulation_operation.titre',
    msg: inject<string | undefined>(DIALOG_DATA),
    primaryBtn: { label: 'ui.component.annulation_operation.confirm', do: () => this.ref.close(true) },
    tertiaryBtn: { label: 'ui.component.annulation_operation.keep' },
  });
}
