/*
 * Asks for the saver's e-mail address and picks the lead sentence by where the address on file
 * came from. Success opens the code step, whose guard passes on to mobile if nothing is left to
 * confirm. Skipping ends the wizard or goes on to mobile.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TradComponent } from '../../shared/glossim/trad.component';
import { EmailComponent } from '../../shared/individu/email/email.component';
import { QuestionComponent } from '../frame/question.component';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

@Component({
  selector: 'app-onboarding-email',
  imports: [EmailComponent, QuestionComponent, TradComponent],
  template: `
    <app-onboarding-question
      icon="envelope"
      question="onboarding#email.question"
      [lead]="isFromCompany ? 'onboarding#email.lead.company' : 'onboarding#email.lead'"
      [interpolation]="{ email: profile.email }"
    >
      <app-email (success)="askForCode()" (skip)="skipChange()" />
      @if (!profile.flagAdresseMailObligatoire) {
        <p class="small quiet"><trad key="onboarding#email.optional" /></p>
      }
    </app-onboarding-question>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingEmailComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);

  protected readonly profile = this.onboarding.facts.profile;
  /**
   * Needs both parts: an origin of `ENTREPRISE` with an empty address gives false, so the company
   * lead is never shown without an address to put in it.
   */
  protected readonly isFromCompany = !!this.profile.email && this.profile.origineEmail === 'ENTREPRISE';

  protected askForCode(): void {
    this.onboarding.open(OnboardingRoutes.EMAIL_VALIDATE);
  }

  /** The form has set the mark. */
  protected skipChange(): void {
    // An empty string means that no page is wanted. Otherwise `leave()` without an argument goes
    // to that same page.
    if (this.onboarding.getCurrentRedirectUrl()) this.onboarding.leave();
    else this.onboarding.open(OnboardingRoutes.MOBILE);
  }
}
