import { type OfSaver, ofSaver } from '../run/memory';

export type ContactKind = 'email' | 'mobile';

const unproven = ofSaver(() => new Set<ContactKind>());

/**
 * Whether a contact came from an adviser or a recovery, and the saver has not entered it again since. Somebody else
 * could have given it: it receives nothing that opens the account or removes its second factor.
 */
export function isUnproven(of: OfSaver, kind: ContactKind): boolean {
  return unproven(of).has(kind);
}

/** Puts a contact in force. It is `proven` when the saver himself has given it, signed in. */
export function setContact(
  of: OfSaver,
  kind: ContactKind,
  value: string | null,
  { proven }: { proven: boolean },
): void {
  of.saver.reachedAt[kind] = value;
  if (proven) unproven(of).delete(kind);
  else unproven(of).add(kind);
}
