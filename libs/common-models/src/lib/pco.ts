/** What the saver has confirmed, or still has to. */
export interface Pco {
  id: string;
  /** "INTEG" in force; of a questionnaire also "A_REVALIDER", to be answered again, and "ABANDONE", given up. */
  statut: 'INTEG' | 'A_INTEG' | 'A_REVALIDER' | 'ABANDONE';
}

/** Activity type of the mandate in force: there is one at most. */
export const PCO_MANDAT = 'MANDAT';

/** Activity type of the risk questionnaires, oldest first: the last one counts. */
export const PCO_PROFIL_RISQUE = 'PROFIL_RISQUE';
