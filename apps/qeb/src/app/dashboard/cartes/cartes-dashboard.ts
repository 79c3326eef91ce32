import type { CarteDispositif } from '../../core/dispositifs/cartes';
import { numeroAmong } from '../../core/dispositifs/numero';

/** A plan as the home page shows it: with its amount, or else with an invitation to fill it. */
export interface CarteDashboard extends CarteDispositif {
  displayMontant: boolean;
  displayCallToAction: boolean;
  /** Tells it from another contract of the same name. */
  numero: string | null;
}

/** Decides which plans have a card, and whether it shows an amount or an invitation. */
export function mapToCartesDashboard(
  cartes: readonly CarteDispositif[],
  isSalarieRentier: boolean,
): CarteDashboard[] {
  return cartes
    .map(carte => {
      const { mtBrut, flagPercolaAssu, flagPercolaZUV } = carte;
      const displayMontant = mtBrut > 0 || isSalarieRentier || (mtBrut === 0 && flagPercolaAssu);
      return { ...carte, displayMontant, displayCallToAction: !displayMontant && !flagPercolaZUV };
    })
    .filter(
      ({ displayMontant, displayCallToAction, typeDispositif }) =>
        (displayMontant || displayCallToAction) && typeDispositif !== 'ART39',
    )
    .map((carte, _place, shown) => ({ ...carte, numero: numeroAmong(carte, shown) }));
}
