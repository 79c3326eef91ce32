/*
 * Walks from the origins of a plan to the home page in English, calls `look` on both, and prints
 * the requested addresses that contain `OI-`.
 */
import { expect, road } from './road';
road('pics', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  const asked: string[] = []; page.on('request', r => r.url().includes('OI-') && asked.push(r.url()));
  await page.goto('/#/dispositif/PERCOL/origine'); await expect(page.locator('app-origine-carte').first()).toBeVisible();
  await page.locator('app-origine-carte h2').nth(1).click();
  await look('origine');
  await page.evaluate(() => { localStorage.setItem('zuv.langue','en-GB'); localStorage.setItem('langue','en-GB'); });
  // The reload starts the app anew with the stored language.
  await page.goto('/#/dashboard'); await page.reload();
  await page.getByRole('dialog').getByRole('button').first().click();
  await look('home-en'); console.log(asked);
});
