/*
 * Runs one table of cases through both address builders, since they share the same assembly and
 * must agree on ordinary values. The later blocks cover what differs: how the older builder cleans
 * values and reads relative addresses. The converter is tested directly at the end.
 */
import { BooleanToYesNoConverter, buildUrl, type UrlParts } from './build-url';
import { buildUrlOld } from './build-url-old';

const parts = (more: Partial<UrlParts>): UrlParts => ({
  baseUrl: 'https://site.example',
  path: '/api',
  ...more,
});

describe.each([
  ['buildUrl', buildUrl],
  ['buildUrlOld', buildUrlOld],
])('%s', (_name, build) => {
  it.each<[string, Partial<UrlParts>, string]>([
    ['no value at all', {}, ''],
    ['a place in the path', { path: '/api/push/{uuid}', pathParams: { uuid: 'té l' } }, '/push/t%C3%A9%20l'],
    [
      'defaults, 0 and false included',
      { defaultQueryParams: { offset: 0, flagRu: false, type: null } },
      '?offset=0&flagRu=false',
    ],
    [
      'allowed names only, and defaults that were not given',
      { query: { a: 1, b: 2 }, allowedQueryParams: ['a'], defaultQueryParams: { a: 9, c: 3 } },
      '?a=1&c=3',
    ],
    [
      'only what is set',
      { query: { a: '', b: 0, c: false, d: "l'été & +" } },
      "?d=l'%C3%A9t%C3%A9%20%26%20%2B",
    ],
    [
      'yes and no',
      { query: { flag: true }, paramConverters: [new BooleanToYesNoConverter('flag')] },
      '?flag=Y',
    ],
    ['a query that is already there', { path: '/api?a=1&b=2#x', query: { a: 3 } }, '?b=2&a=3#x'],
  ])('writes %s', (_case, more, expected) => {
    expect(build(parts(more))).toBe(`https://site.example/api${expected}`);
  });

  // Compares the message, not the class: `buildUrlOld` wraps the RangeError in a plain Error.
  // There the trailing dots are cut first, so it is an empty value that gets refused.
  it('lets no value reach another resource', () => {
    expect(() => build(parts({ path: '/api/{id}/x', pathParams: { id: '..' } }))).toThrow("can't be part");
  });
});

describe('buildUrlOld', () => {
  // `b` is nothing but markup: once cleaned it is empty, and an empty parameter is left out of the
  // address.
  const query = { a: '<img src=x onerror=alert(1)>a/b', b: '<script></script>' };

  it.each<[string, Partial<UrlParts>, string]>([
    [
      'takes markup and separators out',
      { query: { a: '<script>x()</script>a/b', b: '<script></script>' } },
      '?a=ab',
    ],
    [
      'leaves the value of a skipped name',
      { query, allowedQueryParams: ['a'], skipSanitize: ['a'] },
      `?a=${encodeURIComponent(query.a)}`,
    ],
    [
      'still takes scripts out of it when any name may come',
      { query, skipSanitize: ['a'] },
      `?a=${encodeURIComponent('<img src="x">a/b')}`,
    ],
  ])('%s', (_case, more, expected) => {
    expect(buildUrlOld(parts(more))).toBe(`https://site.example/api${expected}`);
  });

  // "./api" has no scheme, so its path is resolved against the origin and becomes "/api"; the
  // query is put back untouched.
  it('reads a relative address against the site', () => {
    expect(buildUrlOld(parts({ baseUrl: '.', query: { a: 1 } }))).toBe('/api?a=1');
  });
});

// Only the text "true" counts as yes. That is enough for a boolean in a query, because values are
// turned into text before a converter sees them.
it.each([
  ['true', 'Y'],
  ['false', 'N'],
  ['', 'N'],
  [null, undefined],
])('BooleanToYesNoConverter makes %j %s', (value, converted) => {
  expect(new BooleanToYesNoConverter('flag').convert(value)).toBe(converted);
});
