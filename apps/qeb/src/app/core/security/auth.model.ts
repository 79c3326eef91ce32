import type { StateContext } from '@ngxs/store';
import type { AuthSession } from './security.model';

export interface AuthModel {
  pending: boolean;
  /** The back end has said whether there is a session. */
  checked: boolean;
  authentication: AuthSession | null;
  /** Says that a saver is signed in. The session itself is a cookie that no script reads. */
  token: string | null;
  /** The event of a single sign-on: sent once a session. */
  connexionReussie: { pending: boolean; updated: boolean };
}

export const AUTH_INITIAL_STATE: AuthModel = {
  pending: false,
  checked: false,
  authentication: null,
  token: null,
  connexionReussie: { pending: false, updated: false },
};

/** Nobody is signed in, and that is known. */
export const SIGNED_OUT: AuthModel = { ...AUTH_INITIAL_STATE, checked: true };

export type AuthContext = StateContext<AuthModel>;
