import type { MesOutilsProviderImpl } from './mes-outils-provider.impl';
import { InjectionToken } from '@angular/core';

export const MES_OUTILS_PROVIDER = new InjectionToken<MesOutilsProviderImpl>('MES_OUTILS_PROVIDER');
