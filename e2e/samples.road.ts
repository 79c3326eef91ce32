import { spawn } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { createInterface } from 'node:readline';
import { freePort } from '../tools/steps.mjs';
import { faultsOf } from './page-checks';
import { expect, road } from './road';

const FAMILIES = readdirSync('apps/qeb/src/app/samples').flatMap(
  file => /^(.+)\.samples\.ts$/.exec(file)?.[1] ?? [],
);

/** They belong to a development build, which has a server of its own. */
const samples = road.extend<object, { site: string }>({
  site: [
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
    // It builds first where sources have changed; `npm test` has done so beside its other checks.
    { scope: 'worker', timeout: 600_000 },
  ],
  baseURL: ({ site }, use) => use(site),
});

// One after the other, on one server.
samples.describe.configure({ mode: 'default' });

for (const family of FAMILIES) {
  samples(`the widgets of "${family}" are sound in every state`, async ({ page, backEnd }) => {
    await backEnd.signIn();
    await page.goto(`#/samples/${family}`);
    await page.getByRole('heading', { level: 1 }).first().waitFor();
    await expect(page).toHaveURL(new RegExp(`/samples/${family}$`));
    for (const width of [390, 1280]) {
      await page.setViewportSize({ width, height: 900 });
      if (process.env['PICTURES']) {
        await page.screenshot({ path: `e2e/pictures/samples-${family}-${width}.png`, fullPage: true });
      }
      await expect
        .configure({ soft: true })
        .poll(() => faultsOf(page), `${width} px wide`)
        .toEqual([]);
    }
  });
}
