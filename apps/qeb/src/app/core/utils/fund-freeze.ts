import type { PositionFonds } from '@zuv/models';
import { frenchDay } from '@zuv/utils';

/** A corporate action freezes the fund today; its last day is still part of it. */
export function isFondRecyclage(
  fond: Pick<PositionFonds, 'modeTraitementII' | 'dateDebutTrtII' | 'dateFinTrtII'>,
): boolean {
  const { modeTraitementII, dateDebutTrtII: start, dateFinTrtII: end } = fond;
  if (modeTraitementII !== 'GEL_OST' || !start || !end) return false;
  const today = frenchDay();
  return frenchDay(start) <= today && today <= frenchDay(end);
}
