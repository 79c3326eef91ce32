import type { PositionFonds } from '@zuv/models';
import type { FondContexte } from './active-fond.action';

/** Which glide path to load: of a retirement contract by contract and member, else by sub-plan. */
export interface GraphePiloteParams {
  /** The retirement contract. */
  id: string | null;
  numAffilie: string | null;
  idDispositif: string;
  /** Null for the saved choice. */
  profilDeRisque: string | null;
  /** "dd/MM/yyyy". */
  dateHorizon: string | null;
  isPER: boolean;
}

/** A glide path, ready to be drawn. */
export interface GraphePilote {
  /** Name of the management; retirement contracts only. */
  typeGestion?: string;
  /** A code; for retirement contracts a name. */
  profilRisque: string;
  /** From the highest risk to the lowest. */
  series: { name: string; ssri: number; taux: number[] }[];
  /** Years left before the horizon, period by period; the first one is open: "15+". */
  datesList: (string | number)[];
  /** The period of today; -1 when it is not among them. */
  indexDate: number;
  dateHorizon: string | null;
}

/** The fund that the saver has opened, and how its sheet is shown. */
export type DetailFond = FondContexte & { fond: PositionFonds };
