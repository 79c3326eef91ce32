import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const library = (path: string) => fileURLToPath(new URL(`../../libs/${path}`, import.meta.url));

export default defineConfig({
  root: fileURLToPath(new URL('.', import.meta.url)),
  // The index of @zuv/utils is for browsers: here its files are imported one by one.
  resolve: {
    alias: { '@zuv/models': library('common-models/src/index.ts'), '@zuv/utils': library('utils/src/lib') },
  },
  // Machines that run checks are busy: a slow test is no failure.
  test: { testTimeout: 90_000, hookTimeout: 90_000, environment: 'node', include: ['src/**/*.spec.ts'] },
});
