import type { VersementAbonde } from '@zuv/models';
import { ordersOf } from '../records/operations';
import type { OfSaver } from '../run/memory';
import { cents, cut, total } from './money';
import { isBonus, type Line, netOfLevies } from './orders';
import { type CompanyId, type Plan, S101, S201, S701 } from './plans';
import { worksAt } from './saver';

/** What a company adds to a payment: a share of it, up to a yearly amount for each plan. */
export interface MatchingRule {
  plan: Plan;
  rate: number;
  upTo: number;
}

const RULES: readonly MatchingRule[] = [
  { plan: S101.plan, rate: 1, upTo: 1200 },
  { plan: S201.plan, rate: 0.68, upTo: 700 },
  { plan: S701.plan, rate: 0.5, upTo: 400 },
];

/** Payments and incentive bonuses are matched; profit shares and value-sharing bonuses are not. */
export const isMatched = (oav: string) => oav !== 'RSP' && oav !== 'PPV';

/** A company matches what its employees pay in, and nothing for those who have left. */
export function rulesOf({ saver }: OfSaver, company: CompanyId): MatchingRule[] {
  return worksAt(saver.employers, company) ? RULES.filter(({ plan }) => plan.company === company) : [];
}

export interface Matching {
  plan: string;
  amount: number;
  /** The bonus that was matched; none for a payment. */
  oav?: string;
}

/** This year's matching of a saver, gross; an operation uses it up from the moment it stands. */
export function matchingReceived(of: OfSaver): readonly Matching[] {
  return ordersOf(of).flatMap(order =>
    (order.matching ?? []).map(({ part, amount }) => ({
      plan: part.plan.code,
      amount,
      ...(isBonus(order) && { oav: order.by }),
    })),
  );
}

/**
 * The payments that bring the most matching, best rate first.
 * @param budget what the saver wants to pay in; null for as much as brings anything
 */
export function bestPayments(
  rules: readonly MatchingRule[],
  received: readonly Matching[],
  budget: number | null,
): VersementAbonde[] {
  let left = budget ?? Infinity;
  return rules.flatMap(rule => {
    const open = stillOpen(rule, received);
    const payment = Math.min(cents(open / rule.rate), left);
    if (payment <= 0) return [];
    left = cents(left - payment);
    const matching = Math.min(cents(payment * rule.rate), open);
    return [
      {
        codeDispositifMetier: rule.plan.code,
        libelleDispositifMetier: rule.plan.label,
        typeDispositif: rule.plan.type,
        mtVersement: payment,
        mtAbondement: matching,
        mtAbondementNet: netOfLevies(matching),
      },
    ];
  });
}

export function receivedBy(code: string, received: readonly Matching[]): number {
  return total(received.filter(({ plan }) => plan === code).map(({ amount }) => amount));
}

export function stillOpen({ plan, upTo }: MatchingRule, received: readonly Matching[]): number {
  return Math.max(cents(upTo - receivedBy(plan.code, received)), 0);
}

/** The gross matching that each of these lines would bring today. */
export function matchingOf(of: OfSaver, lines: readonly Pick<Line, 'part' | 'amount'>[]): number[] {
  const received = matchingReceived(of);
  const rules = of.saver.employers.flatMap(({ company }) => rulesOf(of, company));
  const byRule = rules.map(rule => {
    const paid = lines.map(({ part, amount }) => (part.plan.code === rule.plan.code ? amount : 0));
    return cut(Math.min(cents(total(paid) * rule.rate), stillOpen(rule, received)), paid);
  });
  return lines.map((_, index) => total(byRule.map(amounts => amounts[index])));
}
