import type { PositionFonds } from '@zuv/models';

/** Compares numbers; a missing one comes last in both directions. */
export function compareNumbers(
  a: number | null | undefined,
  b: number | null | undefined,
  direction: 'asc' | 'desc',
): number {
  const missing = Number(a == null) - Number(b == null);
  if (missing || a == null || b == null) return missing;
  return direction === 'asc' ? a - b : b - a;
}

/** Risk class of a fund, 1 to 7; null when it is missing or not communicated. */
export function risqueFond({ SRRI }: Partial<Pick<PositionFonds, 'SRRI'>>): number | null {
  // "0 - Non Communiqué" is no number.
  return Number(SRRI) || null;
}

/** Largest amount first; of equal ones, the lowest risk. */
export function sortMtBrutThenRisque(
  a: Partial<Pick<PositionFonds, 'mtBrut' | 'SRRI'>>,
  b: Partial<Pick<PositionFonds, 'mtBrut' | 'SRRI'>>,
): number {
  return compareNumbers(a.mtBrut, b.mtBrut, 'desc') || compareNumbers(risqueFond(a), risqueFond(b), 'asc');
}

interface Share {
  pourcentageSupport?: number | null;
  libelleFonds: string;
}

/** Largest share first, then by name. */
export function sortPctSupport(a: Share, b: Share): number {
  return (
    compareNumbers(a.pourcentageSupport, b.pourcentageSupport, 'desc') ||
    a.libelleFonds.localeCompare(b.libelleFonds, 'fr')
  );
}
