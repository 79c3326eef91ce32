import type { VersementAbonde } from '@zuv/models';
import { cents } from './money';

/** What Cardoval adds to a payment: a share of it, up to a yearly amount for each plan. */
const RULES = [
  { plan: 'PEG', type: 'PEG', rate: 1, upTo: 1200 },
  { plan: 'PERCOL', type: 'PERCO', rate: 0.68, upTo: 700 },
];
/** Levies on matching, in percent. */
const LEVIES = 9.7;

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

/** This year's matching of a saver. */
export function matchingReceived(login: string): readonly Matching[] {
  return RECEIVED[login] ?? [];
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
        mtAbondementNet: cents(matching * (1 - LEVIES / 100)),
      },
    ];
  });
}
