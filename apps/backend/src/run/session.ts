import { randomUUID } from 'node:crypto';
import { Refusal } from '../http/refusal';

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

const SAVER_ONLY: readonly Permission[] = ['individuOperation.valider', 'mandat.annuler', 'enquete.repondre'];

/** An adviser looks and helps, but neither validates operations, ends a mandate nor rates the service. */
export const ADVISER_PERMISSIONS = PERMISSIONS.filter(permission => !SAVER_ONLY.includes(permission));

/** A saver who is signed in, or an adviser in his name. */
export interface Session {
  /** The value of the cookie; it is never shown in an answer's body. */
  readonly id: string;
  /** Tells the application that it is signed in, and signs the answer to a push approval. */
  readonly token: string;
  readonly login: string;
  readonly agentCloneur: boolean;
  readonly permissions: readonly Permission[];
  readonly isSso: boolean;
  readonly isSsoZere: boolean;
  readonly isSsoTirvane: boolean;
}

/** An adviser helps for the length of a session: he leaves nothing behind that signs in as the saver. */
export function refuseAdviser({ session }: { session: Session }): void {
  if (session.agentCloneur) throw new Refusal(403);
}

/** The sessions of one run. They end 15 minutes after their last request. */
export class Sessions {
  private readonly open = new Map<string, { session: Session; until: number }>();

  /** The identifier is always new: one that came with the request could have been planted there. */
  start(who: Omit<Session, 'id' | 'token'>): Session {
    const session = { ...who, id: randomUUID(), token: randomUUID() };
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

  /** The session whose token this is, as long as it is open. */
  ofToken(token: string): Session | null {
    const entry = [...this.open.values()].find(({ session }) => session.token === token);
    return entry ? this.use(entry.session.id) : null;
  }

  end(id: string | undefined): void {
    if (id !== undefined) this.open.delete(id);
  }

  /** Ends all sessions, or those of one saver, except the one that asks for it. */
  endAll(login?: string, except?: Session): void {
    for (const { session } of this.open.values()) {
      if ((login === undefined || session.login === login) && session !== except) {
        this.open.delete(session.id);
      }
    }
  }
}
