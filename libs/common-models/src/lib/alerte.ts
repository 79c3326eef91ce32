/** A notice of the back end; its text comes from a template filled with `data`. */
export interface Alerte {
  id?: string | null;
  /** `CodeAlerte`, or any other. */
  code: string;
  codeMaquetteAlerte: string;
  /** Empty for one that is asked for by its code, or that the saver acknowledges. */
  categorie: `${Categorie}` | '';
  contexte: string | null;
  type: string | null;
  title: string;
  body: string;
  /** A JSON text. */
  data: string | null;
  actionUrl: string | null;
  idEvenement: string | null;
}

/** Where an alert stands on the screens. */
export enum Categorie {
  // Home page
  /** A bonus that waits for the saver's choice: `data` names its form, {"opeIndId"}. */
  ACCUEIL_PRIME = 'ACCUEIL_PRIME',
  ACCUEIL_ALERTE = 'ACCUEIL_ALERTE',
  ACCUEIL_POPIN = 'ACCUEIL_POPIN',
  ACCUEIL_SLIDER_TOP = 'ACCUEIL_SLIDER_TOP',
  ACCUEIL_SLIDER_BOTTOM = 'ACCUEIL_SLIDER_BOTTOM',

  // Payment: first page, confirmation. What ends in "_FONDS_POPIN" shows before the fund is chosen that `data` names,
  // {"idFonds"}.
  VERSEMENT_ACCUEIL_SLIDER_TOP = 'VERSEMENT_ACCUEIL_SLIDER_TOP',
  VERSEMENT_ACCUEIL_POPIN = 'VERSEMENT_ACCUEIL_POPIN',
  VERSEMENT_ACCUEIL_ALERTE = 'VERSEMENT_ACCUEIL_ALERTE',
  VERSEMENT_FONDS_POPIN = 'VERSEMENT_FONDS_POPIN',
  VV_SYNTHESE_SLIDER_BOTTOM = 'VV_SYNTHESE_SLIDER_BOTTOM',

  // Switch: first page, recap
  ARBITRAGE_ACCUEIL_ALERTE = 'ARBITRAGE_ACCUEIL_ALERTE',
  ARBITRAGE_ACCUEIL_SLIDER_TOP = 'ARBITRAGE_ACCUEIL_SLIDER_TOP',
  ARBITRAGE_ACCUEIL_POPIN = 'ARBITRAGE_ACCUEIL_POPIN',
  ARBITRAGE_FONDS_POPIN = 'ARBITRAGE_FONDS_POPIN',
  ARBITRAGE_RECAP_SLIDER_BOTTOM = 'ARBITRAGE_RECAP_SLIDER_BOTTOM',

  // Withdrawal: first page, recap
  RACHAT_ACCUEIL_SLIDER_TOP = 'RACHAT_ACCUEIL_SLIDER_TOP',
  RACHAT_ACCUEIL_POPIN = 'RACHAT_ACCUEIL_POPIN',
  RACHAT_ACCUEIL_ALERTE = 'RACHAT_ACCUEIL_ALERTE',
  RACHAT_ACCUEIL_SLIDER_BOTTOM = 'RACHAT_ACCUEIL_SLIDER_BOTTOM',
  RACHAT_FONDS_POPIN = 'RACHAT_FONDS_POPIN',
  RACHAT_RECAP_SLIDER_BOTTOM = 'RACHAT_RECAP_SLIDER_BOTTOM',

  // Bonus: cards, banners
  PRIME_TOP = 'PRIME_TOP',
  PRIME_POPIN = 'PRIME_POPIN',
  PRIME_FONDS_POPIN = 'PRIME_FONDS_POPIN',

  // Managed allocation: first page, its middle, recap
  ROBOT_ACCUEIL_ALERTE = 'ROBOT_ACCUEIL_ALERTE',
  ROBOT_ACCUEIL_SLIDER_TOP = 'ROBOT_ACCUEIL_SLIDER_TOP',
  ROBOT_ACCUEIL_POPIN = 'ROBOT_ACCUEIL_POPIN',
  WEXIL_CENTRE = 'WEXIL_CENTRE',
  ROBOT_RECAP_SLIDER_BOTTOM = 'ROBOT_RECAP_SLIDER_BOTTOM',

  // Help
  CONTACT_ACCUEIL_BOTTOM = 'CONTACT_ACCUEIL_BOTTOM',
  CONTACT_ACCUEIL_MIDDLE = 'CONTACT_ACCUEIL_MIDDLE',

  // History
  Journal = 'Journal',
  Slider = 'Slider',
}

/** Alerts that screens know by their code. */
export enum CodeAlerte {
  /** Asked for after a payment, and after the choice for a bonus. */
  CommOFAC = 'CommOFAC',
  /** Unread secure messages. */
  SMB_NON_LU = 'SMB_NON_LU',
  /** In the category "Journal": the event named by `idEvenement` waits for the saver's choice. */
  CAMPAGNE_A_FAIRE = 'CAMPAGNEZORBAN-CHOIX-AFAIRE',
  // In the category "WEXIL_CENTRE": a managed sub-plan has drifted from its target. `data` has its code, as "PEG-LIB" in
  // {"codeDispositif"}.
  DERIVE_SRRI = 'WEXIL-DERIVE-SRRI',
  DERIVE_MACRO_CATEGORIE = 'WEXIL-DERIVE-MACRO-CATEGORIE',
}
