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
  /** `TypeMotif`, or any other. */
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
  /** One of them is enough. Their codes are free, but for `RIB_NOTAIRE`. */
  listePiecesJointes: { id: string; code: string }[];
}

/** How a saver can get the model of a simplified attestation. */
export interface AttestationSimplifiee {
  /** It can be downloaded. */
  flagPdfNas: boolean;
  /** It can be sent by e-mail. */
  flagPdfAsposeMail?: boolean;
}

export enum TypeMotif {
  /** Asked for by a query: the cases of retirement contracts. */
  CONTRAT = 'motif NC',
  /** A case that isn't offered to savers. */
  LIQUIDATION = 'Liquidation assurance',
}

// The legal bases that the application asks for. Where one is missing, or has no pack, savers can't do what it proves.

/** For changes of the saver's record. */
export enum MotifModification {
  /** Another account, to be paid on or to pay from. */
  IBAN = 'MIV_GED_MAJREF_IBAN',
  ADRESSE = 'MAD_GED_MAJREF_ADR',
  ETAT_CIVIL = 'MEC_GED_MAJREF_EC',
  /** In its place under the parameter "ACTIVATION_MAJ_NOM_PRENOM_2_PIECES_JUSTIF". */
  ETAT_CIVIL_2_PIECES = 'MEC_GED_MAJREF_EC_2',
  /** The declaration for US persons. */
  OFAC = 'MFI-PCO-FISC-OFAC',
  DATE_RETRAITE = 'RET_GED_MAJ_DATE_RETRAITE',
}

/** For payments. */
export enum MotifJustificatif {
  /** Where the money comes from, from the parameter "SEUIL_VV_ORIGINE_FONDS" on. */
  ORIGINE_FONDS = 'GED_CONTROLE_VV_ORIGINE_FONDS',
  /** In its place from "SEUIL_VV_ORIGINE_FONDS_2" on. */
  ORIGINE_FONDS_2 = 'GED_CONTROLE_VV_ORIGINE_FONDS2',
  /** A direct debit that the insurer checks. */
  LCBFT = 'GED_LCBFT_ASS',
}

/** For annuities. */
export enum MotifRente {
  SIMPLE = 'GED_RENTE_SIMPLE',
  /** It goes on for the saver's spouse. */
  REVERSION = 'GED_RENTE_REVERSION',
}

// For transfers to here, by where the savings come from

/** A company retirement contract (article 83). */
export const CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83 = 'GED_TRANSFERT_ART83';
/** The same account keeper. */
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_INTRA_TC = 'GED_TRSF_ZUV_INTRA_TC';
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL = 'GED_TRSF_ZUV_PER_PERCOL';
/** A retirement plan that holds a part of article 83. */
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL_ART83 = 'GED_TRSF_ZUV_PER_PERCOL_ART83';
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PEE_PERCO = 'GED_TRSF_ZUV_ES';
/** A company of the parent banking group. */
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_GROUPE_VOTH = 'GED_TRSF_ZUV_GRP_VOTH';

/** The types of the company's contract documents that are the blank forms of a transfer. A contract's has none. */
export enum FormulaireTransfert {
  INTRA_TC = 'TRF_IND_INTRA_TC',
  /** Also where the plan holds a part of article 83. */
  PER_PERCOL = 'TRF_IND_PER_PERCOL',
  PEE_PERCO = 'TRF_IND_TC_EXT',
  GROUPE_VOTH = 'TRF_IND_GROUPE',
}

// For early releases, whose other codes are free. One that begins with "DE" is an exceptional release.

/** The only case that may be paid to a notary. */
export const ACHAT_RESIDENCE_PRINCIPALE = 'HA_RESIDENCE_PRINCIPALE';
/** The code of the piece with his bank details. */
export const RIB_NOTAIRE = 'RIB_NOTAIRE';
