import { watchTraffic } from '../tools/traffic.mjs';
import { expect, road } from './road';

road('the first page costs a phone little', async ({ page }) => {
  const traffic = await watchTraffic(page);
  await page.goto('/', { waitUntil: 'networkidle' });
  await expect(page).toHaveURL(/#\/connexion/);

  // `npm run bench` shows the times that go with them.
  expect(traffic.scripts).toBeLessThan(130);
  expect(traffic.all).toBeLessThan(180);
  expect(traffic.requests).toBeLessThanOrEqual(11);
});
