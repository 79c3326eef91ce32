import { ExtendedDialogModalConfig } from '../dialog/dialog-modal.config';
import type { DialogOptions } from '../dialog/dialog-opener';
import type {
  SecurisationConfig,
  SecurisationEvents,
  SecurisationPayload,
} from './securisation-dialog.model';

/**
 * What opens the dialog that every sensitive request passes. Journeys leave that to `securedSubmission`.
 * Whoever opens it himself asks for the confirmation first, and records
 * a refusal as an error that `SecurisationOperationComponent` knows: the saver tries again in the same dialog.
 *
 *     const dialog = this.dialog.open(
 *       ...securisation({ ...confirmation, dataIban }, { emitCredentialOrCode: credential => this.save(credential) }),
 *     );
 *
 * With the name "connexion" it is the second factor of a sign-in, which only its own buttons leave.
 */
export function securisation(payload: SecurisationPayload, events: SecurisationEvents, dialog?: string) {
  const { numeroOperation } = payload;
  const isConnexion = dialog === 'connexion';
  const config: SecurisationConfig = new ExtendedDialogModalConfig({
    title: numeroOperation ? `ui.component.securisation.message${numeroOperation}` : undefined,
    closable: !isConnexion,
    dialog,
    payload,
    events,
  });
  const options: DialogOptions = { disableClose: isConnexion };
  const load = () =>
    import('./securisation-operation-dialog.component').then(m => m.SecurisationOperationDialogComponent);
  return [load, config, options] as const;
}
