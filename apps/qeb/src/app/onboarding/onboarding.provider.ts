import { InjectionToken } from '@angular/core';
import type { OnboardingProviderImpl } from './onboarding-provider.impl';

/** Which steps of the first sign-in are due, and how each saves what the saver chose. */
export type OnboardingProvider = OnboardingProviderImpl;

export const ONBOARDING_PROVIDER = new InjectionToken<OnboardingProvider>('ONBOARDING_PROVIDER');
