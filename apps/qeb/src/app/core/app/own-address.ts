import { readUrl } from '@zuv/utils';
import { environment } from '../../../environments/environment';
import { currentBaseUrl } from './base-url';

/** Whether an address leads to the site in use or to its back end. */
export function isOwnAddress(address: string): boolean {
  // "http:" ends at the same server
  const hostOf = (one: string) => readUrl(one, document.baseURI)?.host;
  return [location.href, currentBaseUrl()].map(hostOf).includes(hostOf(address));
}

/** Whether links to a host open in the phone application. */
export function isLinkDomain(hostname: string): boolean {
  return environment.linkDomains.some(domain => hostname === domain || hostname.endsWith(`.${domain}`));
}
