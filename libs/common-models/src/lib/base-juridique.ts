/** What has to be proved for a request: its sub-motive, with the packs of documents that prove it. */
export interface BaseJuridique {
  idSousMotif: string;
  codeSousMotif: string;
  /** Name of an early release: for analytics, and for savers where its code has no text. */
  nomSousMotif?: string;
  /** Code of the simplified attestation, when one is accepted. */
  attestationSimplifiee: string | null;
  /** An early release is for events from this day on. */
  dateMinimaleMotif: string | null;
  typeMotif: string;
  /** The case also releases retirement plans. */
  motifPERCO?: boolean;
  /** The case applies to retirement contracts that are not, or are, deployed under the pact. */
  motifArt83: boolean;
  motifArt83PER: boolean;
  codeMotifPrincWebZuv: string | null;
  ordreMotifPrincWebZuv: number | null;
  codeMotifPrincWebArt83: string | null;
  ordreMotifPrincWebArt83: number | null;
  listePacks: PackPieces[];
}

export interface PackPieces {
  id: string;
  /** Absent like false. */
  flagAttestationSimplifiee?: boolean;
  listePiecesJointes: { id: string; code: string }[];
}

/** How a saver can get the model of a simplified attestation. */
export interface AttestationSimplifiee {
  /** It can be downloaded. */
  flagPdfNas: boolean;
  /** It can be sent by e-mail. */
  flagPdfAsposeMail?: boolean;
}
