import { inject, InjectionToken } from '@angular/core';
import { SimulateurProviderImpl } from './simulateur-provider.impl';

export type SimulateurProvider = SimulateurProviderImpl;

/** For the retirement assessment and the profile's consents; it needs the slices of the group "journeys". */
export const SIMULATEUR_PROVIDER = new InjectionToken<SimulateurProvider>('SIMULATEUR_PROVIDER', {
  providedIn: 'root',
  factory: () => inject(SimulateurProviderImpl),
});
