/*
 * Checks that links in several parts of the application lead to pages that load completely. Each
 * test signs in, gathers the hash addresses found in one part of the page, and hands the finished
 * list to a walk that opens them one after another. The gathering must end before the walk begins,
 * because the walk leaves the page that holds the links.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, road } from './road';

/** The addresses of our own pages that the links in a part of the page lead to, shown or folded away. */
async function addressesIn(part: Locator): Promise<string[]> {
  const links = part.locator('a[href^="#/"], a[href^="/#/"]');
  // evaluateAll doesn't wait and would accept an empty list. A part without links fails here
  // instead of passing with nothing to follow.
  await links.first().waitFor({ state: 'attached' });
  const all = await links.evaluateAll(found => found.map(link => (link as HTMLAnchorElement).hash));
  // Opening the logout address would end the session that the remaining addresses need.
  return [...new Set(all)].filter(address => address !== '#/logout');
}

/** Each address opens a page of its own area, with a title and all of its data. */
async function follow(page: Page, addresses: string[], atRest: () => Promise<void>): Promise<void> {
  // Only the first segment of an address is compared further down: '#/dispositif/PEG' splits into
  // '#', 'dispositif' and 'PEG', and 'dispositif' has to stand in the final address.
  for (const address of addresses) {
    await road.step(address, async () => {
      await page.goto(address);
      await atRest();
      // An address without a route ends on the home page.
      await expect(page).toHaveURL(new RegExp(`#/${address.split(/[/?]/)[1]}\\b`));
      await expect(page.locator('main h1').first()).toBeAttached();
      await expect(page.locator('.wait, .busy')).toHaveCount(0);
      await expect(page.locator('app-nothing[role=alert]')).toHaveCount(0);
    });
  }
}

road('every entry of "Agir" and of its sheets leads to a page', async ({ page, backEnd, atRest }) => {
  await backEnd.signIn();
  await page.goto('#/profil');
  const sheet = page.getByRole('dialog');
  const further = sheet.locator('li > button');
  await page.evaluate(() => scrollTo(0, 200));
  await page.locator('#btn-act').click();
  await expect(further).toHaveCount(2);
  await expect(page.locator('#btn-act'), 'the sheet hangs under it').toBeInViewport();
  const addresses = await addressesIn(sheet);
  for (const place of [0, 1]) {
    await further.nth(place).click();
    // addressesIn would be content with links of the first level, so that level has to be gone
    // first.
    await expect(sheet.getByRole('link', { name: 'Verser' })).toHaveCount(0);
    await atRest();
    addresses.push(...(await addressesIn(sheet)));
    await page.reload();
    await page.locator('#btn-act').click();
    await expect(further).toHaveCount(2);
  }
  await page.keyboard.press('Escape');
  await follow(page, [...new Set(addresses)], atRest);
});

for (const [where, start, part] of [
  ['the header', '#/profil', 'app-page-header'],
  ['the profile', '#/profil', 'main'],
  ['the home page, its alerts and cards', '#/dashboard', 'app-dashboard'],
  ['the history and its events', '#/journal', 'main'],
  ['the help centre', '#/help', 'main'],
] as const) {
  road(`every link of ${where} leads to a page`, async ({ page, backEnd, atRest }) => {
    await backEnd.signIn();
    await page.goto(start);
    await page.locator('main h1').first().waitFor({ state: 'attached' });
    await atRest();
    await follow(page, await addressesIn(page.locator(part)), atRest);
  });
}
