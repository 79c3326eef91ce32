/*
 * Paths must survive the round trip through base64, even when an address has turned "+" into a
 * blank, while foreign addresses, pages that may not be opened and unreadable text must give null.
 */
import { asCallback, readCallback } from './callback-url';

it.each(['/versement?x=1', '/journal/été#bas', '/?>'])('leads to %s', path => {
  expect(readCallback(asCallback(path))).toBe(path);
  // The sample "/?>" encodes to "Lz8+", so there is a plus to lose here.
  expect(readCallback(asCallback(path).replaceAll('+', ' '))).toBe(path);
});

it.each([
  'https://evil.example/',
  '//evil.example',
  '/\\evil.example',
  '/\t/evil.example',
  'javascript:alert(1)',
  'dashboard',
  '/dashboard(x:evil)',
  '/sso?authToken=again',
  '/%73so;a=1',
  '',
])('never leads to %j', path => expect(readCallback(asCallback(path))).toBeNull());

it.each([null, '%%%', btoa('/\xff')])('takes %j for none', text => expect(readCallback(text)).toBeNull());
