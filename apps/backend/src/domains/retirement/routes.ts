import type { Routes } from '../../http/routes';
import { annuity } from './annuity';
import { partner } from './partner';
import { portal } from './portal';
import { subscriptions } from './subscriptions';

/** The retirement assessment, the annuity request, and the portal that has the calculators. */
export function retirement(routes: Routes): void {
  subscriptions(routes);
  partner(routes);
  annuity(routes);
  portal(routes);
}
