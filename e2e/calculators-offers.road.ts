import { expect, road } from './road';

road('a saver opens a calculator, the guide and the credit offer', async ({ page, backEnd, look }) => {
  await backEnd.turn({ edition: 'xiq', config: { qebBaseUrl: '/public/portail' } });
  await backEnd.signIn();
  await page.goto('#/mes-outils/calculettes');
  const links = page.getByRole('link', { name: 'Ouvrir la calculette' });
  await expect(links).toHaveCount(3);
  await look('tools-calculators');
  const [portal] = await Promise.all([page.context().waitForEvent('page'), links.first().click()]);
  await expect(portal.getByRole('status')).toContainText(/Bonjour Camille.*abondement/);
  await portal.close();

  await page.goto('#/mes-outils');
  await expect(page.getByRole('link', { name: /Épargne groupe/ })).toHaveAttribute(
    'href',
    '#/dispositif/PEG',
  );
  await look('tools-guide');

  await page.goto('#/mes-outils/offres-partenaires');
  await expect(page.getByRole('img', { name: 'Découvrir l’offre de prêt' })).toBeVisible();
  await look('tools-offers');
  await page.getByRole('link', { name: 'Découvrir l’offre de prêt' }).click();
  await backEnd.turn({ failures: [{ path: '/public/external/offre_vrel', status: 503, times: 1 }] });
  await page.getByRole('button', { name: 'Voir l’offre' }).click();
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByRole('heading', { name: 'Le prêt personnel Vrel' })).toBeVisible();
});

road('an area that a saver does not have leads home', async ({ page, backEnd }) => {
  await backEnd.turn({ edition: 'wuz' });
  await backEnd.signIn('10000015');
  for (const address of [
    'simuler-retraite',
    'demande-rente',
    'mes-outils/calculettes',
    'mes-outils/offre-vrel',
  ]) {
    await page.goto('about:blank');
    await page.goto(`#/${address}`);
    await expect(page).toHaveURL(/#\/dashboard$/);
  }
});
