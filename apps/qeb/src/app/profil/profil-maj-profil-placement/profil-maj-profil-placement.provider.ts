import { InjectionToken } from '@angular/core';
import type { ProfilMaJProfilPlacementProviderImpl } from './profil-maj-profil-placement-provider.impl';

export const PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER = new InjectionToken<ProfilMaJProfilPlacementProviderImpl>(
  'PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER',
);
