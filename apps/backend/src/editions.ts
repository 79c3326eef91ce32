/** One brand of the service, named by its code `tcc`. */
export interface Edition {
  tcc: string;
  idTc: string;
  labelTc: string;
}

/**
 * `idTc` can't be worked out from `tcc`: 'jyx' goes with '0-R9NH'. Keep both written out in each
 * entry.
 */
export const EDITIONS: readonly Edition[] = [
  { tcc: 'xiq', idTc: '0-XIQ1', labelTc: 'Brimora' },
  { tcc: 'jyx', idTc: '0-R9NH', labelTc: 'Brimora Assurances' },
  { tcc: 'fyq', idTc: '0-FYQ1', labelTc: 'Brimora Entreprises' },
  { tcc: 'hux', idTc: '0-HUX1', labelTc: 'Tirvane' },
  { tcc: 'wuz', idTc: '0-WUZ1', labelTc: 'La Banque Sorelle' },
  { tcc: 'melvor', idTc: '0-MEL1', labelTc: 'Melvor' },
  { tcc: 'tansoly', idTc: '0-TAN1', labelTc: 'Tansoly' },
];

/**
 * Throws on an unknown code instead of returning undefined, so callers need no check of their own;
 * the comparison is exact, case included.
 */
export function edition(tcc: string): Edition {
  const known = EDITIONS.find(one => one.tcc === tcc);
  if (!known) throw new RangeError(`unknown edition "${tcc}"`);
  return known;
}
