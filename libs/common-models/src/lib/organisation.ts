/** A switch or a limit of the account keeper. */
export interface OrganisationParametre {
  /** See `OrganisationEnum`. */
  nom: string;
  /** Of a switch "Y" or "N", of a limit a number. */
  valeur: string;
}

/** Parameters of the account keeper, under the names that the back end knows. */
export enum OrganisationEnum {
  // Switches. Those of contracts count only for a saver with `estIndividuPER`.

  /** The profile asks how he wants to be written to. */
  ACTIVATION_COMMUNICATION_PAR_CONSENTEMENT = 'ACTIVATION_COMMUNICATION_PAR_CONSENTEMENT',
  /** The profile has the papers of his contracts. */
  ACTIVATION_DOC_CONTRAT_PER = 'ACTIVATION_DOC_CONTRAT_PER',
  /** The history can be downloaded. */
  ACTIVATION_EXPORT_OPE_PORTAIL_SAL = 'ACTIVATION_EXPORT_OPE_PORTAIL_SAL',
  /** A new name wants two proofs. */
  ACTIVATION_MAJ_NOM_PRENOM_2_PIECES_JUSTIF = 'ACTIVATION_MAJ_NOM_PRENOM_2_PIECES_JUSTIF',
  /** He may declare his retirement, together with `ACTIVATION_STATUT_PROFESSIONNEL`. */
  ACTIVATION_MISE_EN_DISPO_PERCO = 'ACTIVATION_MISE_EN_DISPO_PERCO',
  /** US persons owe a declaration. */
  ACTIVATION_OFAC = 'ACTIVATION_OFAC',
  /** One tax page for savings plans and contracts. */
  ACTIVATION_PAGE_FISCALE_COMMUNE = 'ACTIVATION_PAGE_FISCALE_COMMUNE',
  /** A withdrawal can be paid to a notary. */
  ACTIVATION_PAIEMENT_NOTAIRE = 'ACTIVATION_PAIEMENT_NOTAIRE',
  /** Contracts that mix managed and free parts have pages of their own: to switch, to look at, to pay in. */
  ACTIVATION_PANACHAGE_ARBITRAGE = 'ACTIVATION_PANACHAGE_ARBITRAGE',
  ACTIVATION_PANACHAGE_CONSULTATION = 'ACTIVATION_PANACHAGE_CONSULTATION',
  ACTIVATION_PANACHAGE_VERSEMENT = 'ACTIVATION_PANACHAGE_VERSEMENT',
  /** Devices are recognised. */
  ACTIVATION_RECONNAISSANCE_TERMINAUX_K9RW = 'ACTIVATION_RECONNAISSANCE_TERMINAUX_K9RW',
  /** He may ask for the annuity of a contract. */
  ACTIVATION_RENTE_PER = 'ACTIVATION_RENTE_PER',
  /** The profile shows his employers. */
  ACTIVATION_STATUT_PROFESSIONNEL = 'ACTIVATION_STATUT_PROFESSIONNEL',
  /** He may bring savings in from elsewhere. */
  ACTIVATION_TRANSFERT_PER = 'ACTIVATION_TRANSFERT_PER',
  /** Contracts take payments online. */
  ACTIVATION_VERSEMENT_PER = 'ACTIVATION_VERSEMENT_PER',
  /** A card can pay on the telephone too. */
  ACTIVATION_VV_CB_APPLI = 'ACTIVATION_VV_CB_APPLI',
  /** Contracts also take payments that aren't deducted. */
  ACTIVTATION_VV_NON_DESFISC_PER = 'ACTIVTATION_VV_NON_DESFISC_PER',
  /** With "ATOS", the card's form stands inside our own page. */
  VV_CB_WUZ_VANTREL_V_3_0 = 'VV_CB_WUZ_VANTREL_V_3_0',
  /** The managed allocation doesn't show its past performance. */
  WEXIL_MASQUAGE_PERF_PASSEES = 'WEXIL_MASQUAGE_PERF_PASSEES',
  /** Switches inside a contract, where a company has `flagArbitrageEpargneRetraiteWeb` too. The one name with hyphens. */
  ACTIVATION_ARBITRAGE_PER = 'ACTIVATION-ARBITRAGE-PER',

  // Limits, in euros unless said otherwise

  /** Of a scheduled withdrawal: how many months it lasts, and what it pays each time. */
  DUREE_MAX_RACHAT_PROG = 'DUREE_MAX_RACHAT_PROG',
  DUREE_MIN_RACHAT_PROG = 'DUREE_MIN_RACHAT_PROG',
  MONTANT_MIN_RACHAT_PROG = 'MONTANT_MIN_RACHAT_PROG',
  /** These two and `SEUIL_RETENTION_VV` are asked for, and no page reads them yet. */
  NOMBRE_VV_CONCOMITANTS_AUTORISES = 'NOMBRE_VV_CONCOMITANTS_AUTORISES',
  PERIODE_RETENTION_VV = 'PERIODE_RETENTION_VV',
  /** The most that can be typed for one payment. */
  PLAFOND_VVIND_WEBSAL_AUTORISE_SAISIE = 'PLAFOND_VVIND_WEBSAL_AUTORISE_SAISIE',
  /** Above these a debit asks for a consent: that the money is his, and that the amount is no mistake. */
  PLAFOND_VVIND_WEBSAL_BLANCHIMENT = 'PLAFOND_VVIND_WEBSAL_BLANCHIMENT',
  PLAFOND_VVIND_WEBSAL_ERREUR_SAISIE = 'PLAFOND_VVIND_WEBSAL_ERREUR_SAISIE',
  /** From this on, what a US person is owed waits for his declaration. */
  SEUIL_MISE_EN_CREANCE_OFAC = 'SEUIL_MISE_EN_CREANCE_OFAC',
  /** From this on, a withdrawal is checked before it is paid. */
  SEUIL_RETENTION_RACHAT_COMMUNICATION = 'SEUIL_RETENTION_RACHAT_COMMUNICATION',
  SEUIL_RETENTION_VV = 'SEUIL_RETENTION_VV',
  /** From these on, a payment wants proofs of where its money comes from. */
  SEUIL_VV_ORIGINE_FONDS = 'SEUIL_VV_ORIGINE_FONDS',
  SEUIL_VV_ORIGINE_FONDS_2 = 'SEUIL_VV_ORIGINE_FONDS_2',

  // Other values

  /** The day on which the retirement contracts were taken over. */
  DATE_MIGRATION = 'DATE_MIGRATION',
  /** Who handles card payments: "PAYBOX" or "ATOS". */
  PRESTA_CB = 'PRESTA_CB',
}
