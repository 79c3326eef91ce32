import { InjectionToken } from '@angular/core';
import type { WexilProviderImpl } from './wexil-provider.impl';

export type WexilProvider = WexilProviderImpl;

/** The managed allocation, for the screens of its area. */
export const WEXIL_PROVIDER = new InjectionToken<WexilProvider>('WEXIL_PROVIDER');
