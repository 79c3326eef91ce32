import type { Routes } from '../../http/routes';
import { cardPayments } from './card';
import { cardProvider } from './card-provider';
import { contractPayments } from './contracts';
import { matching } from './matching';
import { planPayments } from './plans';

/** Voluntary payments: what they cost and earn, their posts, and the card. */
export function payments(routes: Routes): void {
  for (const register of [matching, planPayments, contractPayments, cardPayments, cardProvider])
    register(routes);
}
