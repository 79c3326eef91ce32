// `npm test`: every check of the project. What fails is printed whole at the end.
// `npm test -- versement payment`: lint, specs and roads only of the files with one of these words in their path.
import { spawn } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join, relative } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { installBrowser } from './browser.mjs';
import { install } from './steps.mjs';

const ng = 'node_modules/@angular/cli/bin/ng.js';
const tsc = 'node_modules/typescript/bin/tsc';

install();
await import('./icons.mjs');
installBrowser();

const words = process.argv.slice(2);
const files = ['apps', 'libs', 'e2e']
  .flatMap(folder => readdirSync(folder, { recursive: true }).map(name => join(folder, name)))
  .filter(file => /\.(ts|html)$/.test(file) && words.some(word => file.includes(word)));
if (words.length && !files.length) {
  console.error(`No file has ${words.join(' or ')} in its path.`);
  process.exit(1);
}

/** The whole command; for an area, the command on its files of this kind, or nothing where it has none. */
function narrowed(whole, kind, command = own => [...whole, ...own]) {
  const own = files.filter(file => kind.test(file));
  return words.length ? own.length > 0 && command(own) : whole;
}

const specs = [ng, 'test', '--no-progress'];
const samples = ['tools/build-samples.mjs'];
const lint = ['node_modules/eslint/bin/eslint.js'];
const roads = narrowed(['node_modules/@playwright/test/cli.js', 'test', '--config=e2e'], /\.road\.ts$/);
const builds = {
  'production build and its budgets': roads && ['tools/build.mjs', '--no-progress'],
  'build of the samples': narrowed(samples, /samples\.road\.ts$/, () => samples),
};
// The longest first.
const checks = {
  'specs of the application and its libraries': narrowed(specs, /^(apps.qeb|libs).*\.spec\.ts$/, own => [
    ...specs,
    ...own.map(file => `--include=${relative('apps/qeb/src', file)}`),
  ]),
  // The cache doesn't see that a type has changed in another file: the whole run does without it.
  lint: narrowed(lint, /^(?!apps.qeb.public)/, own => [
    ...lint,
    '--cache',
    '--cache-location=.cache/lint',
    ...own,
  ]),
  ...builds,
  'specs of the back end': narrowed(
    ['node_modules/vitest/vitest.mjs', 'run', '--root=apps/backend'],
    /^apps.backend.*\.spec\.ts$/,
  ),
  types: [
    'node_modules/@angular/compiler-cli/bundles/src/bin/ngc.js',
    '-p',
    'apps/qeb/tsconfig.spec.json',
    '--noEmit',
  ],
  formatting: [
    'node_modules/prettier/bin/prettier.cjs',
    '--check',
    '--log-level=warn',
    '--cache',
    '--cache-location=.cache/format',
    '.',
  ],
  'types of the back end': [tsc, '-p', 'apps/backend'],
  'types of the roads': [tsc, '-p', 'e2e'],
  texts: ['tools/check-texts.mjs'],
  'order of the texts': ['tools/sort-texts.mjs', '--check'],
};

const results = [];
const waiting = Object.entries(checks).filter(([, command]) => command);
await Promise.all(Array.from({ length: Math.ceil(availableParallelism() / 2) }, work));
// The roads drive the built application, and want the machine for themselves.
if (roads && results.every(({ name, ok }) => ok || !(name in builds))) {
  await check('roads through the application', roads);
}

for (const { name, output } of results.filter(({ ok }) => !ok)) {
  console.log(`\n${'='.repeat(100)}\nFAILED: ${name}\n\n${output.trim()}`);
}
const sum = count => results.reduce((total, result) => total + result[count], 0);
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
process.exitCode = results.every(({ ok }) => ok) ? 0 : 1;

async function work() {
  for (let next = waiting.shift(); next; next = waiting.shift()) await check(...next);
}

async function check(name, command) {
  const start = Date.now();
  const { status, output } = await outputOf(command);
  const tests = countTests(output);
  // A runner that found nothing to run has checked nothing.
  const ok = status === 0 && tests?.passed !== 0;
  results.push({ name, output, ok, passed: tests?.passed ?? 0, failed: tests?.failed || (ok ? 0 : 1) });
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} (${Math.round((Date.now() - start) / 1000)} s)`);
}

function outputOf(command) {
  return new Promise(resolve => {
    const child = spawn(process.execPath, command, { env: { ...process.env, FORCE_COLOR: '0' } });
    let output = '';
    const add = text => (output += text);
    child.stdout.setEncoding('utf8').on('data', add);
    child.stderr.setEncoding('utf8').on('data', add);
    child.on('close', status => resolve({ status, output: stripVTControlCharacters(output) }));
  });
}

/** Reads the closing lines of Vitest ("Tests  1 failed | 41 passed (42)") and of Playwright ("  41 passed (9.1s)"). */
function countTests(output) {
  const closing = output.match(/^ +Tests .*$|^ +\d+ (passed|failed)\b.*$/gm);
  if (!closing) return undefined;
  const count = word => Number(new RegExp(`(\\d+) ${word}`).exec(closing.join('\n'))?.[1] ?? 0);
  return { passed: count('passed'), failed: count('failed') };
}
