import { readUrl } from '@zuv/utils';
import { isLinkDomain, isOwnAddress } from '../app/own-address';

const character = (_: string, hex: string) => String.fromCharCode(parseInt(hex, 16));
const decoded = (address: string) => address.replace(/%([\da-f]{2})/gi, character);

/**
 * Whether a text holds an address under "/sso/". Merely fetching one replaces the session, so no outside content may
 * name it as a source. Any spelling counts that a browser or a server would read alike.
 */
export function holdsSignOnAddress(text: string): boolean {
  const asCss = text.replace(/\\([\da-f]{1,6})\s?/gi, character).replace(/\\\n?/g, '');
  return [text, asCss]
    .map(spelling => decoded(spelling.replace(/[\t\n\r]/g, '')))
    .some(plain => /[/\\]sso(-redirect-new)?[/\\?;]/i.test(plain));
}

/** Whether a link would put the saver into the account of whoever wrote it. Partners' own sign-on pages may be linked. */
export function signsInHere(link: string): boolean {
  const { href, hostname } = readUrl(link, document.baseURI) ?? { href: '', hostname: '' };
  return (isOwnAddress(link) || isLinkDomain(hostname)) && /\bsso\b/i.test(decoded(href));
}
