// The pages of samples, served as the application is.
import { build, importSource } from './steps.mjs';

build('tools/build-samples.mjs', 'dist/built-samples');
process.env.SITE = 'dist/samples/browser';
await importSource('apps/backend/src/main.ts');
