/*
 * The two `Date` cases use local time close to midnight, where a detour through UTC could change
 * the day.
 */
import { transformDateToIso } from './iso-day';

it.each([
  ['01/03/2026', '2026-03-01'],
  ['2026-03-01', '2026-03-01'],
  [new Date(2026, 2, 1, 0, 30), '2026-03-01'],
  [new Date(2026, 2, 1, 23, 30), '2026-03-01'],
  ['31/02/2026', null],
  ['demain', null],
  [new Date(NaN), null],
  ['', null],
])('reads %o as the day %s', (value, day) => {
  expect(transformDateToIso(value)).toBe(day);
});
