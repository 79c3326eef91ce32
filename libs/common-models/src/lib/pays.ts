export interface Pays {
  /** "FRA" */
  codeIso3: string;
  /** "FRANCE" */
  country: string;
}
