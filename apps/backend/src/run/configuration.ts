/*
 * Builds the application's configuration for a run, joining the brand of its current edition, the
 * fixed values of the local back end and links made from its address.
 */
import type { Configuration } from '@zuv/models';
import type { Run } from './run';

export function configuration(run: Run): Configuration {
  const { tcc, idTc, labelTc } = run.world.edition;
  // The `config` switches come last, so they win: `{ touchId: true }` turns it on, and a `tcc`
  // there changes this answer but not the edition that the savers are made for.
  return {
    tcc,
    idTc,
    labelTc,
    environment: 'dev',
    versionVuxo: '24.3',
    appVersionMin: '1.0.0',
    langues: [
      { codeIso2: 'FR', langId: 'FRA' },
      { codeIso2: 'EN', langId: 'ENG' },
    ],
    virtualKeyboardEnabled: true,
    recaptchaEnabled: false,
    recaptchaPublicKey: '',
    touchId: false,
    pushEnabled: false,
    qebBaseUrl: '',
    qebNewBaseUrl: '',
    ferunUrl: '',
    jyxTirvaneHost: '',
    wesaveUrl: `${run.settings.address}/public/individu/wesave_access`,
    societeGestionUrl: 'www.gestion.exemple.fr',
    societeGestionWuzUrl: 'www.gestion-wuz.exemple.fr',
    vantrelUrl: '/public/paiement',
    vantrelPublicKey: 'local-public-key',
    sapiendoUrlCgu: `${run.settings.address}/public/sapiendo/conditions`,
    sapiendoUrlConfidentialite: `${run.settings.address}/public/sapiendo/confidentialite`,
    ...run.switches.config,
  };
}
