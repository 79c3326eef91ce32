/*
 * Makes the injection key for the journey's provider; the class is imported as a type only, which
 * leaves no runtime dependency on it.
 */
import { InjectionToken } from '@angular/core';
import type { PrimeProviderImpl } from './prime-provider.impl';

export const PRIME_PROVIDER = new InjectionToken<PrimeProviderImpl>('PRIME_PROVIDER');
