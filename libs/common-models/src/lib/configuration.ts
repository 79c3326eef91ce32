import type { Tcc } from './teneur-de-compte';

/** Run-time configuration that the back end gives for a device. */
export interface Configuration {
  tcc: `${Tcc}`;
  idTc: string;
  labelTc: string;
  environment: string;
  /** Back-end platform version, sent back on the keypad and on the keypad sign-in. */
  versionVuxo: string;
  /** A phone application below this version is obsolete. */
  appVersionMin: string;
  langues: LangueBackEnd[];
  virtualKeyboardEnabled: boolean;
  recaptchaEnabled: boolean;
  recaptchaPublicKey: string;
  touchId: boolean;
  pushEnabled: boolean;
  qebBaseUrl: string;
  qebNewBaseUrl: string;
  ferunUrl: string;
  jyxTirvaneHost: string;
  wesaveUrl: string;
  /** A film about the managed allocation. */
  wexilVideoUrl?: string;
  /** The site of the asset manager; the edition "wuz" has its own. */
  societeGestionUrl?: string;
  societeGestionWuzUrl?: string;
  /** Where the embedded card form is loaded from, and its public key. */
  vantrelUrl?: string;
  vantrelPublicKey?: string;
  /** Terms and privacy policy of the partner that assesses a retirement. */
  sapiendoUrlCgu?: string;
  sapiendoUrlConfidentialite?: string;
}

export interface LangueBackEnd {
  /** Two letters in upper case. */
  codeIso2: string;
  langId: string;
}
