import type { AlertProviderImpl } from './alerte-provider.impl';
import { InjectionToken } from '@angular/core';

/** Each area that shows alerts provides its own instance. */
export const ALERTE_PROVIDER = new InjectionToken<AlertProviderImpl>('ALERTE_PROVIDER');
