/*
 * Puts the shared password form into the wizard's frame and decides what follows its two outcomes.
 * A success runs the provider's follow-up and then opens the e-mail step; an error goes back to
 * the form and is explained in a dialog. The context from the address picks the lead text and is
 * passed on to the form.
 */
import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { ContexteMotDePasse } from '@zuv/models';
import type { PasswordChangeError } from '../../core/security/password-change.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { TradComponent } from '../../shared/glossim/trad.component';
import { newPassword } from '../../shared/securisation/blocked-access';
import { PasswordChangeComponent } from '../../shared/securisation/password-change/password-change.component';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

/** A password of the saver's own takes the place of a provisional or a weak one. */
@Component({
  selector: 'app-onboarding-password',
  imports: [PasswordChangeComponent, QuestionComponent, TradComponent],
  template: `
    <app-onboarding-question
      icon="lock"
      question="onboarding#password.question"
      [lead]="contexte() === weak ? 'onboarding#password.lead.weak' : 'onboarding#password.lead.first'"
    >
      <app-password-change
        textColor="16201f"
        [labels]="{ submitButton: 'ui.button.continuer', submitIcon: 'arrow_long_next.svg' }"
        [context]="contexte() ?? ''"
        (Success)="passwordChangeSuccess()"
        (Error)="passwordChangeError($event)"
      />
      <!-- a partner's site, or a fingerprint, lets savers in who have never typed it -->
      <button type="button" class="btn btn-text" (click)="recover()">
        <trad key="onboarding#password.unknown" />
      </button>
    </app-onboarding-question>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingPasswordComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly work = stepWork();
  /**
   * Required, so reading it before the view exists throws. It is read in the handler of the form's
   * own event, when the form is there.
   */
  private readonly passwordChangeComponent = viewChild.required(PasswordChangeComponent);

  protected readonly recover = newPassword();
  /**
   * Compared with `contexte()` in the template. Any other value, or none, gets the lead for a
   * first password.
   */
  protected readonly weak: string = ContexteMotDePasse.A_SECURISER;

  /** From the address: a `ContexteMotDePasse`. */
  readonly contexte = input<string>();

  /**
   * The e-mail step opens in the second callback, after `afterPasswordChange` has succeeded;
   * opened alongside it, the step could start from the state before the change.
   */
  protected passwordChangeSuccess(): void {
    this.work.send(
      () => this.onboarding.afterPasswordChange(),
      () => this.onboarding.open(OnboardingRoutes.EMAIL),
    );
  }

  /**
   * Two messages cover the errors: 'AuthChangePasswordSecurityError' means that the new password
   * breaks the rules, and every other value is told as a wrong old password.
   */
  protected passwordChangeError(error: PasswordChangeError): void {
    // The form handles the error itself first; the dialog then only explains it.
    this.passwordChangeComponent().handlePasswordError();
    this.dialog.modal({
      closable: false,
      msg:
        error === 'AuthChangePasswordSecurityError'
          ? 'onboarding#password.error.new.pattern'
          : 'onboarding#password.error.old.wrong',
      primaryBtn: { label: 'Ok' },
    });
  }
}
