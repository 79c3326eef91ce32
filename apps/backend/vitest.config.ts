import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const library = (name: string) => fileURLToPath(new URL(`../../libs/${name}/src/index.ts`, import.meta.url));

export default defineConfig({
  root: fileURLToPath(new URL('.', import.meta.url)),
  resolve: { alias: { '@zuv/models': library('common-models'), '@zuv/utils': library('utils') } },
  test: { environment: 'node', include: ['src/**/*.spec.ts'] },
});
