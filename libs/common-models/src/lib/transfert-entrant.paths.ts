/** Addresses of the incoming transfer. */
export const TRANSFERT_ENTRANT_PATHS = {
  demandes: '/api/transfertsEntrants',
  demandeContrat: '/api/transfertsEntrants/:idInd/contrats/:idContrat/:numAffilie',
} as const;
