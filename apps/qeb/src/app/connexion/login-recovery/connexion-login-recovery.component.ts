import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FieldComponent } from '../../shared/forms/field.component';
import { ReadAsDirective } from '../../shared/forms/read-as.directive';
import { submission } from '../../shared/forms/submission';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { ConnexionCaptchaComponent } from '../captcha/connexion-captcha.component';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { ConnexionPageComponent } from '../frame/connexion-page.component';

/** Finds the identifier of somebody who proves who he is. */
@Component({
  selector: 'app-connexion-login-recovery',
  imports: [
    ConnexionCaptchaComponent,
    ConnexionPageComponent,
    FieldComponent,
    ReactiveFormsModule,
    ReadAsDirective,
    SharedModule,
    SubmitButtonComponent,
    SubnavComponent,
  ],
  templateUrl: './connexion-login-recovery.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionLoginRecoveryComponent {
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly captcha = viewChild.required(ConnexionCaptchaComponent);

  protected readonly navInformation = {
    text: { key: 'connexion#connexion.recuperer-login-titre' },
    backLink: '/connexion',
  };
  protected readonly loginRecoveryForm = inject(NonNullableFormBuilder).group({
    insee: ['', Validators.required],
    codePostal: ['', Validators.required],
    iban: [''],
  });
  protected readonly fields = [
    {
      name: 'insee',
      label: 'connexion#connexion.insee',
      help: 'connexion#connexion.insee-aide',
      autocomplete: 'off',
    },
    {
      name: 'codePostal',
      label: 'connexion#connexion.codePostal',
      help: 'connexion#connexion.codePostal-aide',
      autocomplete: 'postal-code',
    },
    {
      name: 'iban',
      label: 'connexion#connexion.iban-facultatif',
      help: 'connexion#connexion.iban-aide',
      autocomplete: 'off',
    },
  ] as const;
  protected readonly sending = submission(ErrorSecurityEnum.SECURITY_GET_FORGOTTEN_LOGIN);

  protected onSubmit(): void {
    const { loginRecoveryForm: form } = this;
    form.markAllAsTouched();
    if (form.invalid) {
      return;
    }
    const request = { ...form.getRawValue(), tryagain: false };
    this.sending.send(
      () =>
        this.captcha()
          .solve()
          .pipe(switchMap(captcha => this.connexion.getForgottenLogin({ ...request, ...captcha }))),
      ({ payload }) => this.tell(payload?.login),
      ({ status }) => this.refuse(status),
    );
  }

  protected openModalHelp(type: string): void {
    this.dialog.modal({ title: `connexion#connexion.${type}`, msg: `connexion#connexion.${type}-help` });
  }

  /** Without an identifier it will be sent. */
  private tell(login: string | undefined): void {
    this.dialog.modal(
      {
        closable: false,
        title: 'connexion#connexion.id',
        msg: login
          ? { key: 'connexion#connexion.login-found', interpolation: { login } }
          : 'connexion#connexion.login-to-be-sent',
        primaryBtn: { label: 'connexion#connexion.go-back-connection', do: () => this.redirect() },
      },
      { disableClose: true },
    );
  }

  /** Only a 404 says that the saver isn't known: after any other failure the same data may be right. */
  private refuse(status: number | undefined): void {
    if (status === 404) {
      this.dialog.modal({ msg: 'connexion#connexion.login-not-found' });
      this.loginRecoveryForm.reset();
    } else {
      this.dialog.modal({ msg: 'ui.page.error.generic_error' });
    }
  }

  private redirect(): void {
    this.app.navigate(['/connexion']);
  }
}
