/*
 * Fixes the order in which a span is applied: years and months move together, the date is then cut
 * to the month's length, and days are added last.
 */
import { earlier, later, laterRunningOver, monthsBetween } from './days';

// 29 February 2024 plus 23 months keeps its 29; stopping at February 2025 on the way would have
// cut it to 28.
it.each([
  ['2026-03-14', { days: 20 }, '2026-04-03'],
  ['2026-01-31', { months: 1 }, '2026-02-28'],
  ['2026-01-31', { months: 1, days: 1 }, '2026-03-01'],
  ['2024-02-29', { years: 1, months: 11 }, '2026-01-29'],
  ['2026-11-30', { months: 3 }, '2027-02-28'],
])('%s and %o later is %s', (day, span, end) => expect(later(day, span)).toBe(end));

it('goes back by the same rule', () => {
  expect(earlier('2026-03-31', { months: 1 })).toBe('2026-02-28');
  expect(earlier('2026-03-01', { years: 1, days: 1 })).toBe('2025-02-28');
});

it('runs over the end of a short month where its name says so', () => {
  expect(laterRunningOver('2026-01-31', 1)).toBe('2026-03-03');
  expect(laterRunningOver('2026-03-31', -1)).toBe('2026-03-03');
});

it.each([
  ['2026-01-31', '2026-03-01', 2],
  ['2020-03-14', '2026-03-13', 72],
])('counts from %s to %s %i months', (from, to, months) => expect(monthsBetween(from, to)).toBe(months));
