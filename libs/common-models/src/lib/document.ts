/** A document of a retirement contract. */
export interface DocumentContractuel {
  type: string;
  niveauDoc: string;
  categorie: string;
  idDocument: string;
  nomFichier: string;
  /** Identifiers of the contracts that it belongs to. */
  contrats: string[];
}
