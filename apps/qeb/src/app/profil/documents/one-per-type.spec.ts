import { onePerType } from './one-per-type';

const KINDS = {
  n: { type: 'NOTICE', niveauDoc: 'ENTREPRISE' },
  e: { type: 'FICHEFONDSEURO', niveauDoc: 'CONTRAT' },
  E: { type: 'FICHEFONDSEURO', niveauDoc: 'ENTREPRISE' },
};

it.each([
  ['nn', [0]],
  ['ee', [1]],
  ['enE', [2, 1]],
  ['Ene', [0, 1]],
  ['EEe', [1]],
])('keeps of the documents "%s" those at %j', (letters, kept) => {
  const documents = [...letters].map((letter, index) => ({ ...KINDS[letter as keyof typeof KINDS], index }));
  expect(onePerType(documents).map(({ index }) => index)).toEqual(kept);
});
