import type { ConfigProviderImpl } from './config-provider.impl';
import { InjectionToken } from '@angular/core';

export const CONFIG_PROVIDER = new InjectionToken<ConfigProviderImpl>('CONFIG_PROVIDER');
