/** Lists of the back office. What `nom`, `low` and `high` mean depends on the list. */
export enum TypeListe {
  /**
   * Profiles of the managed allocation: `nom` is one of `PROFILS_RISQUE`, `low` its name, `high` "WEXIL"; `orderBy` has
   * the safest first. Without them no questionnaire holds.
   */
  PROFIL_RISQUE = 'PLTX5_PROFIL_RISQUE',
  /**
   * Its projects: `nom` is a family of plans and the project, "ES_RES_PRC", "ES_MAR_PAC", "ES_RES_ARG", "ES_RET",
   * "ER_RET" or "ER_RES_PRC"; `low` and `high` are the shortest and the longest horizon, in years.
   */
  PROJET_WEXIL = 'PLTX15_PROJET_WEXIL',
  /** Operations that the history is filtered by: `low` is the type, `nom` the end of its text's key. */
  LIBELLE_OPERATION = 'PLTX16_LIBOP_WEB',
}

/** An entry of such a list. */
export interface ValeurListe {
  nom: string;
  valeur: string;
  low: string;
  high: string;
  orderBy: number;
}
