import type {
  ForgottenLogin,
  ForgottenLoginMail,
  ForgottenPassword,
  PasswordByPost,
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

/** Chooses a new password with the token of an e-mailed link. */
export class ChangerMotDePasseTokenRequest {
  static readonly type = '[Auth] Changer Mot De Passe Token Request';
  constructor(readonly payload: PasswordReset) {}
}

/** Sends a forgotten identifier by e-mail. */
export class ForgetLoginRequest {
  static readonly type = '[Auth] Forget Login Request';
  constructor(readonly payload: ForgottenLoginMail) {}
}

/** Finds a forgotten identifier. */
export class GetForgottenLoginRequest {
  static readonly type = '[Auth] Get Forgotten Login Request';
  constructor(readonly payload: ForgottenLogin) {}
}

/** Sends a link to a new password. */
export class ResetForgottenPasswordRequest {
  static readonly type = '[Auth] Reset Forgotten Password Request';
  constructor(readonly payload: ForgottenPassword) {}
}

/** Looks up where a password by post would go. */
export class GetForgottenPasswordRequest {
  static readonly type = '[Auth] Get Forgotten Password Request';
  constructor(readonly payload: PasswordByPost) {}
}

/** Sends it there. */
export class SendForgottenPasswordByPostRequest {
  static readonly type = '[Auth] Send Forgotten Password By Post Request';
  constructor(readonly payload: { reference: string }) {}
}
