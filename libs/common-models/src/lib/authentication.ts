/** What every sign-in answers, and the session check after a reload. */
export interface Authentication {
  /** Says that someone is signed in; the session itself is a cookie that no script reads. */
  token: string;
  /** Digits alone. */
  login: string;
  /** An adviser acts in the saver's name. */
  agentCloneur: boolean;
  permissions: string[];
  isSso: boolean;
  isSsoZere: boolean;
  isSsoTirvane: boolean;
  /** Another host, without "https://", that serves this saver from now on; empty means: stay. */
  domain: string;
}

/** Answer to the question whether there is a session. */
export type SessionCheck = { isAuthenticated: false } | ({ isAuthenticated: true } & Authentication);

/** What a saver, or an adviser in his name, signs in with. */
export interface Credential {
  site: string;
  username: string;
  /** Positions on the keypad; as typed where there is no keypad, and by an adviser. */
  password: string;
  /** The drawing that the password was typed on. */
  idKeyboard?: string;
  /** Solution of the captcha, while one is shown. */
  captcha?: string;
  /** The code that a refused sign-in asked for, and the event that it came with. */
  code?: string;
  idEvt?: string;
  /** This device. */
  uuid?: string;
  platform?: string;
  country?: string;
  city?: string;
}

/** Why a password is changed, in `contexte`. It is empty when the saver wants to. */
export enum ContexteMotDePasse {
  /** The old one was provisional. */
  PROVISOIRE = 'MDP_PROVISOIRE',
  /** The old one is too simple: the sign-in was answered with `X-secure-pwd`. */
  A_SECURISER = 'MDP_A_SECURISER',
}

/** The answer to a sign-in that the saver has to approve on one of his phones first. */
export interface PushWait {
  jti: string;
  /** Names of the phones that were asked. */
  devices: string[];
}
