import { addWorkingDaysToDate } from './working-days';

it.each([
  ['Friday + 1', '2026-03-13', 1, '2026-03-16'],
  ['Saturday + 0', '2026-03-14', 0, '2026-03-16'],
  ['Sunday + 1', '2026-03-15', '1', '2026-03-17'],
  ['Monday + 10', '2026-03-16', 10, '2026-03-30'],
])('working days: %s', (_case, start, count, end) => {
  expect(addWorkingDaysToDate(new Date(`${start}T18:42`), count)).toEqual(new Date(`${end}T18:42`));
});
