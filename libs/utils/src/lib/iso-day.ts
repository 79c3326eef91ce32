/** What a date field can hold: a text, a `Date`, or the day of a date picker. */
export type DayValue = string | Date | { toISODate(): string | null } | null | undefined;

/** The day that the saver chose, "yyyy-MM-dd", whatever his time zone; null for what is no day. */
export function transformDateToIso(value: DayValue): string | null {
  if (!value) return null;
  if (value instanceof Date) return isoDay(value.getFullYear(), value.getMonth() + 1, value.getDate());
  if (typeof value !== 'string') return value.toISODate();
  const { year, month, day } =
    (
      /^(?<year>\d{4})-(?<month>\d\d)-(?<day>\d\d)(T|$)/.exec(value) ??
      /^(?<day>\d\d?)\/(?<month>\d\d?)\/(?<year>\d{4})$/.exec(value.trim())
    )?.groups ?? {};
  return isoDay(Number(year), Number(month), Number(day));
}

function isoDay(year: number, month: number, day: number): string | null {
  const date = new Date(Date.UTC(year, month - 1, day));
  // 31 February runs over into March.
  return date.getUTCMonth() === month - 1 ? date.toISOString().slice(0, 10) : null;
}
