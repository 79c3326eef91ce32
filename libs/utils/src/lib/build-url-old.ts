import DOMPurify from 'dompurify';
import { assembleUrl, type UrlParts } from './build-url';

/**
 * Takes markup and what no file name may hold out of the values before it builds the address.
 * It stays out of the index of this library, since it brings a whole HTML sanitiser along.
 *
 * @deprecated Encoding alone keeps a value in its place: take `backEndUrl()`.
 */
export function buildUrlOld(parts: UrlParts): string {
  try {
    const address = assembleUrl(parts, (value, name, place) => {
      const skipped = parts.skipSanitize?.includes(name);
      if (skipped && (place === 'path' || parts.allowedQueryParams)) return value;
      const withoutMarkup = DOMPurify.sanitize(String(value ?? ''));
      return skipped ? withoutMarkup : fileName(withoutMarkup);
    });
    return /^[a-z][a-z\d+.-]*:/i.test(address)
      ? address
      : address.replace(/^[^?#]*/, path => new URL(path, location.origin).pathname);
  } catch (error) {
    throw new Error((error as Error).message);
  }
}

/** Leaves out what some system refuses in a file name. */
function fileName(text: string): string {
  return text
    .replace(/[/?<>\\:*|"\p{Cc}]/gu, '')
    .replace(/^(con|prn|aux|nul|com\d|lpt\d)(\..*)?$/i, '')
    .replace(/[. ]+$/, '');
}
