import { environment } from '../../../environments/environment';

/** Outlives a reload, as the session does: the cookie belongs to that host. */
const KEY = 'backEndApiURI';

/** The back end that a sign-in chose in this window, else the one of the build; without a trailing slash. */
export function currentBaseUrl(): string {
  if (environment.name === 'web') {
    return '.';
  }
  return sessionStorage.getItem(KEY) || environment.backEndApiURI;
}

export function keepBaseUrl(url: string): void {
  sessionStorage.setItem(KEY, url);
}
