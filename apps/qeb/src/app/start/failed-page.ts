import { DOCUMENT, inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { SnackBarLoader } from '../core/app/snack-bar.loader';

/**
 * A page that can't be opened. When its code doesn't come, a new version has taken the place of its files, and the
 * page opens from the new ones. Not a first page that was loaded again already, which would go on for ever, and not
 * offline, where the saver would lose the page that he has: he is told, or his press would seem to do nothing.
 * A sign-out must take that page away, whatever comes in its place.
 */
export function openLater({ error, url }: NavigationError): void {
  const { location, defaultView: view } = inject(DOCUMENT);
  const { navigated } = inject(Router);
  // the message of a failed dynamic import differs between browsers
  const isMissing = error instanceof TypeError && /import|module/i.test(error.message);
  const mayLeave = view!.navigator.onLine || url.includes('logout');
  if (isMissing && mayLeave && (navigated || !isReloaded(view!))) {
    location.hash = url;
    location.reload();
  } else {
    // without a page behind it, the message is all there is
    const duration = navigated ? 10_000 : 0;
    inject(SnackBarLoader).show({ message: 'ui.page.error.generic_error', opts: { duration } });
  }
}

function isReloaded({ performance }: Window): boolean {
  const [opening] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return opening?.type === 'reload';
}
