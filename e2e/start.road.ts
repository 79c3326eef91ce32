/*
 * Checks what the browser fetches and where it lands when the app opens: the weight of the first
 * page, addresses cut short, a narrow screen and areas loaded ahead. The traffic is watched from
 * before the page opens, since requests made earlier would be missed.
 */
import { watchTraffic } from '../tools/traffic.mjs';
import { expect, road } from './road';

road('the first page opens with little, and for everybody', async ({ page, look }) => {
  const traffic = await watchTraffic(page);
  await page.goto('/', { waitUntil: 'networkidle' });
  await expect(page).toHaveURL(/#\/connexion/);

  // `npm run bench` shows the times that go with them.
  expect(traffic.scripts).toBeLessThan(130);
  expect(traffic.all).toBeLessThan(180);
  // 11 of the page itself. A browser with windows also asks for its icon.
  expect(traffic.requests).toBeLessThanOrEqual(12);
  await look('identifier');
});

road('an address that has lost its identifier leads home', async ({ backEnd, page }) => {
  await backEnd.signIn('10000011');
  for (const area of ['amed', 'call-back', 'dispositif', 'prime']) {
    await page.goto(`/#/${area}`);
    await expect(page).toHaveURL(/#\/dashboard$/);
    await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
  }
});

road('two logos and the languages fit the narrowest screen', async ({ backEnd, page }) => {
  await backEnd.turn({ edition: 'jyx' });
  await page.setViewportSize({ width: 320, height: 640 });
  await page.goto('/#/connexion', { waitUntil: 'networkidle' });
  await expect(page.getByRole('combobox')).toHaveValue('fr-FR');
  // A ratio of 1 wants the whole box on the screen; by default a visible edge would do.
  await expect(page.getByRole('combobox')).toBeInViewport({ ratio: 1 });
});

road(
  'an area that savers open from the home page is there before they ask',
  async ({ atRest, backEnd, page }) => {
    const files: string[] = [];
    page.on('request', request => {
      // Matches addresses that end in `.js` or `.json`; one with a query after it isn't counted.
      if (/\.js(on)?$/.test(request.url())) files.push(request.url());
    });
    await backEnd.signIn();
    await page.goto('/#/dashboard');
    await expect.poll(() => files.join(), 'the last of them').toContain('egain/smb.json');
    await atRest();
    // Emptied in place, because the listener goes on pushing to this same array.
    files.length = 0;
    await page.goto('/#/profil');
    await expect(page.getByRole('link', { name: 'État civil' })).toBeVisible();
    expect(files).toEqual([]);
  },
);
