import { splitAmount } from '@zuv/utils';
import type { Allocation } from './allocation';
import type { AllocationLine } from './allocation.model';
import { inKeyOrder } from './key-order';

type HeldLine = AllocationLine & { held: number };

/** `total` in proportion to what each line holds. The odd cent goes to the first one that holds something. */
export function asHeld<L extends HeldLine>(lines: readonly L[], total: number): Map<L, number> {
  const ordered = inKeyOrder(lines, ({ fond }) => fond?.idFonds);
  const amounts = splitAmount(
    total,
    ordered.map(({ held }) => held),
    { oddCent: 'first', floors: ordered.map(({ min }) => min) },
  );
  return new Map(ordered.map((line, place) => [line, amounts[place] ?? 0]));
}

export function spreadAsHeld<L extends HeldLine>(split: Allocation<L>): Promise<void> {
  const amounts = asHeld(split.lines(), split.total());
  return split.spread(line => amounts.get(line));
}
