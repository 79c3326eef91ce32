import { expect, road } from './road';

road('the application starts for somebody who is signed out', async ({ page, look }) => {
  await page.goto('/');
  await expect(page.locator('app-root')).toBeAttached();
  await look('start');
});
