import type { Run } from './run';
import type { Saver } from '../savers/saver';

/** A saver, in the run that remembers him; every call of a signed-in saver is one. */
export interface OfSaver {
  readonly saver: Saver;
  readonly run: Run;
}

/**
 * What a domain remembers of each saver, made when it is first asked for and gone when he is reset:
 *
 *     const bankAccounts = ofSaver(({ saver, run }) => [...]);
 *     get(PATHS.iban, call => ({ ibanDto: bankAccounts(call) }));
 */
export function ofSaver<T extends object>(start: (of: OfSaver) => T) {
  return remember<Saver, OfSaver, T>(of => of.saver, start);
}

/** The same for a whole run: keypads, tokens, events. */
export function ofRun<T extends object>(start: (of: { run: Run }) => T) {
  return remember<object, { run: Run }, T>(of => of.run.memory, start);
}

function remember<Key extends object, Of, T extends object>(key: (of: Of) => Key, start: (of: Of) => T) {
  const kept = new WeakMap<Key, T>();
  return (of: Of): T => {
    let value = kept.get(key(of));
    if (!value) kept.set(key(of), (value = start(of)));
    return value;
  };
}
