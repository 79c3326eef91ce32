import type { ForgottenPasswordAnswer, PasswordByPostAnswer } from './security.model';

// What becomes of the requests in `password.action.ts`. Apart from them, which load with the first page.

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

export class ChangerMotDePasseTokenSuccess {
  static readonly type = '[Auth] Changer Mot De Passe Token Success';
}

export class ForgetLoginSuccess {
  static readonly type = '[Auth] Forget Login Success';
}

/** Null: the identifier will be sent. */
export class GetForgottenLoginSuccess {
  static readonly type = '[Auth] Get Forgotten Login Success';
  constructor(readonly payload: { login: string } | null) {}
}

export class ResetForgottenPasswordSuccess {
  static readonly type = '[Auth] Reset Forgotten Password Success';
  constructor(readonly payload: ForgottenPasswordAnswer) {}
}

export class GetForgottenPasswordSuccess {
  static readonly type = '[Auth] Get Forgotten Password Success';
  constructor(readonly payload: PasswordByPostAnswer) {}
}

export class SendForgottenPasswordByPostSuccess {
  static readonly type = '[Auth] Send Forgotten Password By Post Success';
  constructor(readonly payload: { dateEnvoi: string }) {}
}
