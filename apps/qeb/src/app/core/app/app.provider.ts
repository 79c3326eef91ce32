import type { AppProviderImpl } from './app-provider.impl';
import { InjectionToken } from '@angular/core';

export const APP_PROVIDER = new InjectionToken<AppProviderImpl>('APP_PROVIDER');
