import type { ValeurListe } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { DateTime } from 'luxon';
import type { CarteWexil, Horizon } from '../../core/wexil/wexil-journey.model';

// Days are "yyyy-MM-dd".

export const monthsAfter = (day: string, months: number): string =>
  DateTime.fromISO(day).plus({ months }).toFormat('yyyy-MM-dd');

/** From this month to that one, whatever their days. */
export function monthsUntil(day: string, today: string): number {
  const [to, from] = [DateTime.fromISO(day), DateTime.fromISO(today)];
  return 12 * (to.year - from.year) + to.month - from.month;
}

/** A year that is begun counts. */
export const horizonOn = (dateRealisation: string, today: string): Horizon => ({
  duree: Math.ceil(monthsUntil(dateRealisation, today) / 12),
  dateRealisation,
});

export const horizonIn = (duree: number, today: string): Horizon => ({
  duree,
  dateRealisation: monthsAfter(today, 12 * duree),
});

/** A stored horizon in whole years from today; none where its month lies outside the project's bounds. */
export function horizonWithin(
  horizon: Horizon | undefined,
  { low, high }: Partial<ValeurListe>,
  today: string,
): Horizon | undefined {
  if (!horizon) return undefined;
  const years = monthsUntil(horizon.dateRealisation, today) / 12;
  return years >= Number(low) && years <= Number(high)
    ? horizonOn(horizon.dateRealisation, today)
    : undefined;
}

/** The horizon that a plan was subscribed with. */
export function horizonOfSubscription({
  dureeProjet = 0,
  dtEcheanceProjet,
  dtCreation,
}: Pick<CarteWexil, 'dureeProjet' | 'dtEcheanceProjet' | 'dtCreation'>): Horizon {
  const dateRealisation = dtEcheanceProjet
    ? frenchDay(dtEcheanceProjet)
    : monthsAfter(frenchDay(dtCreation), dureeProjet);
  return { duree: dureeProjet / 12, dateRealisation };
}
