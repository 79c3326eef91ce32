/*
 * Serves two lists kept for each saver: `shown`, for the screens, and `toAcknowledge`. Reading
 * filters and translates a list without changing it. The writing routes replace the list with a
 * shorter one and go through `seenBySaver`, so that an adviser's visit uses nothing up.
 */
import { PATHS } from '@zuv/models';
import { inLanguage } from '../records/alert-values';
import { alertsFor, isDue } from '../records/alerts';
import type { Routes } from '../http/routes';
import { seenBySaver } from '../http/seen';

/** Alerts on the saver's screens, and those he has to acknowledge. */
export function alerts(routes: Routes): void {
  routes.get(PATHS.alertes, call => {
    const categories = call.query.list('categories');
    const codes = call.query.list('codes');
    // With neither filter given, every category passes. With both, an alert needs to match just
    // one of them.
    const all = !categories.length && !codes.length;
    return {
      alertes: alertsFor(call)
        .shown.filter(({ categorie, code }) => all || categories.includes(categorie) || codes.includes(code))
        .filter(alerte => isDue(call, alerte))
        .map(inLanguage(call.query.optional('lang'))),
    };
  });
  routes.put(
    PATHS.alertesEteindre,
    seenBySaver(call => void (alertsFor(call).shown = [])),
  );
  routes.post(
    PATHS.alertesVues,
    seenBySaver(call => {
      const mine = alertsFor(call);
      mine.shown = without(mine.shown, call.body.list('ids'));
    }),
  );

  routes.get(PATHS.alertesAcquittables, call =>
    alertsFor(call).toAcknowledge.map(inLanguage(call.query.optional('lang'))),
  );
  routes.post(
    PATHS.alertesAcquittables,
    seenBySaver(call => {
      const mine = alertsFor(call);
      mine.toAcknowledge = without(mine.toAcknowledge, call.body.list('ids'));
    }),
  );
}

/**
 * An alert without an id cannot be named by a caller, so it stays.
 */
function without<T extends { id?: string | null }>(alerts: T[], ids: readonly string[]): T[] {
  return alerts.filter(({ id }) => !id || !ids.includes(id));
}
