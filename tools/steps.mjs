// What the commands have in common. It runs before anything is installed: Node alone.
import { spawnSync } from 'node:child_process';
import { readdirSync, statSync, utimesSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
process.chdir(root);

/** Installs the packages where the lock file has changed since the last time. */
export function install() {
  const installed = 'node_modules/.package-lock.json';
  if (changedAt('package-lock.json') <= changedAt(installed)) return;
  console.log('Installing packages …');
  // `npm ci` would fetch all of them again for one that has changed.
  // Windows has npm as a script of its shell, not as a program.
  run('npm install --no-save --no-audit --no-fund --loglevel=error', [], { shell: true });
  utimesSync(installed, new Date(), new Date());
}

/** Builds the application where its sources have changed since the script left its stamp. */
export function build(script = 'tools/build.mjs', stamp = 'dist/built') {
  const sources = [
    'apps/qeb',
    'libs',
    'tools',
    'package.json',
    'package-lock.json',
    'angular.json',
    'capacitor.config.json',
    'tsconfig.json',
  ];
  if (Math.max(...sources.map(changedAt)) <= changedAt(stamp)) return;
  console.log('Building …');
  run(process.execPath, [script]);
}

/** Loads a TypeScript file of the back end, or one that runs without a browser, into this process. */
export async function importSource(file) {
  const { tsImport } = await import('tsx/esm/api');
  // An address, since a path of Windows would be taken for one, and "#" or "%" in a folder's name would count.
  return tsImport(new URL(`../${file}`, import.meta.url).href, {
    parentURL: import.meta.url,
    tsconfig: join(root, 'apps/backend/tsconfig.json'),
  });
}

/** Gives a port that nobody uses. It fails where the one asked for is taken. */
export function freePort(wanted = 0) {
  return new Promise((resolve, reject) => {
    const server = createServer().on('error', reject);
    server.listen(wanted, 'localhost', () => {
      const { port } = server.address();
      server.close(() => resolve(port));
    });
  });
}

/** Runs a command without a word. Where it fails, its output says why, and this process ends. */
export function run(command, args, options) {
  const { status, error, stdout, stderr } = spawnSync(command, args, {
    ...options,
    encoding: 'utf8',
    maxBuffer: Infinity,
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  if (status === 0) return;
  console.error(error?.message ?? stdout + stderr);
  process.exit(status ?? 1);
}

/** When the newest thing in a file or folder changed; 0 where there is none. */
function changedAt(path) {
  const stat = statSync(path, { throwIfNoEntry: false });
  if (!stat) return 0;
  if (!stat.isDirectory()) return stat.mtimeMs;
  const inside = readdirSync(path, { recursive: true });
  return Math.max(stat.mtimeMs, ...inside.map(name => statSync(join(path, name)).mtimeMs));
}
