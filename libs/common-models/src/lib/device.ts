/** Where the application runs: in a browser, or in the phone shell. */
export enum DevicePlatform {
  WEB = 'web',
  ANDROID = 'android',
  IOS = 'ios',
}

/** A device that the saver has signed in with. */
export interface Device {
  id: string;
  uuid: string;
  /** See `DevicePlatform`. */
  platform: string;
  osVersion: string | null;
  navigateur: string | null;
  navigateurVersion: string | null;
  manufacturer: string | null;
  nomDuTerminal: string | null;
  /** Null until the saver has chosen. */
  terminalDeConfiance: boolean | null;
  terminalBloque: boolean;
  is2FAActive: boolean;
  hasFcmToken: boolean;
  isNotificationActive: boolean;
  biometrics: boolean;
  /** Null until the first sign-in. */
  lastSuccessDate: string | null;
}

/** One sign-in of the past, with the device as it was then. */
export interface Connexion {
  dateConnexion: string;
  geo: string;
  nomDuTerminal: string | null;
  platform: string | null;
  navigateur: string | null;
  navigateurVersion: string | null;
  osVersion: string | null;
  /** "MDP", "BIO", "2FA" or "SSO". */
  mode: string;
  notification: boolean;
  biometrics: boolean;
  terminalDeConfiance: boolean;
  is2FAActive: boolean;
  partenaire: string | null;
  validation: string | null;
}

/** Names the record to change, and what changes. Some fields have other names here than in the record. */
export interface DeviceUpdate {
  id: string;
  /** `nomDuTerminal` of the record. */
  nomTerminal?: string;
  /** `terminalDeConfiance` of the record. To trust a device takes the saver's second factor. */
  isConfiance?: boolean;
  /** The code sent by SMS, or the password. */
  code?: string;
  /** Event of the SMS, or the keypad that the password was typed on. */
  idEvt?: string;
  is2FAActive?: boolean;
  isNotificationActive?: boolean;
  fcmToken?: string;
  /** Goes to the saver's own profile. */
  type2FA?: 'PUSH' | 'SMS' | 'NONE';
  biometrics?: boolean;
  navigateurVersion?: string;
}
