import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import type { ExtendedDialogModalConfig } from '../../dialog/dialog-modal.config';
import { EmailComponent } from '../email/email.component';
import { EmailValidateComponent } from '../email/email-validate.component';

/** Asks for a new address, or with `dialog: 'validation'` for its code; it closes with true once that is done. */
@Component({
  selector: 'app-email-dialog',
  imports: [DialogModalComponent, EmailComponent, EmailValidateComponent],
  template: `
    <zuv-dialog>
      @if (config.dialog === 'validation') {
        <app-email-validate [isProfilContext]="true" (success)="ref.close(true)" />
      } @else {
        <app-email (success)="ref.close(true)" (skip)="ref.close()" />
      }
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmailDialogComponent {
  protected readonly config = inject<ExtendedDialogModalConfig>(DIALOG_DATA);
  protected readonly ref = inject<DialogRef<boolean>>(DialogRef);
}
