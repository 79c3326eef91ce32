import type { DateVl, DemandeService, OperationMigree, OperationPer, PositionFonds } from '@zuv/models';
import type { OperationAffichee } from '../../core/operation/operation.model';

/** What the dialog of an operation shows. It loads nothing itself: its opener has gathered all this. */
export interface OperationDetail {
  opzuvDefined?: OperationAffichee;
  /** In its place: a migrated operation's detail, and its row. */
  opperDefined?: OperationPer;
  ope?: OperationMigree;

  /** Of a switch: when its funds are next valued. */
  fondsVl?: DateVl[];

  // Of a withdrawal
  /** The fund whose price the sale waits for. */
  fonds?: PositionFonds | null;
  ds?: DemandeService;
  warningIban?: boolean;
  warningIbanInter?: boolean;
  isAlertOfac?: boolean;
  mtRetentionRachat?: number;
  /** False hides the status. */
  afficherStatut?: boolean;
  /** It is being prepared, and hasn't been sent. */
  fromSimulation?: boolean;
  modeReglement?: string | null;
}
