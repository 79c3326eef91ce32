import { randomInt } from 'node:crypto';
import { ofRun } from '../run/memory';
import { Refusal } from '../http/refusal';
import type { Run } from '../run/run';
import type { Saver } from '../savers/saver';

/** After this many failures every password is refused, until it is renewed. */
export const MAX_FAILURES = 3;

/** Identifiers that no saver has are counted like theirs: the count tells nothing. */
const strangers = ofRun(() => new Map<string, number>());

export function failures(run: Run, login: string): number {
  return run.saver(login)?.failures ?? strangers({ run }).get(login) ?? 0;
}

export function countFailure(run: Run, login: string): void {
  const count = Math.min(failures(run, login) + 1, MAX_FAILURES);
  const saver = run.saver(login);
  if (saver) saver.failures = count;
  else strangers({ run }).set(login, count);
}

/** Whether this is the password of this identifier. Each wrong one counts; null, an unknown keypad, doesn't. */
export function isPassword(
  run: Run,
  login: string,
  password: string | null,
  right: string | null = run.saver(login)?.password ?? null,
): boolean {
  if (password === null || failures(run, login) >= MAX_FAILURES) return false;
  if (password === right) {
    strangers({ run }).delete(login);
    return true;
  }
  countFailure(run, login);
  return false;
}

export const WRONG_PASSWORD = 'Identifiant ou mot de passe incorrect.';

/** Refuses what is easily guessed: 406 too simple, 409 the one before, 417 the birth date. */
export function checkNewPassword(saver: Saver, password: string): void {
  if (!/^\d{6}$/.test(password)) {
    throw new Refusal(406, 'Le mot de passe doit compter 6 chiffres.');
  }
  if (/^(\d)\1*$/.test(password)) {
    throw new Refusal(406, 'Le mot de passe ne peut pas être formé de 6 chiffres identiques.');
  }
  if (password === saver.password) {
    throw new Refusal(409, 'Le nouveau mot de passe doit être différent de l’ancien.');
  }
  const [year = '', month = '', day = ''] = saver.individu.dtNaissance?.slice(2, 10).split('-') ?? [];
  if ([day + month + year, month + day + year, year + month + day].includes(password)) {
    throw new Refusal(417, 'Le mot de passe ne peut pas être votre date de naissance.');
  }
}

/** A new password opens the sign-in again, and makes older reset links worthless. */
export function setPassword(saver: Saver, password: string, { provisional = false } = {}): void {
  saver.password = password;
  saver.passwordChanges++;
  saver.failures = 0;
  saver.wrongCodes = 0;
  saver.signIn.mustSecure = false;
  if (saver.individu.individuUserDto) saver.individu.individuUserDto.flagMdpProvisoire = provisional;
}

export function randomPassword(): string {
  return String(randomInt(1_000_000)).padStart(6, '0');
}
