import { inject } from '@angular/core';
import type { MessageSmb } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { dialogOpener, type OpenedDialog } from '../../shared/dialog/dialog-opener';
import { submission } from '../../shared/forms/submission';
import type { NewMessageData } from '../help.model';
import { HELP_PROVIDER } from '../help.provider';

/** Opens the writing dialog, for a new message or a reply. Call it in a field. */
export function messageWriter() {
  const app = inject(APP_PROVIDER);
  const help = inject(HELP_PROVIDER);
  const dialog = dialogOpener();
  const loading = submission();
  let opened: OpenedDialog<unknown> | undefined;

  const write = (data: NewMessageData) => {
    // A double click comes before the dialog's code has loaded.
    opened?.close();
    const load = () => import('./new-message-modal.component').then(m => m.NewMessageModalComponent);
    opened = dialog.open(load, data, { panelClass: 'dlg-large', focus: data.email ? 'textarea' : undefined });
  };

  return {
    pending: loading.pending,
    open: () =>
      loading.send(
        () => help.loadMessagesCategories(),
        write,
        () => app.showSnackBar({ message: 'help#mailbox.unavailable', opts: { duration: 6000 } }),
      ),
    reply: (email: MessageSmb) => write({ email, categories: null }),
  };
}
