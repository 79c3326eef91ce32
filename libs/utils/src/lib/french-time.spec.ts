/*
 * 23:30 UTC in March is already 00:30 in Paris, and in July the clock is two hours ahead.
 */
import { frenchDay, frenchTime } from './french-time';

it('reads moments on the French clock and leaves days alone', () => {
  expect(frenchDay('2026-03-14')).toBe('2026-03-14');
  expect(frenchDay('2026-03-14T23:30:00Z')).toBe('2026-03-15');
  expect(frenchTime('2026-07-01T10:00:00Z')).toBe('2026-07-01 12:00:00');
});
