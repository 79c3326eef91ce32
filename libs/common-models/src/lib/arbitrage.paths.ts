/**
 * Holds route templates whose `:name` segments must be replaced with real values before a request.
 * The four compartment routes extend one shared prefix, so renaming a parameter there changes what
 * callers of all four must supply; `as const` keeps each path as a literal type.
 */
const COMPARTIMENT =
  '/api/individu/per/:idContrat/:numAffilie/compartiment/:codeCompartiment/:codeInvestissement/:codeProfilInvestissement';

/** Addresses of the switch between funds. */
export const ARBITRAGE_PATHS = {
  dispositifsEligibles: '/api/arbitrages/dispositifsEligibles',
  avoirsEligibles: '/api/arbitrages/avoirsEligibles/:idDispositif',
  arbitrages: '/api/arbitrages',
  gestionsFinancieres: `${COMPARTIMENT}/gestionsFinancieres`,
  grillePilotee: `${COMPARTIMENT}/grillePilotee`,
  stocks: `${COMPARTIMENT}/stocks`,
  supportsEligibles: `${COMPARTIMENT}/supportsEligibles`,
  arbitragesPer: '/api/individu/per/:idContrat/:numAffilie/arbitrages',
  modelesCotisations: '/api/cotisationsObligatoires/modeles',
  modeleCotisations: '/api/cotisationsObligatoires/modeles/:idContrat',
} as const;
