export interface GlossimLanguage {
  /** Locale identifier, the value of `activeLng`. */
  id: string;
  /** Two-letter code, as the back end and the partners want it. */
  code: string;
  /** In the language itself: it is never translated. */
  name: string;
  thousandsSep: string;
  decimalPoint: string;
}

export interface GlossimModel {
  /** Frames around the texts, for those who look after them. */
  display: boolean;
  activeLng: string;
  fallbackLng: string;
  available: GlossimLanguage[];
  calendar: string;
}

export const GLOSSIM_INITIAL_STATE: GlossimModel = {
  display: false,
  activeLng: 'fr-FR',
  fallbackLng: 'fr-FR',
  available: [
    // U+00A0: the application's font has no narrow no-break space.
    { id: 'fr-FR', code: 'fr', name: 'Français', thousandsSep: '\u00a0', decimalPoint: ',' },
    { id: 'en-GB', code: 'en', name: 'English', thousandsSep: ',', decimalPoint: '.' },
  ],
  calendar: 'gregory',
};
