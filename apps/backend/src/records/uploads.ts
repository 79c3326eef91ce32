import { type OfSaver, ofRun, ofSaver } from '../run/memory';
import { found } from '../http/refusal';

export interface ProofFile {
  name: string;
  /** The pack of a legal basis that it was sent for. */
  packId?: string;
}

/** Batches of proofs, by their identifier. */
const batches = ofSaver(() => new Map<string, ProofFile[]>());
const count = ofRun(() => ({ last: 1000 }));

export function openBatch(of: OfSaver): string {
  const id = `LOT-${++count(of).last}`;
  batches(of).set(id, []);
  return id;
}

export function batchOf(of: OfSaver, id: string): ProofFile[] {
  return found(batches(of).get(id));
}

/** Whether a request comes with proofs; a batch that isn't the saver's own is refused. */
export function hasProofs(of: OfSaver, batch: string | null): boolean {
  return Boolean(batch) && batchOf(of, batch ?? '').length > 0;
}
