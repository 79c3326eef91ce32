import { environment } from '../../../environments/environment';
import { browserStorage } from '../utils/browser-storage';

/** Outlives a reload, as the session does: the cookie belongs to that host. */
const KEY = 'backEndApiURI';
const storage = browserStorage('sessionStorage');

/** The back end that a sign-in chose in this window, else the one of the build; without a trailing slash. */
export function currentBaseUrl(): string {
  if (environment.name === 'web') {
    return '.';
  }
  return storage.getItem(KEY) || environment.backEndApiURI;
}

export function keepBaseUrl(url: string): void {
  storage.setItem(KEY, url);
}
