import type { Contributions } from '@zuv/models';
import { yearOf } from '@zuv/utils/days';
import { newOrders } from '../records/operations';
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
  return PENSION_RIGHTS[login] ?? [];
}

/** What came in during a year: paid in by the saver, as bonuses, as contributions. Known for this year only. */
export function contributions(of: OfSaver, year: number): Contributions {
  const thisYear = year === yearOf(of.run.today);
  const orders = thisYear ? newOrders(of) : [];
  const since = (start: number, is: (order: Order) => boolean) =>
    total([
      thisYear && of.saver.individu.login === '10000001' ? start : 0,
      ...orders.filter(is).map(order => amountsOf(order).gross),
    ]);
  const amounts = {
    montantEpargne: since(3450, ({ by }) => by === 'VV' || by === 'VVENT'),
    montantPercu: since(2180.4, isBonus),
    cotisationVerse: since(1512, ({ by }) => by.startsWith('COTIS')),
  };
  return { displayContributions: Object.values(amounts).some(amount => amount > 0), ...amounts };
}
