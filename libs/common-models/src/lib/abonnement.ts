/** What can be subscribed to in the retirement simulator. */
export enum Abonnement {
  NIVEAU_2 = 'ABONNEMENT-BRI-ANALYSE',
  NIVEAU_3 = 'ABONNEMENT-BRI-VERIFICATION',
}

/** The consents that the simulator's levels ask for. */
export enum ConsentementBRI {
  NIVEAU_1 = 'CONSENTEMENT-SIMULATEUR-NIVEAU-1',
  NIVEAU_2 = 'CONSENTEMENT-SIMULATEUR-NIVEAU-2',
}

export const STATUT_ABONNE = 'ABONNE';
export const STATUT_DESABONNE = 'DESABONNE';

export interface AbonnementDto {
  /** See `Abonnement`. */
  nomProduit: string;
  /** `STATUT_ABONNE`, `STATUT_DESABONNE` or another one. */
  libelleStatut: string;
  /** The saver has authorised it. */
  statut: boolean;
  /** A subscription that was ended runs until then. */
  dateFinPeriode: string | null;
  prestation: { montantAbonnement: number };
}
