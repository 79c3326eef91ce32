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

/** The units that are sold, where they are fewer than asked. Those of a line may be unknown until it is carried out. */
export function getPartsReduites({ synthese, nbPartsDemande }: ArbitrageEnvoye): number | undefined {
  const sales = synthese.instructions ?? [];
  const parts = sales.flatMap(({ nombreDeParts }) => nombreDeParts ?? []);
  const sold = sumParts(parts);
  const isKnown = parts.length > 0 && parts.length === sales.length;
  return isKnown && sold < nbPartsDemande ? sold : undefined;
}
