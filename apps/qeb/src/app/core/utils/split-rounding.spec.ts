import {
  calculPartsWithPrecision,
  getEcheancesPrecisions,
  getFondsAjusteParts,
  getValPrecisions,
} from './split-rounding';

it.each([
  [100, 10, 300, 3.3333],
  [10, 1.25, 40, 0.31],
  [50, 1.25, 40, 1.25],
])('%s € out of %s units worth %s € are %s units', (amount, units, total, expected) => {
  expect(calculPartsWithPrecision(amount, units, total)).toBe(expected);
});

it('the last element takes the rounding difference of units', () => {
  const thirds = () => [1, 2, 3].map(id => ({ id, nbParts: 3.3333 }));
  const adjusted = [3.3333, 3.3333, 3.3334].map((nbParts, index) => ({ id: index + 1, nbParts }));
  expect(getFondsAjusteParts(thirds(), [{ nbParts: 10 }], [{ precisionParts: 4 }])).toEqual(adjusted);
  expect(getEcheancesPrecisions(thirds(), 10, { precisionParts: 4 })).toEqual(adjusted);
});

it('the last instruction takes the rounding difference of amounts', () => {
  const instructions = [{ valeur: 33.33 }, { valeur: 33.33 }, { valeur: 33.33 }];
  expect(getValPrecisions(instructions, 100)).toBe(instructions);
  expect(instructions.map(({ valeur }) => valeur)).toEqual([33.33, 33.33, 33.34]);
});
