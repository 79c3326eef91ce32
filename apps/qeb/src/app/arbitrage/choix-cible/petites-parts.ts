import { getArrondis, sumAmounts } from '@zuv/utils';
import type { LigneCible } from '../../core/arbitrage/arbitrage.model';

/** What the amount of one target plan stands for. */
export interface Enveloppe {
  montant: number;
  /** Units of the source, and their decimals. */
  nbParts: number;
  precision: number;
}

type Part = Pick<LigneCible, 'mtEuro' | 'mtPourcent'>;

/** Typed in euros, a share must take something of a unit; in percent, a hundredth of one and a cent. */
export function isTropPetite({ mtEuro, mtPourcent }: Part, isEuro: boolean, plan: Enveloppe): boolean {
  if (isEuro) return !getArrondis((mtEuro * plan.nbParts) / plan.montant, plan.precision);
  const nbParts = getArrondis((mtPourcent * plan.nbParts) / 100, 2);
  return nbParts < 10 ** -plan.precision || getArrondis((mtPourcent * plan.montant) / 100, 8) < 0.01;
}

/** Gives the percentages that are too small to the first of the largest. Nothing is left when all are. */
export function regrouperPetitesParts<T extends Part>(lignes: readonly T[], plan: Enveloppe): T[] {
  const small = lignes.filter(ligne => isTropPetite(ligne, false, plan));
  const kept = lignes.filter(ligne => !small.includes(ligne));
  const most = Math.max(...kept.map(({ mtPourcent }) => mtPourcent));
  const largest = kept.find(({ mtPourcent }) => mtPourcent === most);
  const sum = (field: keyof Part) => sumAmounts([largest?.[field], ...small.map(ligne => ligne[field])]);
  return kept.map(ligne =>
    ligne === largest ? { ...ligne, mtEuro: sum('mtEuro'), mtPourcent: sum('mtPourcent') } : ligne,
  );
}
