import type { Seuil, SyntheseArbitrage } from '@zuv/models';
import { sumParts } from '../../core/arbitrage/echeances';

/** The answer of the back end, beside what was asked: the journey's entries are gone when the confirmation shows. */
export interface ArbitrageEnvoye {
  synthese: SyntheseArbitrage;
  libelleSource: string;
  nomEntreprise?: string;
  montantDemande: number;
  nbPartsDemande: number;
  seuil?: Seuil;
}

export function getNbPartsCalcule({ instructions }: SyntheseArbitrage): number {
  return sumParts(instructions.map(({ nombreDeParts }) => nombreDeParts));
}
