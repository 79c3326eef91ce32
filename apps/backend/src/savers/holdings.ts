import type { BlocagesWexil } from '@zuv/models';
import type { FundId } from './funds';
import { free, type Plan, S101, savingsPlan, type SubPlan } from './plans';

/** Part of a holding that is released on 1 June of a year, counted from this one; today; or, with null, at retirement. */
export interface Release {
  on: number | 'today' | null;
  amount: number;
}

/** What is held of one fund; without releases all of it waits for retirement. */
export interface Holding {
  fund: FundId;
  amount: number;
  gain: number;
  releases: readonly Release[];
}

export interface Position {
  part: SubPlan;
  /** Age in months; null for a part without any history. */
  age: number | null;
  holdings: readonly Holding[];
  /** What it held before an operation was booked today: the past is drawn from that. */
  before?: readonly Holding[];
  /** The amount that the managed allocation can take care of. */
  allocated?: number;
  /** What keeps it from doing so. */
  blocked?: BlocagesWexil;
}

/** Units of a fund that somebody else has a claim on. */
export interface Blockage {
  /** The sub-plan's identifier. */
  part: string;
  fund: FundId;
  units: number;
  reason: 'Saisie' | 'Nantissement';
  /** Until it ends, when that is known. */
  days?: number;
  /** So new that only an order meets it. */
  unseen?: boolean;
}

export const held = (fund: FundId, amount: number, gain = 0, ...releases: Release[]): Holding => ({
  fund,
  amount,
  gain,
  releases,
});
export const june = (on: number, amount: number): Release => ({ on, amount });
export const today = (amount: number): Release => ({ on: 'today', amount });

/** When parts of a holding are released; all of it at retirement where nothing else is said. */
export const maturitiesOf = ({ amount, releases }: Holding): readonly Release[] =>
  releases.length ? releases : [{ on: null, amount }];

/** What a plan has kept for the retirement is free once that has come. A contract pays an annuity instead. */
export function afterRetirement(position: Position): Position {
  if (position.part.plan.contract) return position;
  const holdings = position.holdings.map(holding => ({
    ...holding,
    releases: maturitiesOf(holding).map(one => (one.on === null ? today(one.amount) : one)),
  }));
  return { ...position, holdings };
}

export const since = (months: Position['age'], part: SubPlan, ...holdings: Holding[]): Position => ({
  part,
  age: months,
  holdings,
});
export const sixYears = (part: SubPlan, ...holdings: Holding[]) => since(72, part, ...holdings);

/** A savings plan that one saver alone has. */
export function ownPlan(code: string, funds: readonly FundId[] = ['F04'], more: Partial<Plan> = {}): SubPlan {
  return free(`S-${code}`, savingsPlan(code, `Plan ${code}`, more), 'ES', funds);
}

/** What a saver holds when nothing else is said of him. */
export const EVERYDAY: readonly Position[] = [since(30, S101, held('F04', 2500, 57.4, june(3, 2500)))];
