import type {
  ForgottenLogin,
  ForgottenLoginMail,
  ForgottenPassword,
  ForgottenPasswordAnswer,
  PasswordByPost,
  PasswordByPostAnswer,
  PasswordChange,
  PasswordReset,
} from './security.model';

/** The signed-in saver chooses another password. */
export class AuthChangePassword {
  static readonly type = '[Auth] Change Password';
  constructor(readonly payload: PasswordChange) {}
}

export class AuthChangePasswordSuccess {
  static readonly type = '[Auth] Change Password Success';
}

/** The new password is refused: too simple, used before, or the birth date. */
export class AuthChangePasswordSecurityError {
  static readonly type = '[Auth] Change Password Security Error';
}

export class AuthChangePasswordError {
  static readonly type = '[Auth] Change Password Error';
}

/** Nobody knows whether the new password is in force. */
export class AuthChangePasswordUnanswered {
  static readonly type = '[Auth] Change Password Unanswered';
}

/** Chooses a new password with the token of an e-mailed link. */
export class ChangerMotDePasseTokenRequest {
  static readonly type = '[Auth] Changer Mot De Passe Token Request';
  constructor(readonly payload: PasswordReset) {}
}

export class ChangerMotDePasseTokenSuccess {
  static readonly type = '[Auth] Changer Mot De Passe Token Success';
}

/** Sends a forgotten identifier by e-mail. */
export class ForgetLoginRequest {
  static readonly type = '[Auth] Forget Login Request';
  constructor(readonly payload: ForgottenLoginMail) {}
}

export class ForgetLoginSuccess {
  static readonly type = '[Auth] Forget Login Success';
}

/** Finds a forgotten identifier. */
export class GetForgottenLoginRequest {
  static readonly type = '[Auth] Get Forgotten Login Request';
  constructor(readonly payload: ForgottenLogin) {}
}

/** Null: the identifier will be sent. */
export class GetForgottenLoginSuccess {
  static readonly type = '[Auth] Get Forgotten Login Success';
  constructor(readonly payload: { login: string } | null) {}
}

/** Sends a link to a new password. */
export class ResetForgottenPasswordRequest {
  static readonly type = '[Auth] Reset Forgotten Password Request';
  constructor(readonly payload: ForgottenPassword) {}
}

export class ResetForgottenPasswordSuccess {
  static readonly type = '[Auth] Reset Forgotten Password Success';
  constructor(readonly payload: ForgottenPasswordAnswer) {}
}

/** Looks up where a password by post would go. */
export class GetForgottenPasswordRequest {
  static readonly type = '[Auth] Get Forgotten Password Request';
  constructor(readonly payload: PasswordByPost) {}
}

export class GetForgottenPasswordSuccess {
  static readonly type = '[Auth] Get Forgotten Password Success';
  constructor(readonly payload: PasswordByPostAnswer) {}
}

/** Sends it there. */
export class SendForgottenPasswordByPostRequest {
  static readonly type = '[Auth] Send Forgotten Password By Post Request';
  constructor(readonly payload: { reference: string }) {}
}

export class SendForgottenPasswordByPostSuccess {
  static readonly type = '[Auth] Send Forgotten Password By Post Success';
  constructor(readonly payload: { dateEnvoi: string }) {}
}
