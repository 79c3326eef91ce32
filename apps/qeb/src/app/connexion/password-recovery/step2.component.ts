import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  viewChild,
} from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import type { PasswordByPost } from '../../core/security/security.model';
import { AutoFocusDirective } from '../../shared/directives/auto-focus.directive';
import { FieldComponent } from '../../shared/forms/field.component';
import { ReadAsDirective } from '../../shared/forms/read-as.directive';
import { SharedModule } from '../../shared/shared.module';
import { ConnexionCaptchaComponent } from '../captcha/connexion-captcha.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import type { ResetPwdResponse } from './step1.component';

/** Says where the link went; who can't read it there may have a password by post. */
@Component({
  selector: 'app-connexion-password-recovery-step2',
  imports: [
    AutoFocusDirective,
    ConnexionCaptchaComponent,
    FieldComponent,
    ReactiveFormsModule,
    ReadAsDirective,
    SharedModule,
    SubmitButtonComponent,
  ],
  template: `
    @let sent = resetPwdResponse();
    @let isSent = sent.telPortable || sent.email;
    @if (isSent) {
      <div class="note note-success" role="status" tabindex="-1" appAutoFocus>
        <app-icon name="done" />
        <div class="stack">
          @if (sent.telPortable) {
            <p>
              <trad key="connexion#connexion.lien-sms" [interpolation]="{ telPortable: sent.telPortable }" />
            </p>
          }
          @if (sent.email) {
            <p><trad key="connexion#connexion.lien-email" [interpolation]="{ email: sent.email }" /></p>
          }
        </div>
      </div>
      <h2><trad key="connexion#connexion.courrier-titre" /></h2>
    } @else {
      <div class="note note-warning" role="status" tabindex="-1" appAutoFocus>
        <app-icon name="info" />
        <p><trad key="connexion#connexion.lien-aucun" /></p>
      </div>
    }
    <p class="quiet"><trad key="connexion#connexion.courrier-intro" /></p>
    <form [formGroup]="passwordRecoveryStep2Form" (ngSubmit)="onSubmit()">
      @if (!isSent) {
        <app-field
          label="connexion#connexion.identifiant"
          [errors]="{ pattern: 'connexion#connexion.identifiant-chiffres' }"
        >
          <input formControlName="login" appReadAs="plain" inputmode="numeric" autocomplete="off" />
        </app-field>
      }
      <app-field
        label="connexion#connexion.codePostal"
        [errors]="{ pattern: 'connexion#connexion.code-postal-chiffres' }"
      >
        <input
          formControlName="codePostal"
          appReadAs="plain"
          inputmode="numeric"
          autocomplete="postal-code"
        />
      </app-field>
      <app-connexion-captcha />
      <ng-content />
      <app-submit-button label="connexion#connexion.courrier-demander" [pending]="pending()" />
      <button type="button" class="btn btn-wide" (click)="cancel.emit()">
        <trad key="connexion#connexion.go-back-connection" />
      </button>
    </form>
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionPasswordRecoveryStep2Component implements OnInit {
  private readonly captcha = viewChild.required(ConnexionCaptchaComponent);

  readonly resetPwdResponse = input.required<ResetPwdResponse>();
  readonly pending = input(false);
  readonly confirm = output<PasswordByPost>();
  readonly cancel = output();

  /** Where no link was sent, the identifier may be wrong. Addresses abroad may have no postal code. */
  protected readonly passwordRecoveryStep2Form = inject(NonNullableFormBuilder).group({
    login: ['', [Validators.required, Validators.pattern('[0-9]*')]],
    codePostal: ['', Validators.pattern('[0-9]*')],
  });

  ngOnInit(): void {
    this.passwordRecoveryStep2Form.controls.login.setValue(this.resetPwdResponse().id);
  }

  protected onSubmit(): void {
    const { passwordRecoveryStep2Form: form } = this;
    form.markAllAsTouched();
    if (form.valid && !this.pending()) {
      this.captcha()
        .solve()
        .subscribe(captcha => this.confirm.emit({ ...form.getRawValue(), ...captcha }));
    }
  }
}
