import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { validateEmail } from '@zuv/utils';
import { switchMap } from 'rxjs';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import type { ForgottenPasswordAnswer } from '../../core/security/security.model';
import { FieldComponent } from '../../shared/forms/field.component';
import { ReadAsDirective } from '../../shared/forms/read-as.directive';
import { submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { ConnexionCaptchaComponent } from '../captcha/connexion-captcha.component';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { ConnexionMobileFieldComponent } from '../mobile-field/connexion-mobile-field.component';

/** Whose password it is, and where the link to a new one went. */
export type ResetPwdResponse = ForgottenPasswordAnswer & { id: string };

/** Asks who has forgotten his password, and has a link sent to him. */
@Component({
  selector: 'app-connexion-password-recovery-step1',
  imports: [
    ConnexionCaptchaComponent,
    FailureNoteComponent,
    FieldComponent,
    ConnexionMobileFieldComponent,
    ReactiveFormsModule,
    ReadAsDirective,
    SharedModule,
    SubmitButtonComponent,
  ],
  template: `
    <p class="quiet"><trad key="connexion#connexion.mdp-oublie-intro" /></p>
    <form [formGroup]="passwordRecoveryStep1Form" (ngSubmit)="onSubmit()">
      <app-field
        label="connexion#connexion.identifiant"
        [errors]="{ pattern: 'connexion#connexion.identifiant-chiffres' }"
      >
        <input formControlName="id" appReadAs="plain" inputmode="numeric" autocomplete="off" />
      </app-field>
      <app-field
        label="connexion#connexion.email"
        [errors]="{ validateEmail: 'connexion#connexion.email-invalide' }"
      >
        <input formControlName="email" type="email" autocomplete="email" />
      </app-field>
      <app-connexion-mobile-field
        [prefix]="passwordRecoveryStep1Form.controls.prefix"
        [mobile]="passwordRecoveryStep1Form.controls.mobile"
      />
      <app-connexion-captcha />
      <app-failure-note [text]="failure()" />
      <app-submit-button [pending]="sending.pending()" />
      @if (offersLetter()) {
        <button type="button" class="btn btn-wide" (click)="askForLetter()">
          <trad key="connexion#connexion.courrier-demander" />
        </button>
      }
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionPasswordRecoveryStep1Component {
  private readonly captcha = viewChild.required(ConnexionCaptchaComponent);
  private readonly connexion = inject(CONNEXION_PROVIDER);

  readonly confirm = output<ResetPwdResponse>();

  protected readonly passwordRecoveryStep1Form = inject(NonNullableFormBuilder).group({
    id: ['', [Validators.required, Validators.pattern('[0-9]*')]],
    email: ['', [Validators.required, validateEmail]],
    prefix: '+33',
    mobile: '',
  });
  protected readonly sending = submission(ErrorSecurityEnum.SECURITY_FORGET_PASSWORD);
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!failure) return '';
    return failure.status === 404 ? 'connexion#connexion.login-not-found' : 'ui.page.error.generic_error';
  });

  /** Who is found by no address or number that he gives, or has none to give, may have a letter. */
  protected readonly offersLetter = signal(false);

  protected onSubmit(): void {
    const { passwordRecoveryStep1Form: form } = this;
    form.markAllAsTouched();
    if (form.invalid) {
      this.offersLetter.set(form.controls.id.valid);
      return;
    }
    const { id, email, prefix, mobile } = form.getRawValue();
    const request = {
      login: id,
      mail: email.trim().toLowerCase(),
      mobile: prefix + (prefix === '+33' ? mobile.replace(/^0(?=\d{9}$)/, '') : mobile),
    };
    this.sending.send(
      () =>
        this.captcha()
          .solve()
          .pipe(switchMap(captcha => this.connexion.resetForgottenPwd({ ...request, ...captcha }))),
      answer => this.confirm.emit({ id, ...answer }),
      ({ status }) => this.offersLetter.set(status === 404),
    );
  }

  protected askForLetter(): void {
    const { id } = this.passwordRecoveryStep1Form.controls;
    if (id.valid) this.confirm.emit({ id: id.value, telPortable: '', email: '' });
  }
}
