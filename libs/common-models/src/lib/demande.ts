/** Something that the saver asked for and that waits for the back office. */
export interface DemandeService {
  id: string;
  /** "INIT", "ATT_CAPS", "A_TRAITER", "ATT_PJ" or "EN_COURS". */
  statut: string;
  /** The saver's documents have been received. */
  flagUpload: boolean;
  /** `ProduitDemande`, or any other. */
  codeProduit: string;
  /** The request's own document. */
  idRu: string;
  type: string;
  referenceDS: string;
  /** Its proofs may also come by post, under its document as a cover sheet. */
  affichageBordereau?: boolean;
  activites: ActiviteDemande[];
}

/** Products of requests that are shown in another way. */
export enum ProduitDemande {
  /** Tax data: the day until which they hold is asked for first. */
  OFAC = 'DSI-DEMANDE-WEB-OFAC',
  /** Proofs that came by post. It also wants the pieces with `flagNoNeedWeb`. */
  COURRIER = 'DSI-COURRIER-NORME',
  /** A payment that the insurer checks. It also wants the pieces with `flagNoNeedWeb`. */
  LCBFT = 'DSI-ASS-LCBFT-AVEC-RIB',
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
  /** One of `PIECES_SANS_SUITE`, or it is missing or refused. */
  statut: string;
  /** It needn't come online. */
  flagNoNeedWeb: boolean;
  motifRejet?: string | null;
  commentaireRejet: string | null;
}

/** The statuses of a piece that needs nothing more. */
export const PIECES_SANS_SUITE: readonly string[] = ['Recu', 'Recu et Valide', 'Non Necessaire'];

/** A request to bring savings in from elsewhere. */
export interface DemandeTransfertEntrant {
  referenceDS: string;
  /** The code of its sub-motive. */
  type: string;
  dateUpload: string;
  /** As a service request's. */
  statut: string;
}
