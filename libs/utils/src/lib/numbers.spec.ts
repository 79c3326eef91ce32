/*
 * Checks rounding on the decimal text of a number: 1.005 is read as "1.005e2", which is 100.5,
 * rounds to 101 and moves back to 1.01.
 */
import { getArrondis, getArrondisInf, getNumberPrecision } from './numbers';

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
    [Infinity, 2, Infinity],
    [null, 2, 0],
  ])('rounds %s to %i decimals: %s', (value, decimals, rounded) => {
    // `toBe` tells 0 from -0, so -0.001 must give a plain 0.
    expect(getArrondis(value, decimals)).toBe(rounded);
  });
});

it.each([
  [12, 0],
  [36.8125, 4],
  [1.5e-7, 8],
  [1e21, 0],
])('%s is written with %i decimals', (value, decimals) => expect(getNumberPrecision(value)).toBe(decimals));

it.each([
  [4.35, 2, 4.35],
  [3 * 1.15, 2, 3.45],
  [900 / 7, 2, 128.57],
  [0.99999, 4, 0.9999],
])('getArrondisInf rounds %s down to %i decimals: %s', (value, decimals, rounded) => {
  expect(getArrondisInf(value, decimals)).toBe(rounded);
});
