import { InjectionToken } from '@angular/core';

/** Whether the card provider's own page can be opened and leads back. On a phone, the build must allow its hosts. */
export const OPENS_CARD_PAGES = new InjectionToken<boolean>('OPENS_CARD_PAGES', {
  providedIn: 'platform',
  factory: () => true,
});
