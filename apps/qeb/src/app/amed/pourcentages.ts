import type { AmedValidation } from '@zuv/services';
import { fromPercents, getArrondisInf } from '@zuv/utils';
import { r2 } from '../shared/forms/two-uses/two-uses';

export interface ChoixAmed {
  montantSource: number;
  collected: number;
  maintien: number;
  /** In the order of the chain. */
  fonds: readonly { idInstruction: string; montant: number }[];
  /** The line that a collection is sent on. */
  idRachat?: string;
}

export const pourcentageGlobal = (montant: number, montantSource: number) =>
  r2((montant / montantSource) * 100);

/** The smallest amount that can be sent: the share of any smaller one rounds to nothing. */
export function montantMin(montantSource: number): number {
  const least = -getArrondisInf(-montantSource * 0.00005, 2);
  return pourcentageGlobal(least, montantSource) ? least : r2(least + 0.01);
}

/**
 * The choice as the back end takes it: in percent of what becomes available, 100 in all. What the roundings leave
 * goes to the largest fund line, or without one to the share that stays available.
 */
export function pourcentagesAmed(
  choix: ChoixAmed,
): Pick<AmedValidation, 'instructions' | 'pourcentageDefaut'> {
  const share = (montant: number) => pourcentageGlobal(montant, choix.montantSource);
  const [collected, maintien] = [share(choix.collected), share(choix.maintien)];
  const shares = choix.fonds.map(({ montant }) => share(montant));
  const gap = r2(100 - shares.reduce((sum, one) => sum + one, collected + maintien));
  const largest = Math.max(...shares);
  const absorbs = largest + gap >= 0 ? shares.indexOf(largest) : -1;

  const instructions = choix.fonds.map(({ idInstruction }, place) => ({
    idInstruction,
    pourcentage: (shares[place]! + (place === absorbs ? gap : 0)).toFixed(2),
  }));
  if (collected && choix.idRachat) {
    instructions.push({ idInstruction: choix.idRachat, pourcentage: String(collected) });
  }
  return { instructions, pourcentageDefaut: absorbs < 0 ? r2(maintien + gap) : maintien };
}

/** The euros that these percentages pay: to each fund line, to the saver, and what stays available. */
export function montantsPayes(
  choix: ChoixAmed,
): Pick<ChoixAmed, 'collected' | 'maintien'> & { fonds: number[] } {
  const { instructions, pourcentageDefaut } = pourcentagesAmed(choix);
  const shares = [...instructions.map(({ pourcentage }) => Number(pourcentage)), pourcentageDefaut];
  const montants = fromPercents(shares, choix.montantSource);
  const [collected = 0] = montants.slice(choix.fonds.length, -1);
  return { fonds: montants.slice(0, choix.fonds.length), collected, maintien: montants.at(-1)! };
}
