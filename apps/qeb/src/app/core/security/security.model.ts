import type { Authentication } from '@zuv/models';

/** `isPwdSecure` is false when the saver has to choose another password. */
export type WithPasswordState<T> = T & { isPwdSecure: boolean };

/** What is known of a signed-in saver's session. */
export type AuthSession = WithPasswordState<Authentication>;

export interface SsoLogin {
  authToken: string;
  /** The saver that an adviser signs in for. */
  loginClone?: string;
}

export interface ConnexionReussieDto {
  /** Identifies this device. */
  uuid: string;
  typeConnexion: string;
  site: string;
  details: { Partenaire: string };
}

/** How the back end draws a keypad. Sizes are pixels, the colour has no "#". */
export interface KeyboardParam {
  width: number;
  height: number;
  spacingWidth: number;
  spacingHeight: number;
  nbCol: number;
  nbLine: number;
  fontSize: number;
  textColor: string;
}

export interface VirtualKeyboard {
  /** Goes back with the password that was typed on this drawing. */
  id: string;
  /** Data URL. */
  image: string;
}

/** The saver knows his password and chooses another one; both are key positions. */
export interface PasswordChange {
  idKeyboardOld: string;
  oldPassword: string;
  idKeyboardNew: string;
  newPassword: string;
  type: 'individu';
  /** A `ContexteMotDePasse`, or nothing. */
  contexte: string;
  dtNaissance: string;
}

/** A new password, in digits, with the token of an e-mailed link. */
export interface PasswordReset {
  token: string;
  newPassword: string;
}

/** Asks for the identifier by e-mail. */
export interface ForgottenLoginMail {
  userMail: string;
  captcha?: string;
}

/** Asks for the identifier with what only its owner knows. */
export interface ForgottenLogin {
  insee: string;
  codePostal: string;
  /** Empty when not given. */
  iban: string;
  captcha?: string;
  tryagain: boolean;
}

/** Asks for a link to a new password. */
export interface ForgottenPassword {
  login: string;
  mail: string;
  /** With its dialling code. */
  mobile: string;
  captcha?: string;
  codeLangue: string;
}

/** Where the link went, masked; each may be empty. */
export interface ForgottenPasswordAnswer {
  telPortable: string;
  email: string;
}

/** Looks up where a password by post would go. */
export interface PasswordByPost {
  login: string;
  codePostal: string;
  captcha?: string;
}

export interface PasswordByPostAnswer {
  /** Sends the password when it is confirmed. */
  reference: string;
  /** Masked. */
  adresse: string;
}

/** What the partner asks for. */
export interface FerunRequest {
  idFonds: string;
}
