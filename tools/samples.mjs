// The pages of samples, served as the application is. Only a development build has them.
import './icons.mjs';
import { importSource, run } from './steps.mjs';

run(process.execPath, [
  'node_modules/@angular/cli/bin/ng.js',
  'build',
  '--configuration=development',
  '--output-path=dist/samples',
  '--no-progress',
]);
process.env.SITE = 'dist/samples/browser';
await importSource('apps/backend/src/main.ts');
