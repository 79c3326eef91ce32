/*
 * Serves a tiny made-up build from a temporary folder and checks what a browser would receive for
 * it. The folder is written once before the specs and removed after them, while every request
 * starts a back end of its own around it, so no answer depends on an earlier one. Requests are
 * injected rather than sent over a port.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { createBackEnd } from './server';
import { site } from './site';

describe('the site', () => {
  let folder: string;
  const ask = async (url: string) => {
    const app = await createBackEnd({ site: site(folder), log: () => undefined });
    return app.inject({ url, headers: { 'accept-encoding': 'br' } });
  };

  beforeAll(() => {
    folder = mkdtempSync(join(tmpdir(), 'site-'));
    const write = (name: string, content: string) => writeFileSync(join(folder, name), content);
    write('index.html', '<script nonce="CSP_NONCE"></script>');
    write('main-ABCD2345.js', 'plain');
    // The text differs from that of the plain file, so the body alone tells which copy was sent.
    write('main-ABCD2345.js.br', 'compressed');
    write('offline.html', '<p>');
  });
  afterAll(() => rmSync(folder, { recursive: true }));

  it('gives each answer a nonce of its own, in the page and in its policy', async () => {
    const nonces = await Promise.all(
      ['/', '/'].map(async url => {
        const { body, headers } = await ask(url);
        // 16 random bytes make 24 characters in base64, padding included.
        const nonce = /nonce="(.{24})"/.exec(body)?.[1];
        expect(headers['content-security-policy']).toContain(`script-src 'nonce-${nonce}'`);
        return nonce;
      }),
    );
    expect(nonces[0]).not.toBe(nonces[1]);
  });

  it('sends with a page what docs/nginx.conf does', async () => {
    const { headers } = await ask('/');
    // Both sides get the same word for their nonce, since nginx writes a variable where the back
    // end writes a random value.
    const nginx = readFileSync(new URL('../../../docs/nginx.conf', import.meta.url), 'utf8').replaceAll(
      '$request_id',
      'NONCE',
    );
    for (const name of Object.keys(headers).filter(name => /policy$/.test(name))) {
      expect(nginx).toContain(String(headers[name]).replaceAll(/nonce-[^']+/g, 'nonce-NONCE'));
    }
    // Four header names end in "policy"; without this count, a missing one would go unnoticed by
    // the loop.
    expect.assertions(4);
  });

  it('sends the compressed copy of a file, to be kept for ever when its name holds its hash', async () => {
    const { body, headers } = await ask('/main-ABCD2345.js');
    expect(body).toBe('compressed');
    expect(headers).toMatchObject({
      'content-encoding': 'br',
      'content-type': expect.stringContaining('javascript'),
      'cache-control': expect.stringContaining('immutable'),
    });
  });

  it.each([
    ['/offline.html', 200],
    ['/index.html', 404],
    ['/nowhere', 404],
  ])('answers %s with %i', async (url, status) => expect((await ask(url)).statusCode).toBe(status));
});
