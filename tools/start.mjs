// `npm start`: the application and its back end on one address. PORT chooses another one.
import { build, importBackEnd, install } from './steps.mjs';

install();
build();
process.env.SITE = 'dist/qeb';
await importBackEnd('main.ts');
