import type { FerunRequest } from './security.model';

/** Opens a path of the web portal, where the saver is then signed in too. */
export class GetTempToken {
  static readonly type = '[Auth] Get Temp Token';
  constructor(readonly payload: string) {}
}

/** Opens the page of a partner, which knows the saver by the token that it gets. */
export class GetTempTokenZorban {
  static readonly type = '[Auth] Get Temp Token Zorban';
  constructor(readonly payload: string) {}
}

export class GetFerunToken {
  static readonly type = '[Auth] Get Ferun Token';
  constructor(readonly payload: FerunRequest) {}
}

/** Opens the site of the saver's linked account. */
export class GetLinkedAccountTokenRequest {
  static readonly type = '[Auth] Get Linked Account Token Request';
  constructor(readonly username: string) {}
}

/** Goes on in the site that the saver came from. */
export class RedirectionToPreviousSiteRequest {
  static readonly type = '[Auth] Redirection To Previous Site Request';
}
