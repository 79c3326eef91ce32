// `npm run dev`: rebuilds the application and restarts the local back end on each change.
import { spawn } from 'node:child_process';
import './icons.mjs';

// Links that savers are sent lead to the pages, which the development server has.
process.env.LOCAL_ADDRESS ??= 'http://localhost:4200';

const start = (...args) => spawn(process.execPath, args, { stdio: 'inherit' });
const children = [
  start(
    'node_modules/tsx/dist/cli.mjs',
    'watch',
    '--clear-screen=false',
    '--tsconfig=apps/backend/tsconfig.json',
    'apps/backend/src/main.ts',
  ),
  start('node_modules/@angular/cli/bin/ng.js', 'serve'),
];
const stop = () => children.forEach(child => child.kill());
for (const child of children) child.on('exit', stop);
process.on('SIGINT', stop).on('SIGTERM', stop);
