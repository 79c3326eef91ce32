import type { AuthSession, ConnexionReussie, SsoLogin } from './security.service';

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
}

export class LogoutSuccess {
  static readonly type = '[Auth] Logout Success';
}

/** Tells the back end that a single sign-on has led here. */
export class SsoConnexionReussie {
  static readonly type = '[Auth] Sso Connexion Reussie';
  constructor(readonly payload: ConnexionReussie) {}
}

/** Opens a path of the web portal, where the saver is then signed in too. */
export class GetTempToken {
  static readonly type = '[Auth] Get Temp Token';
  constructor(readonly payload: string) {}
}
