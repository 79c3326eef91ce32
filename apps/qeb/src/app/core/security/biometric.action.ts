import type { AuthSession } from './security.model';

/** Gets the signed-in saver a token with which this device signs him in by face or fingerprint. */
export class GetBioTokenRequest {
  static readonly type = '[Auth] Get Bio Token Request';
}

export class GetBioTokenSuccess {
  static readonly type = '[Auth] Get Bio Token Success';
  constructor(readonly token: string) {}
}

/** Signs in with the token out of the vault. */
export class AuthenticateWithBioTokenRequest {
  static readonly type = '[Auth] Authenticate With Bio Token Request';
  constructor(readonly token: string) {}
}

export class AuthenticateWithBioTokenSuccess {
  static readonly type = '[Auth] Authenticate With Bio Token Success';
  constructor(readonly auth: AuthSession | null) {}
}

/** Forgets the session that the last unlock has opened. */
export class AuthenticateWithBioTokenClearCache {
  static readonly type = '[Auth] Authenticate With Bio Token Clear Cache';
}

/** Takes the token out of the vault: this device signs nobody in any more. */
export class ClearBioTokenRequest {
  static readonly type = '[Auth] Clear Bio Token Request';
}

export class ClearBioTokenSuccess {
  static readonly type = '[Auth] Clear Bio Token Success';
}
