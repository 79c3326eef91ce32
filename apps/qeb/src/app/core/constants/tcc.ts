/** Editions: the account keeper that the saver belongs to. The configuration names it. */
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
