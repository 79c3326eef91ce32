import { inject, InjectionToken } from '@angular/core';
import { ProfilRisqueProviderImpl } from './profil-risque-provider.impl';

export type ProfilRisqueProvider = ProfilRisqueProviderImpl;

/** The risk questionnaire. The area that asks for it provides `ProfilRisqueState`. */
export const PROFIL_RISQUE_PROVIDER = new InjectionToken<ProfilRisqueProvider>('PROFIL_RISQUE_PROVIDER', {
  providedIn: 'root',
  factory: () => inject(ProfilRisqueProviderImpl),
});
