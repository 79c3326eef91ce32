import { InjectionToken } from '@angular/core';
import type { AmedProviderImpl } from './amed-provider.impl';

export type AmedProvider = AmedProviderImpl;

export const AMED_PROVIDER = new InjectionToken<AmedProvider>('AMED_PROVIDER');
