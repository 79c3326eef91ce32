import { planLook } from '../../shared/plan-look';
import type { CarteDashboard } from '../dashboard.provider';

/** One piece of the saver's money. */
export interface Part {
  /** Absent for the linked account, which has a text of its own. */
  libelle?: string;
  montant: number;
  /** Percent of the total, rounded. */
  pourcent: number;
  theme: string;
  /** Strength of the colour, in percent: plans of one family stay apart. */
  teinte: number;
}

const TEINTES = [100, 66, 45, 30];

/** Cuts the total like the money; what is empty has no part. */
export function partsOf(cartes: readonly CarteDashboard[], ailleurs: number): Part[] {
  const pieces = [
    ...cartes.map(({ libelleCarte: libelle, mtBrut: montant, codeRegroupement }) => ({
      libelle,
      montant,
      theme: planLook(codeRegroupement).theme,
    })),
    { montant: ailleurs, theme: '' },
  ].filter(({ montant }) => montant > 0);
  const total = pieces.reduce((sum, { montant }) => sum + montant, 0);
  return pieces.map((piece, place) => {
    const before = pieces.slice(0, place).filter(({ theme }) => theme === piece.theme).length;
    return {
      ...piece,
      pourcent: Math.round((100 * piece.montant) / total),
      teinte: TEINTES[before] ?? TEINTES.at(-1)!,
    };
  });
}
