/*
 * Token for the maturities provider; the type-only import adds no run-time dependency on it.
 */
import type { EcheancesProviderService } from './echeances-provider.impl';
import { InjectionToken } from '@angular/core';

export const ECHEANCES_PROVIDER = new InjectionToken<EcheancesProviderService>('ECHEANCES_PROVIDER');
