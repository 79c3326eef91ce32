/*
 * Injection token for MessagerieProviderImpl; the type-only import adds no runtime dependency on
 * the implementation.
 */
import type { MessagerieProviderImpl } from './messagerie-provider.impl';
import { InjectionToken } from '@angular/core';

export const MESSAGERIE_PROVIDER = new InjectionToken<MessagerieProviderImpl>('MESSAGERIE_PROVIDER');
