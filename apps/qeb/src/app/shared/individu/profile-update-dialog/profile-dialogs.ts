import { computed, DestroyRef, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import type { DialogModalConfig } from '../../dialog/dialog-modal.config';
import { dialogOpener, type OpenedDialog } from '../../dialog/dialog-opener';
import { submission } from '../../forms/submission';
import { type SecuredRequest, securedSubmission } from '../../securisation/secured-submission';
import type { ProfileDialog, ProfileDialogData } from './profile-dialog.model';

const load = () => import('./profile-update-dialog.component').then(m => m.ProfileUpdateDialogComponent);

/**
 * The dialogs in which a screen changes the saver's record, one at a time, and the sending of what they give.
 * Call it in a field, with the error records that its requests can raise.
 */
export function profileDialogs(...errorNames: string[]) {
  const app = inject(APP_PROVIDER);
  const opener = dialogOpener();
  const sending = submission(...errorNames);
  const secured = securedSubmission(...errorNames);
  const pending = computed(() => sending.pending() || secured.pending());
  let current: OpenedDialog<unknown> | undefined;
  /** A snack bar may tell so. */
  let hasFailed = false;

  const close = () => current?.close();
  inject(DestroyRef).onDestroy(close);

  function show(open: () => OpenedDialog<unknown>): OpenedDialog<unknown> {
    close();
    sending.clear();
    const dialog = (current = open());
    dialog.closed.subscribe({ complete: () => current === dialog && (current = undefined) });
    return dialog;
  }

  return {
    close,

    /** In place of the one that is open. */
    open(config: ProfileDialog): void {
      show(() =>
        opener.open(load, { ...config, pending, failure: sending.failure } satisfies ProfileDialogData),
      );
    },

    /** A question whose main button, `label`, goes on with `then`. */
    ask(config: Partial<DialogModalConfig>, label: string, then: () => void): void {
      let isConfirmed = false;
      const primaryBtn = { label, do: () => (isConfirmed = true) };
      show(() =>
        opener.modal({ tertiaryBtn: { label: 'ui.button.cancel' }, ...config, primaryBtn }),
      ).closed.subscribe({
        complete: () => isConfirmed && then(),
      });
    },

    /** Sends for the open dialog, which is busy meanwhile. It closes on success, and tells of a failure. */
    send(request: () => Observable<unknown>, done?: () => void): void {
      const dialog = current;
      if (hasFailed) app.showSnackBar();
      hasFailed = false;
      sending.send(
        request,
        () => {
          dialog?.close();
          done?.();
        },
        () => {
          hasFailed = true;
          if (dialog && dialog === current) return;
          sending.clear();
          app.showSnackBar({
            message: 'ui.page.error.generic_error',
            action: 'OK',
            opts: { duration: 10_000 },
          });
        },
      );
    },

    /** The same with the second factor, whose dialog takes the place of the open one. */
    secure<T>(order: SecuredRequest<T>): void {
      secured.send({
        explain: ({ status }) => (status === 409 ? 'profil#demande.deja_en_cours' : undefined),
        // The page tells of a change that waits.
        showOutcome: () => undefined,
        ...order,
        replaces: current,
      });
    },
  };
}
