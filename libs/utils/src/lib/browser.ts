import { readBrowser } from './user-agent';

/** Of the browser that the application runs in; empty for one that we don't know. */
export function getBrowserName(): string {
  return readBrowser(navigator.userAgent)?.name ?? '';
}
