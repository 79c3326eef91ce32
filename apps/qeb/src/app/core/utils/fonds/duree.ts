import { frenchDay } from '@zuv/utils';

/** Calendar months from one date to a later one, whatever the days: 31 January to 1 March makes 2. */
export function getMonthsBetweenDates(from: string | Date, to: string | Date): number {
  return monthCount(to) - monthCount(from);
}

function monthCount(date: string | Date): number {
  // A date that was picked is midnight where the saver is: its month is the local one.
  if (date instanceof Date) return date.getFullYear() * 12 + date.getMonth();
  const [year = 0, month = 0] = frenchDay(date).split('-').map(Number);
  return year * 12 + month - 1;
}

/** The word for a period of the history, as the end of its translation key: years above 12 months. */
export function transformDuree(months: number): 'mois' | 'ans' {
  return months > 12 ? 'ans' : 'mois';
}
