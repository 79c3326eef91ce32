import { ChangeDetectionStrategy, Component } from '@angular/core';
import { OnboardingPushWebComponent } from './onboarding-push-web.component';

/** The back end checks no authenticator code: the saver is invited to approve on his phone. */
@Component({
  selector: 'app-onboarding-totp',
  imports: [OnboardingPushWebComponent],
  template: '<app-onboarding-push-web />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingTotpComponent {}
