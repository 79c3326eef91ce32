// `npm run build`: the application as it is delivered, with a Brotli copy beside each file that gains from one.
import { readdirSync, rmSync, writeFileSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { install, run } from './steps.mjs';

install();
await import('./icons.mjs');
const { build: bundle } = await import('esbuild');
const { finishPage } = await import('./finish-page.mjs');

const compress = promisify(brotliCompress);
rmSync('dist/built', { force: true });
// Without settings of a deployment, the local back end stands in for the outside services that it knows.
const settings = JSON.parse(await readFile(process.env.SETTINGS || 'tools/local-settings.json', 'utf8'));
const DEPLOYMENT = JSON.stringify(settings);
run(process.execPath, [
  'node_modules/@angular/cli/bin/ng.js',
  'build',
  `--define=DEPLOYMENT=${DEPLOYMENT}`,
  ...process.argv.slice(2),
]);
// The service worker stands at the root of the site, under the name that the push service knows.
await bundle({
  entryPoints: ['apps/qeb/src/push-worker/worker.ts'],
  outfile: 'dist/qeb/firebase-messaging-sw.js',
  define: { DEPLOYMENT },
  // The browser takes a worker for a new one when its text differs, and only a new one fetches the offline page again.
  banner: { js: `// ${new Date().toISOString()}` },
  bundle: true,
  minify: true,
});
await finishPage('dist/qeb', settings);

// Pages are left out: each answer gets a nonce of its own.
const files = readdirSync('dist/qeb', { recursive: true }).filter(name =>
  /\.(m?js|css|svg|json|txt)$/.test(name),
);
await Promise.all(
  files.map(async name => {
    const path = join('dist/qeb', name);
    const content = await readFile(path);
    const compressed = await compress(content);
    if (compressed.length < content.length) await writeFile(`${path}.br`, compressed);
  }),
);
// `npm start` takes this build for its own, unless it was made for a deployment.
if (!process.env.SETTINGS) writeFileSync('dist/built', '');
console.log('The site is in dist/qeb');
