/*
 * Fixed answers that the samples' routes provide in place of the application and configuration
 * services. Values asked for by a call come as `of(...)`, which emits at once, without a request.
 * Both objects are `Partial`: a widget that calls a member not listed here throws, so a new sample
 * may need another entry.
 */
import type { Configuration, Entreprise, Individu } from '@zuv/models';
import { of } from 'rxjs';
import type { AppProviderImpl } from '../core/app/app-provider.impl';
import type { ConfigProviderImpl } from '../core/config/config-provider.impl';

/** Stands in for the application's facade, so that the samples need nobody signed in. */
export const SAMPLE_APP: Partial<AppProviderImpl> = {
  activeLng: 'fr-FR',
  environment: 'dev',
  url: '.',
  individu: { idEntreprise: 'E100' } as Individu,
  getEntreprise: () =>
    of({ habilitationEntreprise: { flagAdiWeb: true, flagPropositionPretConso: true } } as Entreprise),
  getIndividu: () => of({ individuProfilDto: { telPortable: '+33612345678' } } as Individu),
  getActivationRachatMelvor: () => of(true),
  tag: { click: () => undefined },
  showSnackBar: () => undefined,
  back: () => history.back(),
  isPlatformSmartphone: () => of(false),
  getHeadersnews: () => of(true),
};

export const SAMPLE_CONFIG: Partial<ConfigProviderImpl> = {
  configTCC: 'xiq',
  idTc: '0-XIQ1',
  isVirtualKeyboardEnabled: () => of(true),
  getConfig: () => of({ tcc: 'xiq', idTc: '0-XIQ1', labelTc: 'Brimora' } as Configuration),
};
