import { PATHS, type PerformanceWexil, WEXIL_PATHS } from '@zuv/models';
import { Refusal } from '../../http/refusal';
import type { Routes } from '../../http/routes';
import { positionOf } from '../../savers/portfolio';
import { companyOf } from '../companies';
import { priceOf, subscribe, subscriptionsOf, unsubscribe } from './subscriptions';
import { projection, targetOf } from './target';

const CAPPING_FEE = 28;
const MOST_MONTHS = 50 * 12;

/** Funds chosen for the saver, after his project and his profile. */
export function managedAllocation(routes: Routes): void {
  routes.get(PATHS.wexilAbonnements, call => [...subscriptionsOf(call).values()].map(({ record }) => record));

  routes.get(WEXIL_PATHS.tarif, call => ({
    message: String(priceOf(call, positionOf(call, call.params.idDispositif))),
  }));

  routes.get(WEXIL_PATHS.fraisEcretement, ({ saver, query }) => {
    if (query.text('idInd') !== saver.individu.id) throw new Refusal(404);
    companyOf({ saver, params: { idEnt: query.text('idEnt') } });
    return { mtFactureTTC: CAPPING_FEE };
  });

  routes.get(WEXIL_PATHS.performances, (call): PerformanceWexil[] => {
    const subscription = subscriptionsOf(call).get(positionOf(call, call.params.idDispositif).part.id);
    if (subscription?.performance === undefined) return [];
    return [
      { dtDebut: subscription.record.dtCreation, dtFin: call.today, perfGlobale: subscription.performance },
    ];
  });

  routes.get(WEXIL_PATHS.repartitionCible, call => {
    const { params, query, today } = call;
    const date = query.day('dateEcheance');
    if (!date) throw new Refusal(400);
    const wish = { project: query.text('codeProjet'), profile: query.text('profil'), date };
    return targetOf(positionOf(call, params.idDispositif), wish, today);
  });

  routes.get(WEXIL_PATHS.projection, ({ query }) => {
    const figure = (name: string, most: number) => {
      const value = query.number(name);
      if (value === null || value < 0 || value > most) throw new Refusal(400);
      return value;
    };
    const months = figure('anneesCone', MOST_MONTHS);
    if (!Number.isInteger(months)) throw new Refusal(400);
    return projection(figure('mtBrutWexil', 1e9), months, figure('rendement', 1), figure('volume', 1));
  });

  routes.post(WEXIL_PATHS.validation, subscribe);

  routes.delete(WEXIL_PATHS.abonnement, call => {
    call.needs('individuOperation.valider');
    unsubscribe(call, call.params.idDispositif);
  });
}
