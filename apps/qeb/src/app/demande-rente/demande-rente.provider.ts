import { InjectionToken } from '@angular/core';
import type { DemandeRenteProviderImpl } from './demande-rente-provider.impl';

export type DemandeRenteProvider = DemandeRenteProviderImpl;

export const DEMANDERENTE_PROVIDER = new InjectionToken<DemandeRenteProvider>('DEMANDERENTE_PROVIDER');
