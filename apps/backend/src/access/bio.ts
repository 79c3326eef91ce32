import { randomUUID } from 'node:crypto';
import { ofSaver } from '../run/memory';
import type { Run } from '../run/run';
import type { Saver } from '../savers/saver';

/** The token of the biometric sign-in that each device of a saver keeps, by its `uuid`. */
const tokens = ofSaver(() => new Map<string, string>());

/** A new token replaces the one before. */
export function issueBioToken(of: { run: Run; saver: Saver }, uuid: string): string {
  const token = randomUUID();
  tokens(of).set(uuid, token);
  return token;
}

export function saverOfBioToken(run: Run, token: string, uuid: string): Saver | undefined {
  return run.everybody().find(saver => tokens({ run, saver }).get(uuid) === token);
}

/** Of one device, or of all of them. */
export function withdrawBioTokens(of: { run: Run; saver: Saver }, uuid?: string): void {
  if (uuid === undefined) tokens(of).clear();
  else tokens(of).delete(uuid);
}
