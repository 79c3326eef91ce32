/*
 * Gives the token under which `InfosProviderImpl` is injected, importing its type only.
 */
import type { InfosProviderImpl } from './infos-provider.impl';
import { InjectionToken } from '@angular/core';

export const INFOS_PROVIDER = new InjectionToken<InfosProviderImpl>('INFOS_PROVIDER');
