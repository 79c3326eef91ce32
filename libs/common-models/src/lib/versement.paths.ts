/** Addresses of a voluntary payment. */
export const VERSEMENT_PATHS = {
  tarification: '/api/individu/versements/tarification',
  lcbft: '/api/individu/versements/lcbft',
  exceptionnel: '/api/individu/versements/exceptionnel',
  peruPercola: '/api/individu/versements/peruPercola',
  programmes: '/api/individu/versements/programmes',
  programme: '/api/individu/versements/programmes/:idOperation',

  abondementSimulation: '/api/individu/abondement/:idEnt/simulation',
  abondementRegles: '/api/individu/abondement/:idEnt/regles/:idDispositif',

  affiliations: '/api/individu/per/affiliations',
  perFrais: '/api/individu/per/:idContrat/:numAffilie/versement/frais',
  perInit: '/api/individu/per/:idContrat/:numAffilie/versement/init',
  perVersement: '/api/individu/per/:idContrat/:numAffilie/versement',
  perMandat: '/api/individu/per/:idContrat/:numAffilie/versement/mandat',
  perRib: '/api/individu/per/:idContrat/:numAffilie/versement/:referenceOperation/rib',

  prestaCb: '/api/individu/paiementCb',
  prestaCbJyx: '/api/individu/paiementCb/per',
  etatCb: '/api/individu/paiementCb/:reference',
} as const;
