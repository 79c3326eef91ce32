import { formatFrenchNumber } from './french-number';

it.each([
  ['+33612345678', false, '+33 6 12 34 56 78'],
  ['+262612345678', true, '+262 6 12 34 56 78'],
  ['+33612345678', true, '+33612345678'],
  ['+32612345678', false, '+32612345678'],
])('the number %s, overseas: %s, is shown as %s', (number, isFromDom, shown) => {
  expect(formatFrenchNumber(number, isFromDom)).toBe(shown);
});
