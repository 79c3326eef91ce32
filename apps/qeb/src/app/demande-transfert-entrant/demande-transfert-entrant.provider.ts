import { InjectionToken } from '@angular/core';
import type { DemandeTransfertEntrantProviderImpl } from './demande-transfert-entrant-provider.impl';

export const DEMANDETRANSFERTENTRANT_PROVIDER = new InjectionToken<DemandeTransfertEntrantProviderImpl>(
  'DEMANDETRANSFERTENTRANT_PROVIDER',
);

/** The parent banking group, as the back end names it. */
export const NOM_GROUPE_VOTH = 'GROUPE VOTH';
// Codes of offers
export const NOM_OFFRE_OM041 = 'OM041';
export const NOM_OFFRE_OM042 = 'OM042';
export const NOM_OFFRE_OM043 = 'OM043';
