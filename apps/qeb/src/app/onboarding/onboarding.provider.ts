/*
 * Names the injection key for the onboarding provider; the implementation is imported as a type,
 * so the key doesn't load it.
 */
import { InjectionToken } from '@angular/core';
import type { OnboardingProviderImpl } from './onboarding-provider.impl';

export const ONBOARDING_PROVIDER = new InjectionToken<OnboardingProviderImpl>('ONBOARDING_PROVIDER');
