/*
 * Takes the saver through the code step for an e-mail address. A confirmed code opens the mobile
 * step, while the text button hands `work.send` both the cancellation of the address and the
 * return to the e-mail step. The same `work` feeds the failure note, which stays empty as long as
 * `failure()` is falsy.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { EmailValidateComponent } from '../../shared/individu/email/email-validate.component';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

@Component({
  selector: 'app-onboarding-email-validate',
  imports: [EmailValidateComponent, FailureNoteComponent, QuestionComponent, TradComponent],
  template: `
    <app-onboarding-question icon="envelope" question="onboarding#email.code.question">
      <app-email-validate (success)="emailConfirmSuccess()" />
      <button type="button" class="btn btn-text" (click)="reEnterEmail()">
        <trad key="onboarding#email.code.other" />
      </button>
      <app-failure-note [text]="work.message()" />
    </app-onboarding-question>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingEmailValidateComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  protected readonly work = stepWork();

  protected emailConfirmSuccess(): void {
    this.onboarding.open(OnboardingRoutes.MOBILE);
  }

  protected reEnterEmail(): void {
    // The e-mail guard shows its step when an update is due or `forceRedirect` is set. Without the
    // flag, an address that needs no update would lead on to `email-validate` again.
    this.work.send(
      () => this.onboarding.cancelEmail(),
      () => this.onboarding.open(OnboardingRoutes.EMAIL, { forceRedirect: true }),
    );
  }
}
