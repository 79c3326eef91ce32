import { expect, road } from './road';

road('a saver reads the guide that her company sent with its message', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000023');
  await page.goto('#/journal');
  await page.locator('label').getByText('Opérations', { exact: true }).click();
  await page.getByRole('button', { name: /intéressement/ }).click();
  await page.getByRole('button', { name: 'Lire le mot de votre entreprise' }).click();

  // The content policy must let the viewer's worker and fonts through.
  const font = page.waitForResponse(/\/pdf\/fonts\//);
  await page.getByRole('button', { name: /Afficher.*guide/ }).click();
  await expect(page.locator('app-pdf-page')).toHaveCount(3);
  expect((await font).ok()).toBe(true);
  await page.getByText('Ce guide vous aide').click({ clickCount: 3 });
  expect(await page.evaluate(() => String(getSelection()))).toContain('à faire votre choix');
  await look('company-message');
});
