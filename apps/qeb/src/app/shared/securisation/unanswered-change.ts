import { inject } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { dialogOpener } from '../dialog/dialog-opener';

/**
 * For a new password, number or device whose answer got lost: only the next sign-in shows whether the change holds.
 * Call it in a field; what it gives tells the saver, and leads there.
 */
export function unansweredChange(): () => void {
  const app = inject(APP_PROVIDER);
  const dialog = dialogOpener();
  return () =>
    void dialog.modal({
      title: 'ui.popin.unanswered.title',
      msg: 'ui.popin.unanswered.text',
      primaryBtn: {
        label: 'ui.popin.unanswered.sign_in',
        do: () => app.navigate([app.isAuthenticated ? '/logout' : '/connexion']),
      },
    });
}
