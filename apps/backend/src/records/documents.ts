import { randomUUID } from 'node:crypto';
import { type OfSaver, ofSaver } from '../run/memory';
import type { Content } from '../http/routes';

/** The documents that were written for a saver, by their identifier; each is drawn when it is read. */
const documents = ofSaver(() => new Map<string, () => Content>());

export function addDocument(of: OfSaver, write: () => Content, id = `RU-${randomUUID()}`): string {
  documents(of).set(id, write);
  return id;
}

export function documentOf(of: OfSaver, id: string): (() => Content) | undefined {
  return documents(of).get(id);
}
