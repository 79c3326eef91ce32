import { DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { DialogModalConfig } from '../dialog/dialog-modal.config';

/** Asks whether a request is really to be cancelled; it closes with true when the saver confirms. */
@Component({
  selector: 'app-validation-dialog',
  imports: [DialogModalComponent],
  template: '<zuv-dialog [config]="config" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ValidationDialogComponent {
  private readonly ref = inject<DialogRef<boolean>>(DialogRef);

  protected readonly config = new DialogModalConfig({
    msg: 'ui.component.annulation_operation.titre',
    primaryBtn: { label: 'ui.component.annulation_operation.confirm', do: () => this.ref.close(true) },
    tertiaryBtn: { label: 'ui.component.annulation_operation.keep' },
  });
}
