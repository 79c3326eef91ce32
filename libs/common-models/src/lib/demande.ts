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
  activites: ActiviteDemande[];
}

/** One change, under the name of its kind ("adresseIndividu", "rachat" …), and what proves it. */
export interface ActiviteDemande {
  [kind: string]: unknown;
  piecesJustif: PieceDemande[];
}

export interface PieceDemande {
  pieceId: string;
  packId: string;
  /** "Recu et Valide", "Recu" and "Non Necessaire" need nothing more; anything else is missing or refused. */
  statut: string;
  flagNoNeedWeb: boolean;
  commentaireRejet: string | null;
}
