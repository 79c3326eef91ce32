/*
 * Holds the token for the sign-in facade; the type-only import loads no implementation.
 */
import type { ConnexionProviderImpl } from './connexion-provider.impl';
import { InjectionToken } from '@angular/core';

export const CONNEXION_PROVIDER = new InjectionToken<ConnexionProviderImpl>('CONNEXION_PROVIDER');
