/** Addresses of the retirement contracts that mix a managed and a free part. Their list is one of `VERSEMENT_PATHS`. */
export const PANACHAGE_PATHS = {
  options: '/api/individu/affiliations/:idAffiliation/compartiments/:codeCompartiment/options',
  repartition: '/api/individu/affiliations/:idAffiliation/compartiments/:codeCompartiment/repartition',
  versement: '/api/individu/affiliations/:idAffiliation/compartiments/:codeCompartiment/versement',
  mandat: '/api/individu/affiliations/:idAffiliation/mandat',
  rib: '/api/individu/affiliations/:idAffiliation/mandat/rib',
} as const;
