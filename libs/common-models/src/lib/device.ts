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
