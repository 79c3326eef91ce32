import { getArrondis, sumAmounts } from '@zuv/utils';
import type { LigneCible } from '../../core/arbitrage/arbitrage.model';
import { inKeyOrder } from '../../shared/allocation/key-order';

/** What the amount of one target plan stands for. */
export interface Enveloppe {
  montant: number;
  /** Units of the source, and their decimals. */
  nbParts: number;
  precision: number;
}

/** Typed in euros, a share must take something of a unit; in percent, a hundredth of one and a cent. */
export function isTropPetite({ mtEuro, mtPourcent }: LigneCible, isEuro: boolean, plan: Enveloppe): boolean {
  if (isEuro) return !getArrondis((mtEuro * plan.nbParts) / plan.montant, plan.precision);
  const nbParts = getArrondis((mtPourcent * plan.nbParts) / 100, 2);
  return nbParts < 10 ** -plan.precision || getArrondis((mtPourcent * plan.montant) / 100, 8) < 0.01;
}

/** Gives the percentages that are too small to the first of the largest. Nothing is left when all are. */
export function regrouperPetitesParts(lignes: readonly LigneCible[], plan: Enveloppe): LigneCible[] {
  const small = lignes.filter(ligne => isTropPetite(ligne, false, plan));
  const kept = lignes.filter(ligne => !small.includes(ligne));
  const most = Math.max(...kept.map(({ mtPourcent }) => mtPourcent));
  const largest = inKeyOrder(kept, ({ idFonds }) => idFonds).find(({ mtPourcent }) => mtPourcent === most);
  const sum = (field: 'mtEuro' | 'mtPourcent') =>
    sumAmounts([largest?.[field], ...small.map(ligne => ligne[field])]);
  return kept.map(ligne =>
    ligne === largest ? { ...ligne, mtEuro: sum('mtEuro'), mtPourcent: sum('mtPourcent') } : ligne,
  );
}
