import { ofRun, ofSaver } from './memory';
import { found } from './refusal';
import type { Run } from './run';
import type { Saver } from './savers/saver';

/** Batches of proofs, by their identifier: the names of the files that arrived. */
const batches = ofSaver(() => new Map<string, string[]>());
const count = ofRun(() => ({ last: 1000 }));

type Of = { run: Run; saver: Saver };

export function openBatch(of: Of): string {
  const id = `LOT-${++count(of).last}`;
  batches(of).set(id, []);
  return id;
}

export function batchOf(of: Of, id: string): string[] {
  return found(batches(of).get(id));
}

/** Whether a request comes with proofs; a batch that isn't the saver's own is refused. */
export function hasProofs(of: Of, batch: string | null): boolean {
  return Boolean(batch) && batchOf(of, batch ?? '').length > 0;
}
