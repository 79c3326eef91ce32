// Sub-motives of a transfer to here, by where the savings come from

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
