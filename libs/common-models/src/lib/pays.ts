export interface Pays {
  /** "FRA" */
  codeIso3: string;
  /** "FRANCE" */
  country: string;
}

/** The countries, as `country` spells them, whose addresses have a French postal code. */
export const FRENCH_POSTCODES: readonly string[] = [
  'FRANCE',
  'GUADELOUPE',
  'MARTINIQUE',
  'MAYOTTE',
  'LA REUNION',
  'GUYANE',
];
