import { Location } from '@angular/common';
import { DOCUMENT, inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { LateFiles } from '../core/app/late-files';

/**
 * A page that can't be opened: its code or its texts did not come, or the back end fails. The saver keeps the one that
 * he has, unless he wants the other one with a page loaded anew. A sign-out takes his page away whatever happens.
 */
export function openLater({ error, url }: NavigationError): void {
  const { location } = inject(DOCUMENT);
  const address = inject(Location);
  const state = inject(Router).currentNavigation()?.extras.state;
  const openAnew = () => {
    address.replaceState(url, '', state);
    location.reload();
  };
  if (url.includes('logout')) openAnew();
  else void inject(LateFiles).tellMissing(error, openAnew);
}
