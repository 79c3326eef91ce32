/*
 * Covers odd queries too: in "k=1&k=2?x=3" the text after the second "?" is dropped and the later
 * `k` wins. An empty item, as after a final "&", is skipped.
 */
import { parseRedirectUrl } from './parse-redirect-url';

it.each([
  ['/dashboard', { url: '/dashboard' }],
  [
    '/operations?type=VERSEMENT&page=2',
    { url: '/operations', queryParams: { type: 'VERSEMENT', page: '2' } },
  ],
  ['/a?nom=%C3%A9+b&k=a=b&k2&', { url: '/a', queryParams: { nom: 'é+b', k: 'a', k2: '' } }],
  ['/a?k=1&k=2?x=3', { url: '/a', queryParams: { k: '2' } }],
  [null, null],
])('splits %s', (address, parsed) => expect(parseRedirectUrl(address)).toEqual(parsed));

it('refuses a malformed escape', () => expect(() => parseRedirectUrl('/a?k=%E0%A4%A')).toThrow(URIError));
