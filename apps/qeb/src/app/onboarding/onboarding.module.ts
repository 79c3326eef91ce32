import { NgModule } from '@angular/core';
import { OnboardingProviderImpl } from './onboarding-provider.impl';
import { OnboardingRoutingModule } from './onboarding-routing.module';
import { ONBOARDING_PROVIDER } from './onboarding.provider';

/** What a saver settles between his sign-in and the first page: terms, password, contact details, a second factor. */
@NgModule({
  imports: [OnboardingRoutingModule],
  providers: [{ provide: ONBOARDING_PROVIDER, useClass: OnboardingProviderImpl }],
})
export class OnboardingModule {}
