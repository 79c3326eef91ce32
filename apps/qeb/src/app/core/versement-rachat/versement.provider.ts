import { InjectionToken } from '@angular/core';
import { VersementProviderImpl } from './versement-provider.impl';

export type VersementProvider = VersementProviderImpl;

/** One facade for all areas that pay in. It stands on the slices of `journey-states.ts`. */
export const VERSEMENT_PROVIDER = new InjectionToken<VersementProvider>('VERSEMENT_PROVIDER', {
  factory: () => new VersementProviderImpl(),
});
