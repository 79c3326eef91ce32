/** One thing that the saver may allow. */
export interface Consentement {
  /** See `IndividuConsentementEnum` and `ConsentementBRI`. */
  codeProduit: string;
  /** The same as the code. */
  nomProduit: string;
  /** Absent or null until the saver has answered. */
  statut?: boolean | null;
  /** See `GammeConsentements`. */
  gamme?: string;
  famille?: string;
  dateConsentement?: string | null;
}

export enum GammeConsentements {
  INDIVIDU = 'Individu',
  /** Counts as given until the saver objects. */
  INTERET_LEGITIME = 'INTERET_LEGITIME',
  CONSENTEMENT = 'CONSENTEMENT',
  REGLEMENTAIRE = 'REGLEMENTAIRE',
}

/** Whatever isn't listed under one of these codes, the saver can neither give nor refuse. */
export enum IndividuConsentementEnum {
  // "CONSENTEMENT"
  /** The savings-aggregation partner may be used. Always listed: the home page waits for it. */
  CONSENTEMENT_AGREGATEUR_WESAVE = 'CONSENTEMENT-AGREGATEUR-WESAVE',
  CONSENTEMENT_OFFRES_PARTENAIRES = 'CONSENTEMENT-OFFRES-PARTENAIRES',

  // "INTERET_LEGITIME": what the saver may be sent
  CONSENTEMENT_LETTRE_EPARGNE = 'CONSENTEMENT-LETTRE-EPARGNE',
  CONSENTEMENT_VIE_DES_FONDS = 'CONSENTEMENT-VIE-DES-FONDS',
  CONSENTEMENT_PUSH_ENQUETES_SATISFACTION = 'CONSENTEMENT-PUSH-ENQUETES-SATISFACTION',

  // "Individu"
  CONSENTEMENT_PUSH_NOTIFICATIONS_K9RW = 'CONSENTEMENT-PUSH-NOTIFICATIONS-K9RW',
  CONSENTEMENT_PROFILAGE = 'CONSENTEMENT-PROFILAGE',
  /** Before the risk questionnaire. */
  CONSENTEMENT_QUESTIONNAIRE_RISQUE = 'CONSENTEMENT-QUESTIONNAIRE-RISQUE',
}

/** Also of "Individu": what the levels of the retirement assessment ask for. */
export enum ConsentementBRI {
  NIVEAU_1 = 'CONSENTEMENT-SIMULATEUR-NIVEAU-1',
  NIVEAU_2 = 'CONSENTEMENT-SIMULATEUR-NIVEAU-2',
}
