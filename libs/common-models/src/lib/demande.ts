/** Something that the saver asked for and that waits for the back office. */
export interface DemandeService {
  id: string;
  /** "INIT", "ATT_CAPS", "A_TRAITER", "ATT_PJ" or "EN_COURS". */
  statut: string;
  /** The saver's documents have been received. */
  flagUpload: boolean;
  codeProduit: string;
  /** The request's own document. */
  idRu: string;
  type: string;
  referenceDS: string;
  /** Its proofs may also come by post, under its document as a cover sheet. */
  affichageBordereau?: boolean;
  activites: ActiviteDemande[];
}

/** One change, under the name of its kind ("adresseIndividu", "rachat" …), and what proves it. */
export interface ActiviteDemande {
  [kind: string]: unknown;
  /** Its legal basis. An early release names its case in `rachat` instead. */
  codeSousMotif?: string;
  rachat?: {
    idOi?: string;
    idSousMotif?: string;
    codeSousMotif?: string;
    flagAttestationSimplifiee?: boolean;
  };
  fiscalIndividu?: { idPco: string; dateValidite?: string };
  piecesJustif: PieceDemande[];
}

export interface PieceDemande {
  pieceId: string;
  packId: string;
  /** Names the document, as in its legal basis. */
  code?: string;
  /** "Recu et Valide", "Recu" and "Non Necessaire" need nothing more; anything else is missing or refused. */
  statut: string;
  flagNoNeedWeb: boolean;
  motifRejet?: string | null;
  commentaireRejet: string | null;
}

/** A request to bring savings in from elsewhere. */
export interface DemandeTransfertEntrant {
  referenceDS: string;
  /** The code of its sub-motive. */
  type: string;
  dateUpload: string;
  /** As a service request's. */
  statut: string;
}
