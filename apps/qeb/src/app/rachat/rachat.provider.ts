import { InjectionToken } from '@angular/core';
import type { RachatProviderImpl } from './rachat-provider.impl';

export const RACHAT_PROVIDER = new InjectionToken<RachatProviderImpl>('RACHAT_PROVIDER');
