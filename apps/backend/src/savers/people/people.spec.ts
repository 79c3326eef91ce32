import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { PEOPLE } from '.';

it('each saver has an identifier of his own, and a line in docs/savers.md', () => {
  const guide = readFileSync(new URL('../../../../../docs/savers.md', import.meta.url), 'utf8');
  const listed = new Set(Array.from(guide.matchAll(/^- \*\*(\d+)\*\*/gm), ([, login]) => login));
  expect(PEOPLE.map(({ login }) => login)).toEqual([...listed].sort());
});
