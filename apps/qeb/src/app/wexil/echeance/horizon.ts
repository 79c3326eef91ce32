import type { ValeurListe } from '@zuv/models';
import { frenchDay, later, monthsBetween } from '@zuv/utils';
import type { CarteWexil, Horizon } from '../../core/wexil/wexil-journey.model';

/** A year that is begun counts. */
export const horizonOn = (dateRealisation: string, today: string): Horizon => ({
  duree: Math.ceil(monthsBetween(today, dateRealisation) / 12),
  dateRealisation,
});

export const horizonIn = (duree: number, today: string): Horizon => ({
  duree,
  dateRealisation: later(today, { years: duree }),
});

/** A stored horizon in whole years from today; none where its month lies outside the project's bounds. */
export function horizonWithin(
  horizon: Horizon | undefined,
  { low, high }: Partial<ValeurListe>,
  today: string,
): Horizon | undefined {
  if (!horizon) return undefined;
  const years = monthsBetween(today, horizon.dateRealisation) / 12;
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
    : later(frenchDay(dtCreation), { months: dureeProjet });
  return { duree: dureeProjet / 12, dateRealisation };
}
