import { getArrondis, getNumberPrecision } from './numbers';

describe('getArrondis', () => {
  it.each([
    [1.005, 2, 1.01],
    [-1.005, 2, -1.01],
    [3 * 1.15, 1, 3.5],
    [123_456_789.125, 2, 123_456_789.13],
    [0.00000012, 7, 0.0000001],
    [-0.001, 2, 0],
    ['12.345', 2, 12.35],
    ['', 2, 0],
    [null, 2, 0],
  ])('rounds %s to %i decimals: %s', (value, decimals, rounded) => {
    expect(getArrondis(value, decimals)).toBe(rounded);
  });
});

it.each([
  [12, 0],
  [36.8125, 4],
  [1.5e-7, 8],
  [1e21, 0],
])('%s is written with %i decimals', (value, decimals) => expect(getNumberPrecision(value)).toBe(decimals));
