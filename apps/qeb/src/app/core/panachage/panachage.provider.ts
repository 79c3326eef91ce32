import { InjectionToken } from '@angular/core';
import { PanachageProviderImpl } from './panachage-provider.impl';

export type PanachageProvider = PanachageProviderImpl;

/** One facade for all areas. It stands on the slices of `journey-states.ts`. */
export const PANACHAGE_PROVIDER = new InjectionToken<PanachageProvider>('PANACHAGE_PROVIDER', {
  factory: () => new PanachageProviderImpl(),
});
