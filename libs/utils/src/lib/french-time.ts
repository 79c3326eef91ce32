let clock: Intl.DateTimeFormat | undefined;

/**
 * A date as text that can be compared: a day ("2026-03-14") stays a day, a moment becomes French time
 * ("2026-03-14 18:42:00"). So nothing moves by a day abroad, and a day comes before all of its moments.
 */
export function frenchTime(date: string | number | Date): string {
  if (typeof date === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(date)) return date;
  // The Swedish way to write a date is the ISO one.
  clock ??= new Intl.DateTimeFormat('sv-SE', {
    timeZone: 'Europe/Paris',
    dateStyle: 'short',
    timeStyle: 'medium',
  });
  return clock.format(new Date(date));
}

/** The French day of a date, "yyyy-MM-dd"; today's without an argument. */
export function frenchDay(date: string | number | Date = Date.now()): string {
  return frenchTime(date).slice(0, 10);
}
