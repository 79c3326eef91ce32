/*
 * Takes the code that confirms a mobile number, then opens the biometric step. A bypass is allowed
 * when the number doesn't start with `+33` and `flagConfirmTelPortable` is set; a missing number
 * passes the first test too. Both are read once, when the component is created.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { MobileConfirmComponent } from '../../shared/individu/mobile-confirm/mobile-confirm.component';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

@Component({
  selector: 'app-onboarding-mobile-validate',
  imports: [FailureNoteComponent, MobileConfirmComponent, QuestionComponent],
  template: `
    <app-onboarding-question icon="sms" question="onboarding#phone.code.question">
      <app-mobile-confirm
        textColor="16201f"
        [canBypassOnBoarding]="canByPassOnBoarding"
        (success)="goOn()"
        (skip)="skip()"
        (cancel)="reEnterPhone()"
      />
      <app-failure-note [text]="work.message()" />
    </app-onboarding-question>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingMobileValidateComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  protected readonly work = stepWork();

  /** A code may never reach a number abroad. */
  protected readonly canByPassOnBoarding =
    !this.onboarding.individuMobile?.startsWith('+33') && this.onboarding.flagConfirmTelPortable;

  protected goOn(): void {
    this.onboarding.open(OnboardingRoutes.TOUCHID_ACTIVATE);
  }

  protected skip(): void {
    // The mark is set without a subscription. The guard of this step reads it, so a later pass
    // leads on to biometrics although the number is still unconfirmed.
    this.onboarding.skipMobileStep();
    this.goOn();
  }

  protected reEnterPhone(): void {
    // Without `forceRedirect`, the mobile guard would show the form only if an update were due,
    // and otherwise lead back here or on to biometrics.
    this.work.send(
      () => this.onboarding.cancelMobile(),
      () => this.onboarding.open(OnboardingRoutes.MOBILE, { forceRedirect: true }),
    );
  }
}
