import type { ModeReglement, Periodicite, VersementEnregistre } from '@zuv/models';
import type { ChoixOperation } from '../../../core/versement-rachat/versement.model';

/** What the confirmation shows: it is taken before the payment's entries are forgotten. */
export interface Synthese {
  operation: VersementEnregistre;
  montant: number;
  /** Gross, as it was announced. */
  abondement?: number;
  mode: ModeReglement;
  choixOperation?: ChoixOperation;
  periodicite?: Periodicite;
  /** The insurer has proofs to look at first. */
  isLCBFT?: boolean;
  /** The proof of a new account, which follows the payment. */
  piecesRib?: readonly File[];
}

/** An operation, a schedule and an insurer's payment each name it otherwise. */
export const referenceOf = ({ idOpeInd, idOperation, referenceOperation }: VersementEnregistre): string =>
  idOpeInd ?? idOperation ?? referenceOperation ?? '';

/** The day on which the last of its lines is to be carried out. */
export function dateComptaEstimee({ instructions = [] }: VersementEnregistre): string | undefined {
  return instructions
    .flatMap(({ dateVlExecution }) => dateVlExecution ?? [])
    .sort()
    .at(-1);
}
