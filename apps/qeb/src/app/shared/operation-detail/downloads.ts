import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { REQUEST_FAILED } from '../../core/error-handler/global-error-handler';

export const DOWNLOAD_FAILED = {
  ...REQUEST_FAILED,
  message: 'journal#ui.page.journal.document.download-error',
};

/** Follows a download, and tells the saver when it fails. Call it in a field. */
export function downloads(): (download: Observable<unknown>) => void {
  const app = inject(APP_PROVIDER);
  const destroyed = inject(DestroyRef);
  return download =>
    void download
      .pipe(takeUntilDestroyed(destroyed))
      .subscribe({ error: () => app.showSnackBar(DOWNLOAD_FAILED) });
}
