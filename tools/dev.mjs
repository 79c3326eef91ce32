// `npm run dev`: rebuilds the application and restarts the local back end on each change. `ng serve` gets its arguments.
import { spawn } from 'node:child_process';
import { parseArgs } from 'node:util';
import { freePort, install } from './steps.mjs';

install();
await import('./icons.mjs');

const args = process.argv.slice(2);
const { port = 4200 } = parseArgs({ args, strict: false, options: { port: { type: 'string' } } }).values;
// Links that savers are sent lead to the pages, which the development server has.
process.env.LOCAL_ADDRESS ??= `http://localhost:${port}`;

// The back end would only wait there for a change of its files.
const backEndPort = process.env.PORT ?? 4300;
await freePort(backEndPort).catch(() => {
  console.error(
    `Port ${backEndPort} is taken. Stop what uses it, or choose another one: PORT=4301 npm run dev`,
  );
  process.exit(1);
});

const start = (...args) => spawn(process.execPath, args, { stdio: 'inherit' });
const children = [
  start(
    'node_modules/tsx/dist/cli.mjs',
    'watch',
    '--clear-screen=false',
    '--tsconfig=apps/backend/tsconfig.json',
    'apps/backend/src/main.ts',
  ),
  start('node_modules/@angular/cli/bin/ng.js', 'serve', ...args),
];
const stop = () => children.forEach(child => child.kill());
for (const child of children) child.on('exit', stop);
process.on('SIGINT', stop).on('SIGTERM', stop);
