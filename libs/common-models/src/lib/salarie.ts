/** An employment of the saver. */
export interface Salarie {
  idEntreprise: string;
  libelleEntreprise: string;
  /** "PRESENT", "SORTI" or "RETRAITE". */
  statut: string;
  /** Refines the status; "COMMUN" is none. */
  sousStatut?: string | null;
  /** "Y" for the main employer. */
  flagSalariePrincipal: string;
  /** The day from which he may make voluntary payments there. */
  dtAccessVV?: string | null;
  flagExpatrie?: boolean;
}
