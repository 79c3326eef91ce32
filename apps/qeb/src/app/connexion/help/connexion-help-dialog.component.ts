import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { validateEmail } from '@zuv/utils';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { AutoFocusDirective } from '../../shared/directives/auto-focus.directive';
import { FieldComponent } from '../../shared/forms/field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { SharedModule } from '../../shared/shared.module';
import { ConnexionCaptchaComponent } from '../captcha/connexion-captcha.component';
import { CONNEXION_PROVIDER } from '../connexion.provider';

export interface ConnexionHelpData {
  /** Whether the calling page shows a captcha, in spite of its name. */
  disableCaptcha: boolean;
}

/** For a saver who doesn't know his identifier: has it sent by e-mail, or shows who else can help. */
@Component({
  selector: 'app-connexion-help-dialog',
  imports: [
    AutoFocusDirective,
    ConnexionCaptchaComponent,
    DialogModalComponent,
    FieldComponent,
    ReactiveFormsModule,
    SharedModule,
    SubmitButtonComponent,
  ],
  templateUrl: './connexion-help-dialog.component.html',
  styles: `
    .stack {
      display: grid;
      gap: 20px;
    }
    .btn-text {
      justify-self: start;
      margin-inline: -12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionHelpDialogComponent {
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly ref = inject(DialogRef);
  private readonly captchaForgetLogin = viewChild(ConnexionCaptchaComponent);

  protected readonly step = signal<'firstStep' | 'modalForm' | 'notice' | 'contactInfo'>('firstStep');
  protected readonly forgetLoginForm = inject(NonNullableFormBuilder).group({
    email: ['', [Validators.required, validateEmail]],
  });
  protected readonly configTCC = toSignal(this.connexion.getConfig().pipe(map(config => config?.tcc)));

  constructor() {
    const { disableCaptcha } = inject<ConnexionHelpData>(DIALOG_DATA);
    this.connexion.dispatchEnableCaptchaFromClient(disableCaptcha);
  }

  protected onForgetLogin(): void {
    this.step.set('modalForm');
  }

  protected onEmailReclam(): void {
    this.step.set('contactInfo');
  }

  protected onTryAgain(): void {
    this.step.set('modalForm');
  }

  /** The notice comes at once and always: it tells nobody which addresses are known. */
  protected onSendEmail(): void {
    const { forgetLoginForm: form } = this;
    form.markAllAsTouched();
    if (form.invalid) {
      return;
    }
    const userMail = form.getRawValue().email.trim().toLowerCase();
    this.captchaForgetLogin()!
      .solve()
      .subscribe(captcha => {
        this.connexion.forgetLogin({ userMail, ...captcha });
        this.step.set('notice');
        this.app.setTc_vars({ name: 'confirmation', chapter1: 'connexion', level2: 3 });
      });
  }

  /** Who has lost his e-mail too says who he is. */
  protected identify(): void {
    this.ref.close();
    this.app.navigate(['/connexion/login-recovery']);
  }
}
