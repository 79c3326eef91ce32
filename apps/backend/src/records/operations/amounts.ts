import type { Frais } from '@zuv/models';
import { cents, cut, total } from '../../savers/money';
import {
  goesOut,
  isBonus,
  levies,
  type Line,
  netOfLevies,
  type Order,
  type Payment,
  sumOf,
} from '../../savers/orders';

/** Where the money of an order comes from and where it goes. */
export interface Amounts {
  gross: number;
  net: number;
  fees: Frais[];
  grossMatching: number;
  /** Net of its levies. */
  matching: Line[];
  payments: (Payment & { amount: number })[];
  paidOut: number;
}

/** Throws for an order that doesn't add up: that is a fault of its journey, not of the saver. */
export function amountsOf(order: Order): Amounts {
  const { sells = [], buys = [], matching = [] } = order;
  const feesOf = (fees: readonly Frais[] = []) => total(fees.map(({ montantTTC }) => montantTTC));
  const gross = order.amount ?? (sells.length ? sumOf(sells) : cents(sumOf(buys) + feesOf(order.fees)));
  const fees = order.fees ?? (isBonus(order) ? levies(gross) : []);
  const net = cents(gross - feesOf(fees));

  const given = total((order.payments ?? []).filter(goesOut).map(({ amount }) => amount ?? 0));
  const payments = (order.payments ?? []).map(payment => ({
    ...payment,
    amount: payment.amount ?? (goesOut(payment) ? cents(net - sumOf(buys) - given) : gross),
  }));
  const paidOut = sumOf(payments.filter(goesOut));

  const used = cents(sumOf(buys) + paidOut);
  const isSettled = order.statut !== 'EN_COURS' && (buys.length > 0 || payments.some(goesOut));
  if (sells.length && sumOf(sells) !== gross) {
    throw new RangeError(`${order.type} ${order.by} of ${gross} € sells ${sumOf(sells)} €`);
  }
  if (isSettled && (used !== net || [...buys, ...payments].some(({ amount }) => amount < 0))) {
    throw new RangeError(
      `${order.type} ${order.by} of ${net} € net buys ${sumOf(buys)} € and pays ${paidOut} €`,
    );
  }

  const placements = placementsOf(matching);
  return {
    gross,
    net,
    fees: added([...fees, ...levies(...placements.map(sumOf))]),
    grossMatching: sumOf(matching),
    matching: placements.flatMap(netLines),
    payments: payments.filter(({ amount }) => amount > 0),
    paidOut,
  };
}

/** What the saver chose, and was promised a net amount for: a fund, or a managed part with all its funds. */
function placementsOf(lines: readonly Line[]): Line[][] {
  const keyOf = (line: Line) => (line.part.managed ? line.part.id : line);
  return [...new Set(lines.map(keyOf))].map(key => lines.filter(line => keyOf(line) === key));
}

function netLines(placement: Line[]): Line[] {
  const amounts = cut(
    netOfLevies(sumOf(placement)),
    placement.map(({ amount }) => amount),
  );
  return placement.map((line, index) => ({ ...line, amount: amounts[index] ?? 0 }));
}

/** One line for each kind of fee. */
function added(fees: readonly Frais[]): Frais[] {
  const byName = new Map<string, Frais>();
  for (const fee of fees) {
    const before = byName.get(fee.nomProduit)?.montantTTC ?? 0;
    byName.set(fee.nomProduit, { ...fee, montantTTC: cents(before + fee.montantTTC) });
  }
  return [...byName.values()].filter(({ montantTTC }) => montantTTC > 0);
}
