// `npm start`: the application and its back end on one address. PORT chooses another one.
import { build, importSource, install } from './steps.mjs';

install();
build();
process.env.SITE = 'dist/qeb';
await importSource('apps/backend/src/main.ts');
