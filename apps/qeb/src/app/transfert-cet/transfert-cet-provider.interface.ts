import { InjectionToken } from '@angular/core';
import type { TransfertCetProviderImpl } from './transfert-cet-provider.impl';

export type TransfertCetProvider = TransfertCetProviderImpl;

export const TRANSFERT_CET_PROVIDER = new InjectionToken<TransfertCetProvider>('TRANSFERT_CET_PROVIDER');
