import { randomUUID } from 'node:crypto';

export const SESSION_COOKIE = 'k9rw_session';
const LASTS = 15 * 60_000;

/** What an ordinary saver may do; a button without its right stays disabled. */
export const PERMISSIONS = [
  'individuOperation.valider',
  'individuProfilRisque.valider',
  'individuEmail.modifier',
  'mandat.annuler',
  'bulletinOptions.modifier',
  'enquete.repondre',
] as const;
export type Permission = (typeof PERMISSIONS)[number];

/** A saver who is signed in, or an adviser in his name. */
export interface Session {
  /** The value of the cookie; it is never shown in an answer's body. */
  readonly id: string;
  readonly login: string;
  readonly agentCloneur: boolean;
  readonly permissions: readonly Permission[];
  readonly isSso: boolean;
  readonly isSsoZere: boolean;
  readonly isSsoTirvane: boolean;
}

/** The sessions of one run. They end 15 minutes after their last request. */
export class Sessions {
  private readonly open = new Map<string, { session: Session; until: number }>();

  /** The identifier is always new: one that came with the request could have been planted there. */
  start(who: Omit<Session, 'id'>): Session {
    const session = { ...who, id: randomUUID() };
    this.open.set(session.id, { session, until: Date.now() + LASTS });
    return session;
  }

  /** Finds a session and lengthens it. */
  use(id: string | undefined): Session | null {
    const entry = id === undefined ? undefined : this.open.get(id);
    if (!entry) return null;
    if (entry.until <= Date.now()) {
      this.open.delete(entry.session.id);
      return null;
    }
    entry.until = Date.now() + LASTS;
    return entry.session;
  }

  end(id: string | undefined): void {
    if (id !== undefined) this.open.delete(id);
  }

  /** Ends all sessions, or those of one saver. */
  endAll(login?: string): void {
    for (const { session } of this.open.values()) {
      if (login === undefined || session.login === login) this.open.delete(session.id);
    }
  }
}
