import { randomUUID } from 'node:crypto';
import { ofSaver } from './memory';
import type { Run } from './run';
import type { Content } from './routes';
import type { Saver } from './savers/saver';

/** The documents that were written for a saver, by their identifier; each is drawn when it is read. */
const documents = ofSaver(() => new Map<string, () => Content>());

type Of = { run: Run; saver: Saver };

export function addDocument(of: Of, write: () => Content, id = `RU-${randomUUID()}`): string {
  documents(of).set(id, write);
  return id;
}

export function documentOf(of: Of, id: string): (() => Content) | undefined {
  return documents(of).get(id);
}
