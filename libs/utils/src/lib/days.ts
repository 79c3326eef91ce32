/** A day, "yyyy-MM-dd". Such texts compare like the days they name. */
export type Day = string;

interface Span {
  years?: number;
  months?: number;
  days?: number;
}

/** Where the month is too short, its last day: a month after 31 January comes 28 February. */
export function later(day: Day, { years = 0, months = 0, days = 0 }: Span): Day {
  const [year, month, date] = partsOf(day);
  const end = month + 12 * years + months;
  const last = new Date(Date.UTC(year, end, 0)).getUTCDate();
  return dayOf(year, end, Math.min(date, last) + days);
}

export function earlier(day: Day, { years = 0, months = 0, days = 0 }: Span): Day {
  return later(day, { years: -years, months: -months, days: -days });
}

/** Where the month is too short, as many days into the next: "a month" after 31 January comes 3 March. */
export function laterRunningOver(day: Day, months: number): Day {
  const [year, month, date] = partsOf(day);
  return dayOf(year, month + months, date);
}

/** Calendar months from one day to a later one, whatever the days: 31 January to 1 March makes 2. */
export function monthsBetween(from: Day, to: Day): number {
  const [fromYear, fromMonth] = partsOf(from);
  const [toYear, toMonth] = partsOf(to);
  return 12 * (toYear - fromYear) + toMonth - fromMonth;
}

export function yearOf(day: Day): number {
  return partsOf(day)[0];
}

/** The last day of the month before. */
export function endOfLastMonth(day: Day): Day {
  const [year, month] = partsOf(day);
  return dayOf(year, month, 0);
}

/** The n-th working day after `day`: neither a Saturday nor a Sunday. Public holidays count. */
export function workingDayAfter(day: Day, count = 1): Day {
  let end = day;
  for (let left = count; left > 0;) {
    end = later(end, { days: 1 });
    if (new Date(end).getUTCDay() % 6) left--;
  }
  return end;
}

function partsOf(day: Day): [year: number, month: number, date: number] {
  return day.split('-').map(Number) as [number, number, number];
}

function dayOf(year: number, month: number, date: number): Day {
  return new Date(Date.UTC(year, month - 1, date)).toISOString().slice(0, 10);
}
