import { DOCUMENT, inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { SnackBarLoader } from '../core/app/snack-bar.loader';

/**
 * A page that can't be opened. When its code doesn't come, a new version has taken the place of its files, and the
 * page opens from the new ones. Not the first page, which would load for ever, and not offline, where the saver
 * would lose the page that he has: he is told, or his press would seem to do nothing.
 */
export function openLater({ error, url }: NavigationError): void {
  const { location, defaultView } = inject(DOCUMENT);
  // each browser has words of its own
  const isMissing = error instanceof TypeError && /import|module/i.test(error.message);
  if (isMissing && inject(Router).navigated && defaultView?.navigator.onLine) {
    location.hash = url;
    location.reload();
  } else {
    inject(SnackBarLoader).show({ message: 'ui.page.error.generic_error', opts: { duration: 10_000 } });
  }
}
