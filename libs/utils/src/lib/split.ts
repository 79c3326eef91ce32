import { getArrondis, getArrondisInf } from './numbers';

/** Which line, among those that have a weight, makes up for the rounding of all. */
export type OddCent = 'largest' | 'smallest' | 'first' | 'last';

export interface SplitOptions {
  /** The largest line by default; of equal ones, the first. */
  oddCent?: OddCent;
  /** 2 by default; more for the units of a fund. */
  decimals?: number;
  /** The most that each line can take, such as what is held of it. What they can't hold together is left out. */
  ceilings?: readonly number[];
  /**
   * The least that each line takes if it takes anything. The smallest line below its own gets nothing, and the others
   * share anew, until none is below; the largest always stays.
   */
  floors?: readonly (number | null | undefined)[];
}

/**
 * Cuts `total` in proportion to `weights`. The lines add up to it exactly and none has the other sign: what the line
 * of the odd cent can't take or give passes to the next in its order. A line without a weight gets nothing.
 */
export function splitAmount(
  total: number,
  weights: readonly (number | null | undefined)[],
  options: SplitOptions = {},
): number[] {
  const { oddCent = 'largest', decimals = 2, ceilings, floors } = options;
  const unit = 10 ** decimals;
  const cents = Math.round(getArrondis(Math.abs(total), decimals) * unit);
  const lines = weights.map((weight, i) => ({
    weight: Math.max(weight ?? 0, 0),
    ceiling: ceilings ? Math.round(getArrondisInf(ceilings[i] ?? 0, decimals) * unit) : Infinity,
    floor: Math.round((floors?.[i] ?? 0) * unit),
    cents: 0,
  }));
  const weighed = lines.filter(({ weight }) => weight > 0);
  const whole = weighed.reduce((sum, { weight }) => sum + weight, 0);

  let gap = cents;
  for (const line of weighed) {
    line.cents = Math.min(getArrondis(cents * (line.weight / whole), 0), line.ceiling);
    gap -= line.cents;
  }
  for (const line of inTurn(weighed, oddCent)) {
    const taken = Math.min(Math.max(gap, -line.cents), line.ceiling - line.cents);
    line.cents += taken;
    gap -= taken;
  }

  const [, ...others] = [...weighed].sort((a, b) => b.cents - a.cents);
  const tooSmall = others.reverse().find(({ cents, floor }) => cents && cents < floor);
  if (tooSmall) {
    const left = weights.map((weight, i) => (lines[i] === tooSmall ? 0 : weight));
    return splitAmount(total, left, options);
  }
  return lines.map(line => (Math.sign(total) * line.cents) / unit || 0);
}

function inTurn<T extends { weight: number }>(lines: readonly T[], oddCent: OddCent): readonly T[] {
  if (oddCent === 'first') return lines;
  if (oddCent === 'last') return [...lines].reverse();
  return [...lines].sort((a, b) => (oddCent === 'largest' ? b.weight - a.weight : a.weight - b.weight));
}

/** Amounts in percent of `total`. They make 100 exactly when the amounts make the total. */
export function toPercents(
  amounts: readonly (number | null | undefined)[],
  total: number,
  oddCent?: OddCent,
): number[] {
  return rescale(amounts, total, 100, oddCent);
}

/** Percentages of `total` as amounts. They make the total exactly when the percentages make 100. */
export function fromPercents(
  percents: readonly (number | null | undefined)[],
  total: number,
  oddCent?: OddCent,
): number[] {
  return rescale(percents, 100, total, oddCent);
}

function rescale(
  values: readonly (number | null | undefined)[],
  from: number,
  to: number,
  oddCent?: OddCent,
): number[] {
  const sum = values.reduce<number>((all, value) => all + (value ?? 0), 0);
  return splitAmount(from ? (getArrondis(sum, 8) * to) / from : 0, values, { oddCent });
}
