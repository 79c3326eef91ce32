import { randomUUID } from 'node:crypto';
import type { IndividuProfil } from '@zuv/models';
import { confirms, sendCode } from '../access/codes';
import { type ContactKind, setContact } from '../access/unproven';
import { type OfSaver, ofSaver } from '../run/memory';
import { found, Refusal } from '../http/refusal';
import type { Session } from '../run/session';
import type { Saver } from '../savers/saver';

/** A new address or number that waits for the code sent to it. */
interface Change {
  idPco: string;
  kind: ContactKind;
  event: string;
  byAdviser: boolean;
  /** The fields of the profile as they were. */
  before: Partial<IndividuProfil>;
}

const FIELDS = {
  email: ['email', 'origineEmail', 'statutEmail', 'flagConfirmEmail', 'idPcoEmail'],
  mobile: [
    'telPortable',
    'indicatifTelPortable',
    'statutTelPortable',
    'flagConfimTelPortable',
    'idPcoTelPortable',
  ],
} as const satisfies Record<ContactKind, readonly (keyof IndividuProfil)[]>;

/** A saver may start with a first number that waits for its code. */
export const contactChanges = ofSaver(({ run, saver }): Change[] => {
  const { idPcoTelPortable: idPco, telPortable: to } = profileOf({ saver });
  if (!idPco || !to) return [];
  const event = sendCode(run, saver, 'coordonnee', { to });
  const before = {
    ...Object.fromEntries(FIELDS.mobile.map(field => [field, null])),
    flagConfimTelPortable: false,
  };
  return [{ idPco, kind: 'mobile', event, byAdviser: false, before }];
});

export function profileOf({ saver }: { saver: Saver }): IndividuProfil {
  return found(saver.individu.individuProfilDto);
}

/** Shows the new value at once; it is in force only after its code. `idPco` sends a waiting one again. */
export function changeContact(
  of: OfSaver & { session: Session },
  kind: ContactKind,
  to: string,
  idPco: string | null,
  fields: Partial<IndividuProfil>,
): void {
  const changes = contactChanges(of);
  const profile = profileOf(of);
  const waiting = changes.find(change => change.kind === kind);
  if (idPco !== null && waiting?.idPco !== idPco) throw new Refusal(404);
  const change: Change = {
    idPco: idPco ?? `PCO-${randomUUID()}`,
    kind,
    event: sendCode(of.run, of.saver, 'coordonnee', { canal: kind === 'email' ? 'MAIL' : 'SMS', to }),
    byAdviser: of.session.agentCloneur,
    before: waiting?.before ?? Object.fromEntries(FIELDS[kind].map(field => [field, profile[field]])),
  };
  changes.splice(0, changes.length, ...changes.filter(one => one !== waiting), change);
  Object.assign(
    profile,
    fields,
    kind === 'email'
      ? { statutEmail: 'A_INTEG', flagConfirmEmail: true, idPcoEmail: change.idPco }
      : { statutTelPortable: 'A_INTEG', flagConfimTelPortable: true, idPcoTelPortable: change.idPco },
  );
}

export function confirmContact(of: OfSaver, idPco: string, code: string): void {
  const change = found(contactChanges(of).find(one => one.idPco === idPco));
  if (!confirms(of.run, of.saver, 'coordonnee', change.event, code)) {
    throw new Refusal(422, 'Le code saisi est incorrect ou a expiré.');
  }
  forget(of, change);
  const { email, telPortable } = profileOf(of);
  setContact(of, change.kind, change.kind === 'email' ? email : telPortable, { proven: !change.byAdviser });
  Object.assign(
    profileOf(of),
    change.kind === 'email'
      ? { statutEmail: 'INTEG', flagConfirmEmail: false, idPcoEmail: null }
      : { statutTelPortable: 'INTEG', flagConfimTelPortable: false, idPcoTelPortable: null },
  );
}

/** The value before is back. False when no address or number waits under this identifier. */
export function cancelContact(of: OfSaver, idPco: string): boolean {
  const change = contactChanges(of).find(one => one.idPco === idPco);
  if (!change) return false;
  forget(of, change);
  Object.assign(profileOf(of), change.before);
  return true;
}

function forget(of: OfSaver, change: Change): void {
  const changes = contactChanges(of);
  changes.splice(changes.indexOf(change), 1);
}
