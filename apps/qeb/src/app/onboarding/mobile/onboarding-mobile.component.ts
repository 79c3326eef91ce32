/*
 * Asks for the saver's mobile number, starting from the one on file. Success opens the code step;
 * skipping sets a mark that the mobile guards read, then goes straight to biometrics. Number and
 * obligation both come from the profile in the store and follow its changes.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TradComponent } from '../../shared/glossim/trad.component';
import { MobileChangeComponent } from '../../shared/individu/mobile-change/mobile-change.component';
import { QuestionComponent } from '../frame/question.component';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

@Component({
  selector: 'app-onboarding-mobile',
  imports: [MobileChangeComponent, QuestionComponent, TradComponent],
  template: `
    <app-onboarding-question
      icon="smartphone"
      question="onboarding#phone.question"
      lead="onboarding#phone.lead"
    >
      <app-mobile-change
        textColor="16201f"
        [onboarding]="true"
        [originalNumberInfos]="individuMobile()"
        (success)="askForCode()"
        (skip)="skip()"
      />
      @if (!rule()?.flagTelPortableObligatoire) {
        <p class="small quiet"><trad key="onboarding#phone.optional" /></p>
      }
    </app-onboarding-question>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingMobileComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);

  protected readonly individuMobile = toSignal(this.onboarding.getIndividuMobileInfo());
  /**
   * Undefined before the first value, and a missing profile gives a false flag; in both cases the
   * template shows the number as optional.
   */
  protected readonly rule = toSignal(this.onboarding.getIndividuMobileObligatoireInfo());

  protected askForCode(): void {
    this.onboarding.open(OnboardingRoutes.MOBILE_VALIDATE);
  }

  protected skip(): void {
    this.onboarding.skipMobileStep();
    // Passes over `mobile-validate`, as there is no new number to confirm. The guard of the
    // biometric step leads further if that isn't due.
    this.onboarding.open(OnboardingRoutes.TOUCHID_ACTIVATE);
  }
}
