/** Adds working days, Monday to Friday, public holidays included. A start at the weekend counts from Monday. */
export function addWorkingDaysToDate(start: Date, count: number | string): Date {
  const date = new Date(start);
  const nextDay = () => date.setDate(date.getDate() + 1);
  const isWeekend = () => date.getDay() % 6 === 0;
  while (isWeekend()) nextDay();
  for (let left = Number(count); left > 0; left--) {
    do nextDay();
    while (isWeekend());
  }
  return date;
}
