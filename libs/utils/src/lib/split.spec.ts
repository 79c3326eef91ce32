/*
 * Tests how an amount is shared out by weights, partly with fixed examples and partly with random
 * ones. The random tests hold the rules that matter for money: lines add up to the total, and
 * limits are kept. Sums are compared through `sumAmounts`, whose rounding removes binary
 * remainders.
 */
import fc from 'fast-check';
import { sumAmounts } from './numbers';
import { fromPercents, type OddCent, splitAmount, toPercents } from './split';

/**
 * Drawn as whole cents and then divided, so that no amount has a fraction of a cent.
 */
const amount = (max = 1e9) => fc.integer({ min: 0, max }).map(cents => cents / 100);
/**
 * Mixes lines of at most 3 cents with large ones. Lists of zeros alone are left out, because
 * without any weight the lines are 0 and can't add up to a total.
 */
const amounts = fc
  .array(fc.oneof(amount(3), amount()), { minLength: 1, maxLength: 40 })
  .filter(list => list.some(Boolean));
const oddCent = fc.constantFrom<OddCent>('largest', 'smallest', 'first', 'last');

describe('splitAmount', () => {
  // A seventh of 100 rounds to 14.29 and three sevenths to 42.86, together 100.02. The chosen line
  // gives up the 2 cents; "first" passes over the line whose weight is 0.
  it.each<[OddCent, number[]]>([
    ['largest', [0, 14.29, 42.84, 14.29, 14.29, 14.29]],
    ['smallest', [0, 14.27, 42.86, 14.29, 14.29, 14.29]],
    ['first', [0, 14.27, 42.86, 14.29, 14.29, 14.29]],
    ['last', [0, 14.29, 42.86, 14.29, 14.29, 14.27]],
  ])('lets the %s line make up for the rounding', (oddCent, lines) => {
    expect(splitAmount(100, [0, 1, 3, 1, 1, 1], { oddCent })).toEqual(lines);
  });

  it('cuts a loss, units, and nothing without a weight', () => {
    expect(splitAmount(-1573.57, [50, 50])).toEqual([-786.78, -786.79]);
    expect(splitAmount(1, [1, 1, 1], { decimals: 4, oddCent: 'last' })).toEqual([0.3333, 0.3333, 0.3334]);
    expect(splitAmount(10, [0, null])).toEqual([0, 0]);
  });

  it('always adds up, in whole cents, with no negative line and none without a weight', () => {
    fc.assert(
      fc.property(fc.oneof(amount(50), amount()), amounts, oddCent, (total, weights, oddCent) => {
        const lines = splitAmount(total, weights, { oddCent });
        expect(sumAmounts(lines)).toBe(total);
        expect(lines.every(line => line >= 0 && line === Number(line.toFixed(2)))).toBe(true);
        expect(lines.filter((line, i) => line && !weights[i])).toEqual([]);
      }),
    );
  });

  // With 100 over 50, 30, 15 and 5, the last two would stay under 30, so the first two share
  // everything at 50 to 30. A total of 20 can't reach the floor at all and goes whole to the
  // largest line.
  it.each([
    [100, [50, 30, 15, 5], [62.5, 37.5, 0, 0]],
    [100, [1, 1, 1, 1, 1], [33.34, 33.33, 33.33, 0, 0]],
    [20, [1, 3, 2], [0, 20, 0]],
  ])('cuts %d € over %j without a line under 30 €, but for the largest', (total, weights, lines) => {
    const floors = weights.map(() => 30);
    expect(splitAmount(total, weights, { floors })).toEqual(lines);
  });

  it('never takes more than a line holds', () => {
    fc.assert(
      fc.property(amounts, amount(50), oddCent, (held, kept, oddCent) => {
        // Taking `kept` off the sum, but not below 0, keeps the total within what the lines hold
        // together; otherwise no split could respect the ceilings.
        const total = Math.max(sumAmounts([...held, -kept]), 0);
        const lines = splitAmount(total, held, { oddCent, ceilings: held });
        expect(sumAmounts(lines)).toBe(total);
        expect(lines.filter((line, i) => line > held[i]!)).toEqual([]);
      }),
    );
  });
});

describe('euros and percent', () => {
  it('stay whole from one to the other and back', () => {
    fc.assert(
      fc.property(amounts, oddCent, (lines, oddCent) => {
        const total = sumAmounts(lines);
        const percents = toPercents(lines, total, oddCent);
        expect(sumAmounts(percents)).toBe(100);
        expect(sumAmounts(fromPercents(percents, total, oddCent))).toBe(total);
      }),
    );
  });

  // Only 150 of 300 is placed, so the percents add up to 50 and aren't stretched to 100.
  it('leave open what is not placed', () => {
    expect(toPercents([100, null, 50], 300)).toEqual([33.33, 0, 16.67]);
    expect(fromPercents([60], 250)).toEqual([150]);
  });
});
