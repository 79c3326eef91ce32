import type { AuthSession, ConnexionReussieDto, SsoLogin } from './security.model';

/** The `info` of a navigation to "/logout" when another window has signed out. */
export const ENDED_ELSEWHERE = 'ended elsewhere';
/** The `info` of a navigation to "/logout" that the saver hasn't asked for: the sign-in page tells him. */
export const ENDED_BY_ITSELF = 'ended by itself';
/** The `info` of a navigation to "/logout" that goes on to the page for a forgotten password. */
export const FOR_NEW_PASSWORD = 'for a new password';

/** Signs in with the token of a single sign-on. */
export class AuthLoginRequest {
  static readonly type = '[Auth] Login Request';
  constructor(readonly payload: SsoLogin) {}
}

/** A saver is signed in, whichever way. */
export class AuthLoginSuccess {
  static readonly type = '[Auth] Login Success';
  constructor(readonly payload: AuthSession) {}
}

export class CheckSessionRequest {
  static readonly type = '[Auth] Check Session Request';
}

export class CheckSessionSuccess {
  static readonly type = '[Auth] Check Session Success';
  constructor(readonly payload: AuthSession) {}
}

/** There is no session, or nobody could say. */
export class CheckSessionError {
  static readonly type = '[Auth] Check Session Error';
}

export class Logout {
  static readonly type = '[Auth] Logout';
  /** `endedElsewhere`: another window has told the back end already. */
  constructor(readonly endedElsewhere = false) {}
}

export class LogoutSuccess {
  static readonly type = '[Auth] Logout Success';
}

/** Tells the back end that a single sign-on has led here. */
export class SsoConnexionReussie {
  static readonly type = '[Auth] Sso Connexion Reussie';
  constructor(readonly payload: ConnexionReussieDto) {}
}

/** Asks how often a password was wrong for an identifier. */
export class AuthenticateFailsRequest {
  static readonly type = '[Auth] Authenticate Fails Request';
  constructor(readonly payload: string) {}
}

export class AuthenticateFailsSuccess {
  static readonly type = '[Auth] Authenticate Fails Success';
  constructor(readonly payload: number) {}
}
