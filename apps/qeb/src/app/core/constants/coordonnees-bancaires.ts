/** Use of a bank account. */
export enum IbanFlux {
  /** Pays by direct debit. */
  PREL = 'PREL',
  /** Receives transfers. */
  VIR = 'VIR',
}

/** Direct-debit mandate, in `codeStatutMandat`. */
export enum StatutMandat {
  /** Not yet in force. */
  ATT = 'ATT',
  ACT = 'ACT',
}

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
