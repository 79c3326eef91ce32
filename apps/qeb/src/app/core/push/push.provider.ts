import { InjectionToken } from '@angular/core';
import type { PushProviderImpl } from './push-provider.impl';

export const PUSH_PROVIDER = new InjectionToken<PushProviderImpl>('PUSH_PROVIDER');
