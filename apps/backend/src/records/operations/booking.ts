import type { Day } from '@zuv/utils/days';
import type { FundId } from '../../savers/funds';
import { type Holding, maturitiesOf, type Position, type Release } from '../../savers/holdings';
import { cents, cut, total } from '../../savers/money';
import { type Line, type Order, type Sale, sumOf } from '../../savers/orders';
import type { SubPlan } from '../../savers/plans';
import { releaseDay } from '../../savers/positions';
import { amountsOf } from './amounts';

/** What a sale took: its maturities and its share of the gain. */
interface Taken {
  releases: Release[];
  gain: number;
}

/** What an order moves: the money that a maturity leaves in its fund is neither sold nor bought. */
export function movedBy<T extends Order>(order: T): T {
  const { sells = [], buys = [] } = order;
  const staying = buys.filter(({ stays }) => stays);
  const leftOf = ({ part, fund }: Sale) =>
    sumOf(staying.filter(one => one.part.id === part.id && one.fund === fund));
  return {
    ...order,
    sells: sells
      .map(sale => ({ ...sale, amount: cents(sale.amount - leftOf(sale)) }))
      .filter(({ amount }) => amount > 0),
    buys: buys.filter(({ stays }) => !stays),
  };
}

/**
 * The holdings after an order: less what it sells, plus what it buys; null when it sells more than is there.
 * New money is locked as its plan says. Money that is switched keeps its gain, and its maturities where it can.
 */
export function afterBooking(positions: readonly Position[], order: Order, today: Day): Position[] | null {
  const { sells = [], buys = [] } = order;
  const [left, taken] = afterSales(positions, order, today);
  if (sumOf(taken.releases) < sumOf(sells)) return null;

  const gains = cut(taken.gain, [...buys.map(({ amount }) => amount), cents(sumOf(sells) - sumOf(buys))]);
  const purchases = [
    ...buys.map((line, index) => {
      const keeps =
        !line.relocked && sells.length > 0 && sells.every(sale => locksAlike(sale.part, line.part));
      return { line, gain: gains[index] ?? 0, releases: keeps ? spread(line, taken.releases) : locked(line) };
    }),
    ...amountsOf(order).matching.map(line => ({ line, gain: 0, releases: locked(line) })),
  ];
  const after = purchases.reduce(
    (all, { line, gain, releases }) => changed(all, line, held => [...held.releases, ...releases], gain),
    left,
  );
  // Only now: a switch buys back what its sales have taken from the diversifiable amount.
  return after.map(one =>
    one.allocated ? { ...one, allocated: Math.min(one.allocated, sumOf(one.holdings)) } : one,
  );
}

/** The holdings less what an order sells, as far as it is there. */
export function afterSales(positions: readonly Position[], order: Order, today: Day): [Position[], Taken] {
  const taken: Taken = { releases: [], gain: 0 };
  let left = [...positions];
  for (const sale of order.sells ?? []) {
    const holding = holdingIn(left, sale.part, sale.fund);
    if (!holding.amount) continue;
    const pieces = piecesOf(holding, sale, order, today);
    const gain = cents((holding.gain * total([...pieces.values()])) / holding.amount);
    const less = (release: Release) => ({
      ...release,
      amount: cents(release.amount - (pieces.get(release) ?? 0)),
    });
    left = changed(left, sale, () => holding.releases.map(less), -gain);
    taken.releases.push(...[...pieces].map(([{ on }, amount]) => ({ on, amount })));
    taken.gain = cents(taken.gain + gain);
  }
  return [left, taken];
}

/** How much each maturity gives to a sale, the earliest first. */
function piecesOf({ releases }: Holding, sale: Sale, { type }: Order, today: Day): Map<Release, number> {
  const from = sale.from ?? (type === 'RACH_AE' || type === 'ECHLEG' ? 'available' : 'any');
  const dayOf = ({ on }: Release) => releaseDay(on, today);
  const open = releases
    .filter(release => from === 'any' || dayOf(release) <= today === (from === 'available'))
    .filter(release => sale.on?.includes(dayOf(release)) ?? true)
    .sort((one, other) => dayOf(one).localeCompare(dayOf(other)));
  let wanted = sale.amount;
  return new Map(
    open.map(release => {
      const piece = Math.min(release.amount, wanted);
      wanted = cents(wanted - piece);
      return [release, piece];
    }),
  );
}

const locksAlike = (from: SubPlan, to: SubPlan) => !from.plan.lockYears === !to.plan.lockYears;

function locked({ part, amount }: Line): Release[] {
  return [{ on: part.plan.lockYears ?? null, amount }];
}

function spread({ amount }: Line, releases: readonly Release[]): Release[] {
  const pieces = cut(
    amount,
    releases.map(release => release.amount),
  );
  return releases.map(({ on }, index) => ({ on, amount: pieces[index] ?? 0 }));
}

/** With its maturities spelt out, also when all of it waits for retirement. */
function holdingIn(positions: readonly Position[], part: SubPlan, fund: FundId): Holding {
  const held = positions.find(one => one.part.id === part.id)?.holdings.find(one => one.fund === fund);
  if (!held) return { fund, amount: 0, gain: 0, releases: [] };
  return { ...held, releases: maturitiesOf(held) };
}

/** The positions with one holding's maturities replaced; a sub-plan that the saver hasn't yet is opened. */
function changed(
  positions: Position[],
  { part, fund }: Line,
  releasesOf: (held: Holding) => Release[],
  gain: number,
): Position[] {
  const before = holdingIn(positions, part, fund);
  const releases = merged(releasesOf(before));
  const after = { fund, amount: sumOf(releases), gain: cents(before.gain + gain), releases };
  const all = positions.some(one => one.part.id === part.id)
    ? positions
    : [...positions, { part, age: 0, holdings: [] }];
  return all.map((position: Position) => {
    if (position.part.id !== part.id) return position;
    const known = position.holdings.some(one => one.fund === fund);
    const holdings = (known ? position.holdings : [...position.holdings, after])
      .map(one => (one.fund === fund ? after : one))
      .filter(one => one.amount > 0);
    return { ...position, age: position.age ?? 0, holdings, before: position.before ?? position.holdings };
  });
}

function merged(releases: readonly Release[]): Release[] {
  const byDay = new Map<Release['on'], number>();
  for (const { on, amount } of releases) byDay.set(on, cents((byDay.get(on) ?? 0) + amount));
  return [...byDay].map(([on, amount]) => ({ on, amount })).filter(({ amount }) => amount > 0);
}
