/*
 * Pins down that a value fills exactly one segment of a path. The slash in "../deleteRdv" becomes
 * %2F, so the dots before it no longer form a segment of their own.
 */
import { apiPath, queryList } from './api-path';

describe('apiPath', () => {
  const mandat = (idIban: string) => apiPath('/api/iban/:idIban/mandat', { idIban });

  it.each([
    ['B-1', '/api/iban/B-1/mandat'],
    ['a/b', '/api/iban/a%2Fb/mandat'],
    ['../deleteRdv', '/api/iban/..%2FdeleteRdv/mandat'],
    ['Été ?#', '/api/iban/%C3%89t%C3%A9%20%3F%23/mandat'],
  ])('keeps %s inside its place', (id, path) => expect(mandat(id)).toBe(path));

  // Encoding leaves dots as they are, so it can't defuse these values; they have to throw.
  it.each(['', '.', '..'])('refuses "%s", which would reach another resource', id => {
    expect(() => mandat(id)).toThrow(RangeError);
  });

  it('fills several places, numbers too', () => {
    expect(apiPath('/a/:x/b/:y', { x: 1, y: '2' })).toBe('/a/1/b/2');
  });

  it('keeps the commas of a list and encodes its items', () => {
    expect(queryList(['RACH_AE', 'A&B', 3])).toBe('RACH_AE,A%26B,3');
  });
});
