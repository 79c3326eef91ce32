// `npm test`: every check of the project. What fails is printed whole at the end.
import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { stripVTControlCharacters } from 'node:util';
import { installBrowser } from './browser.mjs';
import { install } from './steps.mjs';

const packages = 'node_modules';
const build = 'production build and its budgets';
// The longest first.
const checks = {
  'specs of the application and its libraries': `${packages}/@angular/cli/bin/ng.js test --no-progress`,
  [build]: 'tools/build.mjs --no-progress',
  lint: `${packages}/eslint/bin/eslint.js .`,
  types: `${packages}/@angular/compiler-cli/bundles/src/bin/ngc.js -p apps/qeb/tsconfig.spec.json --noEmit`,
  'types of the back end': `${packages}/typescript/bin/tsc -p apps/backend`,
  'types of the roads': `${packages}/typescript/bin/tsc -p e2e`,
  'specs of the back end': `${packages}/vitest/vitest.mjs run --root apps/backend`,
  formatting: `${packages}/prettier/bin/prettier.cjs --check --log-level=warn .`,
  texts: 'tools/check-texts.mjs',
};
const roads = `${packages}/@playwright/test/cli.js test --config e2e`;

install();
await import('./icons.mjs');
installBrowser();

const results = [];
const waiting = Object.entries(checks);
await Promise.all(Array.from({ length: Math.ceil(availableParallelism() / 2) }, work));
// The roads drive the built application, and want the machine for themselves.
if (results.find(({ name }) => name === build).ok) await check('roads through the application', roads);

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
    const child = spawn(process.execPath, command.split(' '), { env: { ...process.env, FORCE_COLOR: '0' } });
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
