/*
 * Ties an injection token to the journey's facade through a type-only import, so injecting it
 * doesn't load the class.
 */
import { InjectionToken } from '@angular/core';
import type { AmedProviderImpl } from './amed-provider.impl';

export const AMED_PROVIDER = new InjectionToken<AmedProviderImpl>('AMED_PROVIDER');
