/** Proof of the bank details. */
export enum StatutRib {
  RIB_UPLOADE = 'RIB_UPLOADE',
  RIB_ATT_VALIDATION = 'RIB_ATT_VALIDATION',
  RIB_DEJA_ENREGISTRE = 'RIB_DEJA_ENREGISTRE',
  RIB_A_TRANSMETTRE = 'RIB_A_TRANSMETTRE',
}

/** Anti-money-laundering proof. */
export enum statutLCBFT {
  /** With the proof of the bank details. */
  RIB_LCBFT_UPLOADE = 'RIB_LCBFT_UPLOADE',
  LCBFT_UPLOADE = 'LCBFT_UPLOADE',
  /** For a payment by cheque. */
  LCBFT_CHQ = 'LCBFT_CHQ',
}
