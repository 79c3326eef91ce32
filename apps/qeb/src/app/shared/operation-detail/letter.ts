import type { OperationAffichee } from '../../core/operation/operation.model';
import { dialogOpener } from '../dialog/dialog-opener';

/** Opens what the company wrote with an operation. Call it in a field. */
export function letterOpener(): (operation: OperationAffichee) => void {
  const dialog = dialogOpener();
  return ({ operationCollective }) =>
    void dialog.open(
      () => import('./letter-dialog.component').then(m => m.LetterDialogComponent),
      operationCollective,
      {
        panelClass: 'dlg-large',
      },
    );
}
