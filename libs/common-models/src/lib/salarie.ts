/** An employment of the saver. */
export interface Salarie {
  idEntreprise: string;
  libelleEntreprise: string;
  /** "PRESENT", "SORTI" or "RETRAITE". */
  statut: string;
  /** "Y" for the main employer. */
  flagSalariePrincipal: string;
}
