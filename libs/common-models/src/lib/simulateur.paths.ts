/** Addresses of the retirement assessment, which the back end relays to the partner. */
export const SIMULATEUR_PATHS = {
  evenement: '/api/simulateurRetraite/evenement',
  redirection: '/api/simulateurRetraite/redirection',
  upgrade: '/api/simulateurRetraite/upgrade',
  facturation: '/api/simulateurRetraite/facturation',
  paiementCb: '/api/simulateurRetraite/paiementCb',
} as const;
