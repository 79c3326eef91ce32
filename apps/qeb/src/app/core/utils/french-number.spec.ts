import { FormControl } from '@angular/forms';
import { formatFrenchNumber, frenchNumber } from './french-number';

it.each([
  ['+33612345678', false, '+33 6 12 34 56 78'],
  ['+262612345678', true, '+262 6 12 34 56 78'],
  ['+33612345678', true, '+33612345678'],
  ['+32612345678', false, '+32612345678'],
])('the number %s, overseas: %s, is shown as %s', (number, isFromDom, shown) => {
  expect(formatFrenchNumber(number, isFromDom)).toBe(shown);
});

it.each([
  ['+33', '0612345678', true],
  ['+33', '712345678', true],
  ['+33', '0512345678', false],
  ['+33', '6123456789', false],
  ['+33', '512345678', false],
  ['+33', '012345678', false],
  ['+33', '', true],
  ['+32', '0512345678', true],
])('%s and %s can be a mobile: %s', (prefix, number, valid) => {
  expect(frenchNumber(prefix)(new FormControl(number)) === null).toBe(valid);
});
