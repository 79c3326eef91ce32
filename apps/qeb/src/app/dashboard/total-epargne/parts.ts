import { planLook } from '../../shared/dispositifs/plan-look';
import type { CarteDashboard } from '../cartes/cartes-dashboard';

/** One piece of the saver's money. */
export interface Part {
  /** Absent for the linked account, which has a text of its own. */
  libelle?: string;
  montant: number;
  /** Percent of the total, rounded. */
  pourcent: number;
  theme: string;
  /** Strength of the colour, in percent: plans of one family stay apart, the largest has the full colour. */
  teinte: number;
}

/** Splits the total by plan; empty plans get no share. */
export function partsOfTotal(cartes: readonly CarteDashboard[], ailleurs: number): Part[] {
  const pieces = [
    ...cartes.map(({ libelleCarte, numero, mtBrut: montant, codeRegroupement }) => ({
      libelle: numero ? `${libelleCarte} (${numero})` : libelleCarte,
      montant,
      theme: planLook(codeRegroupement).theme,
    })),
    { montant: ailleurs, theme: '' },
  ].filter(({ montant }) => montant > 0);
  const total = pieces.reduce((sum, { montant }) => sum + montant, 0);
  return pieces.map((piece, place) => {
    const larger = pieces.filter(
      ({ theme, montant }, other) =>
        theme === piece.theme && (montant > piece.montant || (montant === piece.montant && other < place)),
    ).length;
    return {
      ...piece,
      pourcent: Math.round((100 * piece.montant) / total),
      teinte: Math.round(100 * 0.72 ** larger),
    };
  });
}
