import { randomInt, randomUUID } from 'node:crypto';
import { configuration } from '../run/configuration';
import { ofRun } from '../run/memory';
import type { Run } from '../run/run';
import { MINUTE } from '../run/tickets';

/** Which digit lies at which position, for each keypad that was drawn. */
const keypads = ofRun(() => new Map<string, { digits: string; until: number }>());

/** A new keypad, its digits in an order that nobody can foresee. */
export function createKeypad(run: Run): { id: string; digits: string } {
  const digits = [...'0123456789'];
  for (let last = digits.length - 1; last > 0; last--) {
    const other = randomInt(last + 1);
    [digits[last], digits[other]] = [digits[other] ?? '', digits[last] ?? ''];
  }
  const drawn = keypads({ run });
  for (const [id, { until }] of drawn) if (until <= Date.now()) drawn.delete(id);
  const id = randomUUID();
  drawn.set(id, { digits: digits.join(''), until: Date.now() + 30 * MINUTE });
  return { id, digits: digits.join('') };
}

export function keypadDigits(run: Run, id: string): string | null {
  const keypad = keypads({ run }).get(id);
  return keypad && keypad.until > Date.now() ? keypad.digits : null;
}

/**
 * The password behind the key positions; null when the keypad is unknown or too old.
 * Digits themselves are taken only while the configuration switches keypads off.
 */
export function typedPassword(run: Run, keypad: string, positions: string): string | null {
  if (keypad === '' && !configuration(run).virtualKeyboardEnabled) return positions;
  const digits = keypadDigits(run, keypad);
  return digits && positions.replace(/./gs, position => digits[Number(position)] ?? '?');
}
