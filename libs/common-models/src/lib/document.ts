/** A document of a company's contracts, or its price list. */
export interface DocumentContractuel {
  titre: string;
  type: string;
  niveauDoc: string;
  categorie: string;
  idDocument: string;
  nomFichier: string;
  /** Identifiers of the contracts that it belongs to. */
  contrats: string[];
}
