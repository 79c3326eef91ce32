import { InjectionToken } from '@angular/core';
import type { RachatProviderImpl } from './rachat-provider.impl';

/** Only the screens of this area use the facade, so its class is its contract. */
export type RachatProvider = RachatProviderImpl;

export const RACHAT_PROVIDER = new InjectionToken<RachatProvider>('RACHAT_PROVIDER');
