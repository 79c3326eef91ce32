/*
 * Holds the fixed list of brands and finds one by its code, for the world that a run makes its
 * savers from.
 */
import type { Tcc } from '@zuv/models';

/** One brand of the service, named by its code `tcc`. */
export interface Edition {
  tcc: `${Tcc}`;
  idTc: string;
  labelTc: string;
  /** Colour of what is pressed. */
  accent: string;
}

export const EDITIONS: readonly Edition[] = [
  { tcc: 'xiq', idTc: '0-XIQ1', labelTc: 'Brimora', accent: '#0b6b4f' },
  { tcc: 'jyx', idTc: '0-R9NH', labelTc: 'Brimora Assurances', accent: '#14508c' },
  { tcc: 'fyq', idTc: '0-FYQ1', labelTc: 'Brimora Entreprises', accent: '#2b4ad0' },
  { tcc: 'hux', idTc: '0-HUX1', labelTc: 'Tirvane', accent: '#a8401a' },
  { tcc: 'wuz', idTc: '0-WUZ1', labelTc: 'La Banque Sorelle', accent: '#c8102e' },
  { tcc: 'melvor', idTc: '0-MEL1', labelTc: 'Melvor', accent: '#0f766e' },
  { tcc: 'tansoly', idTc: '0-TAN1', labelTc: 'Tansoly', accent: '#f6b800' },
];

export function edition(tcc: string): Edition {
  const known = EDITIONS.find(one => one.tcc === tcc);
  if (!known) throw new RangeError(`unknown edition "${tcc}"`);
  // The object of the list itself, not a copy: `Run.turn` compares editions by identity, so a
  // fresh object here would make the savers anew at every turn of a switch.
  return known;
}
