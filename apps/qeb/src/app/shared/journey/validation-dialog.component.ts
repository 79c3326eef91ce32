import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { DialogModalConfig } from '../dialog/dialog-modal.config';

/** Asks whether a request is really to be cancelled; it closes with true when the saver confirms. */
@Component({
  selector: 'app-validation-dialog',
  imports: [DialogModalComponent],
  template: '<zuv-dialog />',
  providers: [{ provide: DIALOG_DATA, useFactory: question }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ValidationDialogComponent {}

function question(): DialogModalConfig {
  const ref = inject<DialogRef<boolean>>(DialogRef);
  return new DialogModalConfig({
    msg: 'ui.component.annulation_operation.titre',
    primaryBtn: { label: 'ui.component.annulation_operation.confirm', do: () => ref.close(true) },
    tertiaryBtn: { label: 'ui.component.annulation_operation.keep' },
  });
}
