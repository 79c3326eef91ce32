import { randomBytes } from 'node:crypto';
import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import files from '@fastify/static';
import type { FastifyInstance } from 'fastify';

/** Stands in the built pages where the nonce of this one answer belongs. */
const NONCE = 'CSP_NONCE';

/** What may run and load in a page. docs/nginx.conf sends the same. */
const contentPolicy = (nonce: string) =>
  [
    `default-src 'self'`,
    // Whatever a trusted script loads is trusted too: chunks of the application, outside services.
    `script-src 'nonce-${nonce}' 'strict-dynamic'`,
    `style-src 'self' 'nonce-${nonce}'`,
    // Alerts and articles carry style attributes.
    `style-src-attr 'unsafe-inline'`,
    `img-src 'self' data: blob: https:`,
    `media-src 'self' data: blob: https:`,
    `frame-src 'self' blob: https:`,
    `worker-src 'self'`,
    `object-src 'none'`,
    `base-uri 'self'`,
    `form-action 'self' https:`,
    `frame-ancestors 'none'`,
  ].join('; ');

/** Serves the built application from `folder` as a real web server must, so that what runs here runs there. */
export function site(folder: string): (app: FastifyInstance) => Promise<void> {
  return async app => {
    const pages = readdirSync(folder).filter(name => name.endsWith('.html'));
    for (const page of pages) {
      app.get(page === 'index.html' ? '/' : `/${page}`, async (_request, reply) => {
        const nonce = randomBytes(16).toString('base64');
        const html = await readFile(join(folder, page), 'utf8');
        return reply
          .headers({
            'Content-Security-Policy': contentPolicy(nonce),
            'Cross-Origin-Opener-Policy': 'same-origin-allow-popups',
            'Permissions-Policy': 'geolocation=(), camera=(), microphone=(), payment=(self)',
            'Referrer-Policy': 'strict-origin',
            'X-Content-Type-Options': 'nosniff',
            'Cache-Control': 'no-cache',
          })
          .type('text/html; charset=utf-8')
          .send(html.replaceAll(NONCE, nonce));
      });
    }
    await app.register(files, {
      root: resolve(folder),
      index: false,
      preCompressed: true,
      allowedPath: path => !path.endsWith('.html'),
      cacheControl: false,
      setHeaders: (reply, path) => {
        reply.header('X-Content-Type-Options', 'nosniff');
        // Their names hold a hash of their content.
        const isForever = /\/(media\/[^/]+|(main|chunk|styles)-\w+\.(js|css))(\.br)?$/.test(path);
        reply.header(
          'Cache-Control',
          isForever ? 'public, max-age=31536000, immutable' : 'public, max-age=3600',
        );
      },
    });
  };
}
