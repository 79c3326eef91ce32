import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { freePort } from '../tools/steps.mjs';
import { faultsOf } from './page-checks';
import { expect, road } from './road';

/** They belong to a development build, which has a server of its own. */
const samples = road.extend({
  baseURL: [
    async ({}, use) => {
      const port = await freePort();
      const address = `http://localhost:${port}`;
      const server = spawn(process.execPath, ['tools/samples.mjs'], {
        env: { ...process.env, PORT: String(port) },
        stdio: ['ignore', 'pipe', 'inherit'],
      });
      await new Promise<void>((started, failed) => {
        server.on('exit', failed);
        createInterface(server.stdout).on('line', line => line.includes(address) && started());
      });
      await use(address);
      server.kill();
    },
    { scope: 'test', timeout: 600_000 },
  ],
});

samples('every widget is sound in every state', async ({ page, backEnd }) => {
  samples.setTimeout(600_000);
  await backEnd.signIn();
  await page.goto('#/samples');
  const links = page.getByRole('navigation', { name: 'Samples' }).getByRole('link');
  await links.first().waitFor();
  for (const family of await links.allInnerTexts()) {
    // A first page: moving from one to the next is animated.
    await page.goto('about:blank');
    await page.goto(`#/samples/${family}`);
    await page.getByRole('heading', { level: 1 }).first().waitFor();
    for (const width of [390, 1280]) {
      await page.setViewportSize({ width, height: 900 });
      if (process.env['PICTURES']) {
        await page.screenshot({ path: `e2e/pictures/samples-${family}-${width}.png`, fullPage: true });
      }
      expect.soft(await faultsOf(page), `${family}, ${width} px wide`).toEqual([]);
    }
  }
});
