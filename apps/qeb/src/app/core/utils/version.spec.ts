import { appToUpdate, compareVersion } from './version';

it.each([
  ['2.10', '2.9', 1],
  ['1.0', '1', 0],
  ['1.2', '1.2.5', 0],
  ['3.4.1', '3.5', -1],
])('version %s against %s: %s', (first, second, order) => {
  expect(compareVersion(first, second)).toBe(order);
  expect(appToUpdate(first, second)).toBe(order === -1);
});
