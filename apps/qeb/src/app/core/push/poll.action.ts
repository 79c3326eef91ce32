import type { AuthSession } from '../security/security.model';

/** Asks whether the saver has approved this sign-in on his phone, until he has answered. */
export class PushPoll2faRequest {
  static readonly type = '[Push] Poll 2fa Request';
  constructor(readonly jti: string) {}
}

export class PushPoll2faSuccess {
  static readonly type = '[Push] Poll 2fa Success';
  constructor(readonly auth: AuthSession) {}
}

/** Nobody waits for the answer any more. */
export class PushPoll2faCancel {
  static readonly type = '[Push] Poll 2fa Cancel';
}
