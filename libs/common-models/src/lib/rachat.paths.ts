/** Addresses of the withdrawal. */
export const RACHAT_PATHS = {
  positionsEligibles: '/api/rachats/positionsEligibles',
  simulation: '/api/rachats/simulation',
  rachats: '/api/rachats',
  programmes: '/api/rachats/programmes',
  programme: '/api/rachats/programmes/:id',
  positionsProgrammables: '/api/rachats/positionsProgrammables',
  rachatContrat: '/api/rachats/contrats/:idContrat/:numAffilie',
  dettes: '/api/dettes',
} as const;
