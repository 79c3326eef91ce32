/*
 * Gives two sets of figures about a saver: pension rights, read from a fixed table by login, and
 * what came in during a year, added up from the gross amounts of that year's orders.
 */
import type { Contributions } from '@zuv/models';
import { ordersOf } from '../records/operations';
import { amountsOf } from '../records/operations/amounts';
import type { OfSaver } from '../run/memory';
import { total } from './money';
import { isBonus, type Order } from './orders';

/** Pension rights, by the company that grants them. */
const PENSION_RIGHTS: Record<string, { nomEntreprise: string; montant: number }[]> = {
  '10000013': [
    { nomEntreprise: 'Ostrevane', montant: 864 },
    { nomEntreprise: 'Cardoval', montant: 420 },
  ],
  '10000014': [
    { nomEntreprise: 'Ostrevane', montant: 0 },
    { nomEntreprise: 'Cardoval', montant: 0 },
  ],
};

export function pensionRights(login: string) {
  // A login that isn't in the table gets an empty list, which differs from 10000014, whose two
  // companies are listed with 0.
  return PENSION_RIGHTS[login] ?? [];
}

/** What came in during a year: paid in by the saver, as bonuses, as contributions. */
export function contributions(of: OfSaver, year: number): Contributions {
  const orders = ordersOf(of, year);
  const sum = (counts: (order: Order) => boolean) =>
    total(orders.filter(counts).map(order => amountsOf(order).gross));
  const amounts = {
    montantEpargne: sum(({ by }) => by === 'VV' || by === 'VVENT'),
    montantPercu: sum(isBonus),
    cotisationVerse: sum(({ by }) => by.startsWith('COTIS')),
  };
  // One sum above zero is enough. Every field of `amounts` counts here, so a figure that shouldn't
  // make the contributions appear has to stay out of that object.
  return { displayContributions: Object.values(amounts).some(amount => amount > 0), ...amounts };
}
