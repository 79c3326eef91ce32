/*
 * Names the error provider for injection; the type-only import loads no implementation.
 */
import type { ErrorProviderImpl } from './error-provider.impl';
import { InjectionToken } from '@angular/core';

export const ERROR_PROVIDER = new InjectionToken<ErrorProviderImpl>('ERROR_PROVIDER');
