import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { TradComponent } from '../../shared/glossim/trad.component';
import { CodeFieldComponent } from '../../shared/securisation/code-field.component';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';

/** Asks for the code of a sign-in, and closes with it. */
@Component({
  selector: 'app-sms-code-dialog',
  imports: [CodeFieldComponent, DialogModalComponent, SubmitButtonComponent, TradComponent],
  template: `
    <zuv-dialog>
      <form (submit)="onValidateCodeSms(); $event.preventDefault()">
        <p>{{ message }}</p>
        <app-code-field [(code)]="codeSms" />
        <button type="button" class="btn btn-text" (click)="openHelpSMS2FA()">
          <trad key="connexion#connexion.sms-aide-titre" />
        </button>
        <footer><app-submit-button label="ui.button.confirm" /></footer>
      </form>
    </zuv-dialog>
  `,
  styles: `
    p {
      margin-bottom: 16px;
    }
    .btn-text {
      margin: 8px -12px 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SmsCodeDialogComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly ref = inject<DialogRef<string>>(DialogRef);

  /** The back end's own words: they name the phone. */
  protected readonly message =
    inject<ExtendedDialogModalConfig<{ message: string }>>(DIALOG_DATA).payload!.message;
  protected readonly codeSms = signal('');

  protected onValidateCodeSms(): void {
    const code = this.codeSms().trim();
    if (code) {
      this.ref.close(code);
    }
  }

  protected openHelpSMS2FA(): void {
    this.dialog.modal({
      title: 'connexion#connexion.sms-aide-titre',
      msg: 'connexion#connexion.sms-aide',
      primaryBtn: { label: 'connexion#connexion.sms-attendre' },
      tertiaryBtn: {
        label: 'ui.component.securisation.lost_phone',
        do: () => {
          this.ref.close();
          this.app.navigate(['/connexion/mobile-recovery']);
        },
      },
    });
  }
}
