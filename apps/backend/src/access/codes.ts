import { randomUUID } from 'node:crypto';
import { ConfirmOperationEnum } from '@zuv/models';
import { maskedPhone } from './coordinates';
import { ofRun } from '../run/memory';
import { send } from './messages';
import { Refusal } from '../http/refusal';
import type { Run } from '../run/run';
import type { Saver } from '../savers/saver';
import { MINUTE } from '../run/tickets';

/** What takes the saver's second factor. */
export type OperationKind = `${ConfirmOperationEnum}`;
export const OPERATION_KINDS: readonly OperationKind[] = Object.values(ConfirmOperationEnum);

/** What a code was sent for: it confirms nothing else. */
type Purpose = 'connexion' | 'terminal' | 'mobile' | 'coordonnee' | OperationKind;

interface Event {
  saver: Saver;
  purposes: readonly Purpose[];
  code: string;
  until: number;
  wrongCodes: number;
}

const LASTS = 10 * MINUTE;
const MAX_WRONG_CODES = 5;
const events = ofRun(() => new Map<string, Event>());

/** Sends a code and gives the event that it confirms. */
export function sendCode(
  run: Run,
  saver: Saver,
  purposes: Purpose | readonly Purpose[],
  { canal = 'SMS', to = phoneOf(saver) }: { canal?: 'SMS' | 'MAIL'; to?: string } = {},
): string {
  const { code } = run.settings;
  const id = `EVT-${randomUUID()}`;
  events({ run }).set(id, {
    saver,
    purposes: [purposes].flat(),
    code,
    until: Date.now() + LASTS,
    wrongCodes: 0,
  });
  send(run, saver, {
    canal,
    to,
    code,
    texte: `Votre code de confirmation est ${code}. Il est valable 10 minutes.`,
  });
  return id;
}

/**
 * Whether this code ends this event of this saver; null means all that were opened for this purpose, and the code of any one
 * ends them: who has asked twice types what comes first. An event ends when it succeeds, after 10 minutes or after 5 wrong
 * codes; another saver's event is as unknown as one that never was.
 */
export function confirms(run: Run, saver: Saver, purpose: Purpose, id: string | null, code: string): boolean {
  const all = events({ run });
  const own = [...all].filter(
    ([key, event]) =>
      event.saver === saver && event.purposes.includes(purpose) && (id === null || key === id),
  );
  const right = own.find(([, event]) => event.until > Date.now() && event.code === code.trim());
  for (const [key, event] of own) {
    if (right || event.until <= Date.now() || ++event.wrongCodes >= MAX_WRONG_CODES) all.delete(key);
  }
  return !!right;
}

export function phoneOf(saver: Saver): string {
  const number = saver.reachedAt.mobile;
  if (!number) throw new Refusal(403, 'Aucun numéro de mobile n’est connu pour recevoir un code.');
  return number;
}

export function maskedPhoneOf(saver: Saver): string {
  return maskedPhone(phoneOf(saver));
}
