import type { CarteDispositif } from '../../core/dispositifs/cartes';

/** A plan as the home page shows it: with its amount, or else with an invitation to fill it. */
export interface CarteDashboard extends CarteDispositif {
  displayMontant: boolean;
  displayCallToAction: boolean;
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
    );
}
