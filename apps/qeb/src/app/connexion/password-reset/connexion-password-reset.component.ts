import { afterNextRender, ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import {
  type AbstractControl,
  NonNullableFormBuilder,
  ReactiveFormsModule,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { isUnanswered } from '@zuv/services';
import { validateToken } from '@zuv/utils';
import { filter, take } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { ButtonsAlignment } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FieldComponent } from '../../shared/forms/field.component';
import { submission } from '../../shared/forms/submission';
import { unansweredChange } from '../../shared/securisation/unanswered-change';
import { SharedModule } from '../../shared/shared.module';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { ConnexionPageComponent } from '../frame/connexion-page.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';

/** Judged on the second field, which is where the saver sees it. */
function sameAsNew({ value, parent }: AbstractControl<string>): ValidationErrors | null {
  return value === parent?.get('newPassword')?.value ? null : { different: true };
}

/** Where the link of a lost password leads: the saver chooses a new one. */
@Component({
  selector: 'app-connexion-password-reset',
  imports: [
    ConnexionPageComponent,
    FailureNoteComponent,
    FieldComponent,
    ReactiveFormsModule,
    SharedModule,
    SubmitButtonComponent,
  ],
  templateUrl: './connexion-password-reset.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionPasswordResetComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly tellUnanswered = unansweredChange();

  /** Of the link. */
  readonly token = input('');

  protected readonly passwordForm = inject(NonNullableFormBuilder).group({
    newPassword: ['', [Validators.required, Validators.pattern(/^\d{6}$/)]],
    confirmPassword: ['', [Validators.required, sameAsNew]],
  });
  protected readonly fields = [
    { name: 'newPassword', errors: { pattern: 'connexion#connexion.mdp-6-chiffres' } },
    { name: 'confirmPassword', errors: { different: 'connexion#connexion.mdp-differents' } },
  ] as const;
  protected readonly sending = submission(ErrorSecurityEnum.SECURITY_RESET_PASSWORD);
  protected readonly failure = signal('');

  constructor() {
    const { newPassword, confirmPassword } = this.passwordForm.controls;
    newPassword.valueChanges.subscribe(() => confirmPassword.updateValueAndValidity());
    afterNextRender(() => {
      if (!validateToken(this.token())) {
        this.sayExpired();
      }
      this.connexion
        .getConfig()
        .pipe(filter(Boolean), take(1))
        .subscribe(() =>
          this.app.setTc_vars({
            name: 'personnalisation_mot_de_passe',
            chapter1: 'pass_oublie',
            level2: 3,
          }),
        );
    });
  }

  /** Refuses every other key. What is pasted is judged as a whole. */
  protected digitOnly(event: Event): void {
    const { data, inputType } = event as InputEvent;
    if (inputType !== 'insertFromPaste' && /\D/.test(data ?? '')) {
      event.preventDefault();
    }
  }

  protected clearPasswordNew(name: 'newPassword' | 'confirmPassword'): void {
    this.passwordForm.controls[name].setValue('');
  }

  protected resetPassword(): void {
    this.passwordForm.markAllAsTouched();
    if (this.passwordForm.invalid) {
      return;
    }
    this.failure.set('');
    const { newPassword } = this.passwordForm.getRawValue();
    this.sending.send(
      () => this.connexion.resetPassword({ token: this.token(), newPassword }),
      isAccepted => this.conclude(isAccepted),
      failure => {
        if (failure.status === 410) return this.sayExpired();
        if (isUnanswered(failure)) return this.tellUnanswered();
        this.failure.set('ui.page.error.generic_error');
      },
    );
  }

  private conclude(isAccepted: boolean): void {
    if (isAccepted) {
      this.app.showSnackBar({ message: 'connexion#connexion.mdp-change', opts: { duration: 10_000 } });
      this.app.navigate(['/connexion']);
    } else {
      this.failure.set('connexion#connexion.mdp-refuse');
    }
  }

  private sayExpired(): void {
    this.dialog.modal(
      {
        title: 'default#ui.popin.token.expired.title',
        msg: 'default#ui.popin.token.expired.content',
        closable: false,
        buttonsAlign: ButtonsAlignment.Right,
        secondaryBtn: { label: 'OK', do: () => this.app.navigate(['/connexion']) },
      },
      { disableClose: true },
    );
  }
}
