import type { Day } from '@zuv/utils/days';
import { DateTime } from 'luxon';

/** Stands for "available at retirement". */
export const RETIREMENT: Day = '2100-01-01';

export const PARIS = 'Europe/Paris';

/** Months from `day` to `today`, with the fraction of the one begun; negative for a day to come. */
export function monthsSince(day: Day, today: Day): number {
  return at(today).diff(at(day), 'months').months;
}

/** A moment of that day in France: "2026-03-14T18:42:00+01:00". */
export function moment(day: Day, time: string): string {
  return (
    DateTime.fromISO(`${day}T${time}`, { zone: PARIS }).toISO({ suppressMilliseconds: true }) ?? invalid(day)
  );
}

/** How requests write a day; a month stands for its first. */
export type DayForm = 'dd/MM/yyyy' | 'MM/yyyy';

/** Null when it is no day of this form. */
export function readDay(text: string, form: DayForm = 'dd/MM/yyyy'): Day | null {
  const date = DateTime.fromFormat(text, form, { zone: 'utc' });
  return date.isValid ? date.toISODate() : null;
}

/** As a letter writes it: "2 avril", or "2 avril 2026" with the year. */
export function inWords(day: Day, { year = false } = {}): string {
  return at(day)
    .setLocale('fr')
    .toFormat(year ? 'd MMMM yyyy' : 'd MMMM')
    .replace(/^1 /, '1er ');
}

function at(day: Day): DateTime {
  return DateTime.fromISO(day, { zone: 'utc' });
}

function invalid(text: string): never {
  throw new RangeError(`"${text}" is no day`);
}
