/** A document that a company sends with its message. */
export interface Encart {
  /** Its file is fetched by it. */
  id: string;
  /** Ends in the name of its file. */
  url: string;
  titre: string;
  ordreAffichage: number;
}
