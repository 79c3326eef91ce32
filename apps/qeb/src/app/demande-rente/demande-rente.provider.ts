import { InjectionToken } from '@angular/core';
import type { DemandeRenteProviderImpl } from './demande-rente-provider.impl';

export const DEMANDERENTE_PROVIDER = new InjectionToken<DemandeRenteProviderImpl>('DEMANDERENTE_PROVIDER');
