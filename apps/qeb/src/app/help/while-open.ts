import { type Observable, tap } from 'rxjs';
import type { OpenedDialog } from '../shared/dialog/dialog-opener';

/** The result of a dialog, which closes when nobody waits for it any more: after a double click, or with its page. */
export function whileOpen<R>(dialog: OpenedDialog<R>): Observable<R | undefined> {
  return dialog.closed.pipe(tap({ unsubscribe: () => dialog.close() }));
}
