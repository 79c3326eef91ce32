import type { VersementAbonde } from '@zuv/models';
import { newOrders } from '../records/operations';
import type { OfSaver } from '../run/memory';
import { cents } from './money';
import { netOfLevies } from './orders';

/** What Cardoval adds to a payment: a share of it, up to a yearly amount for each plan. */
const RULES = [
  { plan: 'PEG', type: 'PEG', rate: 1, upTo: 1200 },
  { plan: 'PERCOL', type: 'PERCO', rate: 0.68, upTo: 700 },
];

export interface Matching {
  plan: string;
  amount: number;
}

const RECEIVED: Record<string, readonly Matching[]> = {
  '10000001': [
    { plan: 'PEG', amount: 600 },
    { plan: 'PERCOL', amount: 360 },
    { plan: 'PEG', amount: 300 },
  ],
};

/** This year's matching of a saver, gross; an operation uses it up from the moment it stands. */
export function matchingReceived(of: OfSaver): readonly Matching[] {
  const lines = newOrders(of).flatMap(({ matching = [] }) => matching);
  return [
    ...(RECEIVED[of.saver.individu.login] ?? []),
    ...lines.map(({ part, amount }) => ({ plan: part.plan.code, amount })),
  ];
}

/**
 * The payments that bring the most matching, best rate first.
 * @param budget what the saver wants to pay in; null for as much as brings anything
 */
export function bestPayments(received: readonly Matching[], budget: number | null): VersementAbonde[] {
  let left = budget ?? Infinity;
  return RULES.flatMap(({ plan, type, rate, upTo }) => {
    const open = upTo - received.reduce((sum, one) => sum + (one.plan === plan ? one.amount : 0), 0);
    const payment = Math.min(cents(open / rate), left);
    if (payment <= 0) return [];
    left = cents(left - payment);
    const matching = Math.min(cents(payment * rate), open);
    return [
      {
        codeDispositifMetier: plan,
        typeDispositif: type,
        mtVersement: payment,
        mtAbondement: matching,
        mtAbondementNet: netOfLevies(matching),
      },
    ];
  });
}
