import { watchTraffic } from '../tools/traffic.mjs';
import { expect, road } from './road';

road('the first page opens with little, and for everybody', async ({ page, look }) => {
  const traffic = await watchTraffic(page);
  await page.goto('/', { waitUntil: 'networkidle' });
  await expect(page).toHaveURL(/#\/connexion/);

  // `npm run bench` shows the times that go with them.
  expect(traffic.scripts).toBeLessThan(130);
  expect(traffic.all).toBeLessThan(180);
  expect(traffic.requests).toBeLessThanOrEqual(11);
  await look('identifier');
});
