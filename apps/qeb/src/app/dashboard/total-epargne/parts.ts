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
  const held = cartes.filter(({ mtBrut }) => mtBrut > 0);
  const pieces = [
    ...held.map(carte => ({
      libelle: nameAmong(carte, held),
      montant: carte.mtBrut,
      theme: planLook(carte.codeRegroupement).theme,
    })),
    ...(ailleurs > 0 ? [{ montant: ailleurs, theme: '' }] : []),
  ];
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

/** Plans of two companies may have one name, as may two contracts of one company. */
function nameAmong(
  { libelleCarte, nomEntreprise, numero }: CarteDashboard,
  cartes: readonly CarteDashboard[],
) {
  const isShared = cartes.some(
    other => other.libelleCarte === libelleCarte && other.nomEntreprise !== nomEntreprise,
  );
  const details = [isShared && nomEntreprise, numero].filter(Boolean);
  return details.length ? `${libelleCarte} (${details.join(', ')})` : libelleCarte;
}
