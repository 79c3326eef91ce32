import type { PositionFonds } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { type FondAvecPart, mergeFonds, pourcentageSupport } from './merge-fonds';
import { compareNumbers } from './sort-fonds';

export interface FondsSplit {
  /** Held, largest amount first; each fund once. */
  fondsActifs: FondAvecPart[];
  /** Not held, but open to payments. */
  fondsAutorisees: PositionFonds[];
}

export function splitFonds(positions: readonly PositionFonds[]): FondsSplit {
  const byAmount = (a: PositionFonds, b: PositionFonds) =>
    compareNumbers(a.mtBrut ?? 0, b.mtBrut ?? 0, 'desc');
  const total = sumAmounts(positions.map(({ mtBrut }) => mtBrut));
  const held = new Map<string, FondAvecPart>();
  const open = new Map<string, PositionFonds>();
  for (const fond of [...positions].sort(byAmount)) {
    const { idFonds, mtBrut } = fond;
    const same = held.get(idFonds);
    if (mtBrut) {
      // Not a spread, which the builder turns into a slow loop over every field of every fund.
      const share = Object.assign({}, fond, { pourcentageSupport: pourcentageSupport(mtBrut, total) });
      held.set(idFonds, same ? mergeFonds(same, fond, total) : share);
    } else if (!same && !open.has(idFonds) && isOpen(fond)) {
      open.set(idFonds, fond);
    }
  }
  return { fondsActifs: [...held.values()].sort(byAmount), fondsAutorisees: [...open.values()] };
}

const isOpen = ({ vvautoriseC, statutFonds, fondsVerrouille }: PositionFonds) =>
  vvautoriseC && statutFonds === 'Actif' && !fondsVerrouille;
