import type { AbonnementDto } from './abonnement';

/** What the partner is asked for: a level, or the list of past simulations. */
export enum ServiceRequested {
  NIVEAU_1 = 'NIVEAU_1',
  NIVEAU_2 = 'NIVEAU_2',
  NIVEAU_3 = 'NIVEAU_3',
  SIMULATIONS = 'SIMULATIONS',
}

/** Recorded before each hand-over to the partner. */
export enum EventSimulation {
  CONSENT_NIVEAU_1 = 'EVT-BRI-CONSENT-NIVEAU-1',
  /** Level 3 too. */
  CONSENT_NIVEAU_2 = 'EVT-BRI-CONSENT-NIVEAU-2',
  SIMULATIONS = 'EVT-BRI-SIMULATIONS',
}

/** The saver's savings in euros, by the way that they can be paid out. */
export interface AvoirsSimulateur {
  /** As an annuity only. */
  renteSeul: number;
  /** As an annuity or as a lump sum. */
  renteCapital: number;
}

/** All that the partner learns about the saver. */
export interface SapiendoParams extends AvoirsSimulateur {
  niveau: number;
  eventId: string;
  gdpr: { consent_type: ServiceRequested; date: string; status: true }[];
  montantCotisation: number | null;
  flagSimulateurBri: boolean;
  flagAccesNiv2: boolean;
  flagAccesNiv3: boolean;
  abonnements: AbonnementDto[];
  serviceRequested: ServiceRequested;
  /** Held with the savings-aggregation partner; absent when 0. */
  externalCapital?: number;
}

/** The bill of a subscription. */
export interface Commission {
  idCommission: string;
  idTransaction: string;
}

/** The partner's page for this saver; it opens once. */
export interface PageSapiendo {
  url: string;
}
