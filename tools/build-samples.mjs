// The application with its pages of samples: only a development build has them.
import { writeFileSync } from 'node:fs';
import './icons.mjs';
import { run } from './steps.mjs';

run(process.execPath, [
  'node_modules/@angular/cli/bin/ng.js',
  'build',
  '--configuration=development',
  '--output-path=dist/samples',
  '--source-map=false',
  '--no-progress',
]);
writeFileSync('dist/built-samples', '');
