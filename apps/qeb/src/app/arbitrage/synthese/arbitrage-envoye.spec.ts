import type { SyntheseArbitrage } from '@zuv/models';
import { getPartsReduites } from './arbitrage-envoye';

it.each([
  [[4, 3.0239], undefined],
  [[4, 2], 6],
  [[4, null], undefined],
  [[], undefined],
  [undefined, undefined],
])('reads sales of %j units, where 7.0239 were asked, as reduced to %s', (sales, expected) => {
  const instructions = sales?.map(nombreDeParts => ({ nombreDeParts }));
  const synthese = { instructions } as SyntheseArbitrage;
  expect(
    getPartsReduites({ synthese, libelleSource: '', montantDemande: 1000, nbPartsDemande: 7.0239 }),
  ).toBe(expected);
});
