import { InjectionToken } from '@angular/core';
import type { PrimeProviderImpl } from './prime-provider.impl';

export type PrimeProvider = PrimeProviderImpl;

export const PRIME_PROVIDER = new InjectionToken<PrimeProvider>('PRIME_PROVIDER');
