/** Addresses of the managed allocation. The list of subscriptions is `PATHS.wexilAbonnements`. */
export const WEXIL_PATHS = {
  abonnement: '/api/wexil/abonnements/:idDispositif',
  tarif: '/api/wexil/tarif/:idDispositif',
  fraisEcretement: '/api/wexil/fraisEcretement',
  performances: '/api/wexil/performances/:idDispositif',
  repartitionCible: '/api/wexil/repartitionCible/:idDispositif',
  projection: '/api/wexil/projection',
  validation: '/api/wexil/validation',
} as const;

/** Addresses of the risk questionnaire. */
export const QUESTIONNAIRE_PATHS = {
  formulaire: '/api/questionaireMIF/:code/:lang',
  questionsComplementaires: '/api/questionaireMIF/affichageQuestionComplementaire',
  coherence: '/api/questionaireMIF/coherence',
  niveauRisque: '/api/questionaireMIF/calculNiveauRisque',
  profilRisque: '/api/individu/profilRisque',
} as const;
