/** What can be subscribed to in the retirement simulator. */
export enum Abonnement {
  NIVEAU_2 = 'ABONNEMENT-BRI-ANALYSE',
  NIVEAU_3 = 'ABONNEMENT-BRI-VERIFICATION',
}

export const STATUT_ABONNE = 'ABONNE';
export const STATUT_DESABONNE = 'DESABONNE';
export const STATUT_REJETE = 'REJETE';

export interface AbonnementDto {
  /** See `Abonnement`. */
  nomProduit: string;
  /** `STATUT_ABONNE`, `STATUT_DESABONNE`, `STATUT_REJETE` or another one. */
  libelleStatut: string | null;
  /** The saver may use it. Null for who never subscribed, false once it has ended or while it is unpaid. */
  statut: boolean | null;
  /** A subscription that was ended runs until then. */
  dateFinPeriode: string | null;
  prestation: { montantAbonnement: number };
}
