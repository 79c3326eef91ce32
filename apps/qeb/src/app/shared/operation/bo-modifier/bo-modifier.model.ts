import type { Operation } from '@zuv/models';

export interface BoModifierData {
  /** The form to open again. Without it, it is loaded by `idOp`. */
  currentDetail?: Operation;
  idOp?: string;
  /** How many forms wait for the saver. */
  nombreBo?: number;
}

/** What taking an answer back wants. Who can't give the new one takes none back: the company's default would apply. */
export const TAKE_BACK = ['bulletinOptions.modifier', 'individuOperation.valider'];

/** Where each kind of form is answered, and the word that the back end knows it by. Any other is a bonus. */
const JOURNEYS: Record<string, { path: string; cas?: string }> = {
  ECHLEG: { path: '/amed/', cas: 'echeanceLegale' },
  VVENT: { path: '/transfert-cet/' },
};
export const BONUS = { path: '/prime/' };

export const journeyOf = ({ casDeGestion }: Operation): (typeof JOURNEYS)[string] =>
  JOURNEYS[casDeGestion ?? ''] ?? BONUS;
