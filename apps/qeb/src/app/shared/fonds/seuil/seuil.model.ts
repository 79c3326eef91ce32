import type { PositionFonds, Seuil } from '@zuv/models';

export interface SeuilDialogData {
  /** It has one instrument at least. */
  fond: Pick<PositionFonds, 'instrumentsDeclenchement'>;
  /** The threshold to change. */
  seuil?: Seuil | null;
  typeDispositif: string;
  /** Last day on which the sale can be carried out, where the journey has one. */
  dateDelai?: string | null;
}

/** Nothing when the saver leaves things as they are. */
export interface SeuilDialogResult {
  seuil?: Seuil;
  delete?: true;
}
