import { InjectionToken } from '@angular/core';
import type { TransfertCetProviderImpl } from './transfert-cet-provider.impl';

export const TRANSFERT_CET_PROVIDER = new InjectionToken<TransfertCetProviderImpl>('TRANSFERT_CET_PROVIDER');
