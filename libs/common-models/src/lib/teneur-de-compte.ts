/** Editions: the account keeper that the saver belongs to. The application has the name and the logo of each. */
export enum Tcc {
  XIQ = 'xiq',
  JYX = 'jyx',
  FYQ = 'fyq',
  HUX = 'hux',
  WUZ = 'wuz',
  MELVOR = 'melvor',
  TANSOLY = 'tansoly',
}

/** Display label of an account keeper, by edition code. */
export enum TccLibelleEnum {
  ezq = 'QIRVEL ASSURANCES',
}

/** Identifier of the account keeper of the "jyx" edition. */
export const ID_TC_JYX = '0-R9NH';
