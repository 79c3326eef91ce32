/** What every sign-in answers, and the session check after a reload. */
export interface Authentication {
  /** Says that someone is signed in; the session itself is a cookie that no script reads. */
  token: string;
  login: string;
  /** An adviser acts in the saver's name. */
  agentCloneur: boolean;
  permissions: string[];
  isSso: boolean;
  isSsoZere: boolean;
  isSsoTirvane: boolean;
  /** Another host to go on with; empty means: stay. */
  domain: string;
}

/** Answer to the question whether there is a session. */
export type SessionCheck = { isAuthenticated: false } | ({ isAuthenticated: true } & Authentication);
