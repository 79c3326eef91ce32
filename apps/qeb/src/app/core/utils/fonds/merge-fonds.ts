import type { PositionFonds } from '@zuv/models';
import { getArrondis } from '@zuv/utils';

/** A fund in a list, with its share of the list's total in percent. */
export type FondAvecPart = PositionFonds & { pourcentageSupport: number };

/** Share of an amount in percent; 0 of an empty total. */
export function pourcentageSupport(mtBrut: number, total: number): number {
  return total ? getArrondis((mtBrut / total) * 100, 2) : 0;
}

/** One record for a fund that is held in several places: what is held adds up, the rest is the first one's. */
export function mergeFonds(fond: PositionFonds, other: PositionFonds, total: number): FondAvecPart {
  const mtBrut = getArrondis((fond.mtBrut ?? 0) + (other.mtBrut ?? 0), 2);
  return {
    ...fond,
    mtBrut,
    nbParts: getArrondis((fond.nbParts ?? 0) + (other.nbParts ?? 0), 4),
    mtPMV: added(fond.mtPMV, other.mtPMV),
    montantGaranti: added(fond.montantGaranti, other.montantGaranti),
    positionSalarieFondsEchDto: [
      ...(fond.positionSalarieFondsEchDto ?? []),
      ...(other.positionSalarieFondsEchDto ?? []),
    ],
    pourcentageSupport: pourcentageSupport(mtBrut, total),
  };
}

/** Nothing known on both sides stays unknown. */
function added(a: number | null | undefined, b: number | null | undefined): number | null {
  return (a ?? b ?? null) === null ? null : getArrondis((a ?? 0) + (b ?? 0), 2);
}
