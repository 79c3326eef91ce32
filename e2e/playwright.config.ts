import { fileURLToPath } from 'node:url';
import { defineConfig } from '@playwright/test';
import { findBrowser } from '../tools/browser.mjs';
import { freePort } from '../tools/steps.mjs';

// Chosen once: the workers read this file too, and inherit it.
const port = (process.env['ROADS_PORT'] ??= String(await freePort()));

export default defineConfig({
  testMatch: '*.road.ts',
  outputDir: '../.cache/roads',
  fullyParallel: true,
  // Machines that run checks are busy: what comes late is no failure.
  timeout: 150_000,
  expect: { timeout: 15_000 },
  forbidOnly: !!process.env['CI'],
  reporter: 'list',
  use: {
    baseURL: `http://localhost:${port}`,
    locale: 'fr-FR',
    timezoneId: 'Europe/Paris',
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: { executablePath: findBrowser() },
    screenshot: 'only-on-failure',
    // Recording costs every road its time: rerun the one that failed with `--trace on`.
    trace: 'off',
  },
  webServer: {
    command: 'node tools/start.mjs',
    cwd: fileURLToPath(new URL('..', import.meta.url)),
    // The phones' roads have the back end at an address of its own.
    env: { PORT: port, LOCAL_ORIGINS: `http://localhost:${port}` },
    url: `http://localhost:${port}`,
    // It builds first where sources have changed.
    timeout: 300_000,
  },
});
