import { InjectionToken } from '@angular/core';

/** Shows pages that aren't ours. Callers check the address first. */
export interface OutsideBrowser {
  /** False when the browser refused a new window. `inSystem`: a phone leaves for its own browser. */
  open(address: string, inSystem?: boolean): boolean;
}

/** "noopener" would make `window.open` answer null, which looks like a refusal: the link is cut by hand. */
const newWindow: OutsideBrowser = {
  open(address) {
    const opened = window.open('', '_blank');
    if (!opened) {
      return false;
    }
    opened.opener = null;
    opened.location.href = address;
    return true;
  },
};

export const OUTSIDE_BROWSER = new InjectionToken<OutsideBrowser>('OUTSIDE_BROWSER', {
  providedIn: 'platform',
  factory: () => newWindow,
});
