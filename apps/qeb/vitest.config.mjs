// Beside what angular.json says: a local back end, and the page of the specs at its address (src/testing).
import { importSource } from '../../tools/steps.mjs';

const { createBackEnd } = await importSource('apps/backend/src/server.ts');
const backEnd = await createBackEnd();
await backEnd.listen({ host: 'localhost', port: 0 });
// It ends with the specs.
backEnd.server.unref();

export default {
  test: {
    // On a busy machine, loading the application's modules alone takes many seconds.
    testTimeout: 90_000,
    hookTimeout: 90_000,
    // What one file leaves behind, a request on its way for one, would reach the savers of the next.
    isolate: true,
    // Each file gets a context of its own, not a process: loading jsdom anew took half of the time.
    pool: 'vmForks',
    vmMemoryLimit: '1GB',
    environmentOptions: { jsdom: { url: `http://localhost:${backEnd.server.address().port}` } },
  },
};
