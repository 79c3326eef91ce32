/*
 * Takes a code in a small form and hands it back to the opener as the result of the dialog; the
 * request itself is sent by the password page, from `askCode`. The text above the field comes in
 * through the payload, so the dialog has to be opened with one.
 */
import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { CodeFieldComponent } from '../../shared/securisation/code-field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { NonRecepitNotificationComponent } from './non-recepit-notification.component';

/** Asks for the code of a sign-in, and closes with it. */
@Component({
  selector: 'app-sms-code-dialog',
  imports: [CodeFieldComponent, DialogModalComponent, NonRecepitNotificationComponent, SubmitButtonComponent],
  template: `
    <zuv-dialog>
      <form (submit)="onValidateCodeSms(); $event.preventDefault()">
        <p>{{ message }}</p>
        <app-code-field [(code)]="codeSms" />
        <app-non-recepit-notification awaited="sms" />
        <footer><app-submit-button label="ui.button.confirm" /></footer>
      </form>
    </zuv-dialog>
  `,
  styles: `
    p {
      margin-bottom: 16px;
    }
    app-non-recepit-notification {
      display: block;
      margin-top: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SmsCodeDialogComponent {
  private readonly ref = inject<DialogRef<string>>(DialogRef);

  /** The back end's own words: they name the phone. */
  protected readonly message =
    inject<ExtendedDialogModalConfig<{ message: string }>>(DIALOG_DATA).payload!.message;
  protected readonly codeSms = signal('');

  protected onValidateCodeSms(): void {
    const code = this.codeSms().trim();
    // A blank code leaves the dialog open, as if nothing had been pressed. The spaces around a
    // code are dropped: " 123456 " closes with "123456".
    if (code) {
      this.ref.close(code);
    }
  }
}
