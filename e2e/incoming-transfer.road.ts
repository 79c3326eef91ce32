import type { Page } from '@playwright/test';
import { expect, road } from './road';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const asks = (page: Page, name: RegExp) => expect(page.getByRole('heading', { name })).toBeVisible();

road('a saver asks for her former plan to be transferred', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await backEnd.turn({ failures: [{ path: '/api/individu/per/contrats', status: 503 }] });
  await page.goto('#/journal');
  await press(page, 'Agir');
  await page
    .getByRole('dialog')
    .getByText(/transfert d’un ancien plan/)
    .click();
  await page.getByRole('link', { name: /Transférer un ancien plan/ }).click();
  await expect(page.getByRole('button', { name: 'Réessayer' })).toBeVisible();
  await page.getByLabel('Type de transfert').selectOption('epargne');
  await expect(page.getByRole('button', { name: 'Suivant' })).toBeDisabled();
  await page.getByRole('radio', { name: /PEE ou PERCO/ }).check();
  await look('transfert-accueil');
  await press(page, 'Suivant');

  const download = page.waitForEvent('download');
  await press(page, 'Télécharger le formulaire');
  expect((await download).suggestedFilename()).toBe('Demande de transfert PEE ou PERCO.pdf');
  await expect(page.getByRole('button', { name: 'Envoyer ma demande' })).toBeDisabled();
  await page
    .locator('input[type=file]')
    .setInputFiles({ name: 'releve.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await backEnd.turn({
    failures: [{ path: '/api/transfertsEntrants', method: 'POST', status: 503, times: 1 }],
  });
  await press(page, 'Envoyer ma demande');
  await expect(page.getByText(/Votre demande n’a pas pu être envoyée/)).toBeVisible();
  await look('transfert-documents');
  await page.getByRole('button', { name: 'Envoyer ma demande' }).dblclick();
  await asks(page, /Votre demande de transfert est envoyée/);
  await look('transfert-synthese');

  await press(page, 'Revenir à l’accueil');
  await expect(page).toHaveURL(/dashboard/);
  await page.goto('#/demande-transfert-entrant');
  await expect(page.getByText('Vous avez déjà demandé un transfert.')).toBeVisible();
});

road(
  'an older contract goes into the contract that can take it, without a document',
  async ({ page, backEnd, look }) => {
    await backEnd.signIn('10000079');
    await page.goto('#/demande-transfert-entrant');
    await press(page, 'Voir le suivi');
    await expect(page.getByRole('dialog').getByRole('listitem')).toHaveCount(2);
    await look('transfert-demandes');
    await page.keyboard.press('Escape');

    const contract = page.getByLabel('Contrat qui reçoit');
    await contract.selectOption('C-3792');
    await expect(page.getByText(/ne peut pas recevoir de transfert/)).toBeVisible();
    await expect(page.getByRole('button', { name: 'Suivant' })).toBeHidden();
    await look('transfert-contrat');
    await contract.selectOption('C-3791');
    await press(page, 'Suivant');

    // Another window sends the same.
    const { id } = (await (await page.request.get('/api/individu')).json()) as { id: string };
    const data = { canal: 'WEBSAL', idCasDeblocage: 'SM-110' };
    await page.request.post(`/api/transfertsEntrants/${id}/contrats/C-3791/A-3791`, { data });
    await press(page, 'Envoyer ma demande');
    await expect(page.getByText(/vient d’être enregistrée/)).toBeVisible();
    await look('transfert-deja');

    const sent = page.waitForRequest(/contrats\/C-3791\/A-3791$/);
    await press(page, 'Envoyer ma demande');
    expect((await sent).postDataJSON()).toEqual(data);
    await asks(page, /Votre demande de transfert est envoyée/);
  },
);

road('a request is sent though the saver goes on to another page meanwhile', async ({ page, backEnd }) => {
  await backEnd.signIn('10000079');
  await page.goto('#/demande-transfert-entrant');
  await page.getByLabel('Contrat qui reçoit').selectOption('C-3791');
  await press(page, 'Suivant');
  await backEnd.turn({ delays: [{ path: '/api/transfertsEntrants', ms: 1000 }] });
  const look = page.waitForRequest(/transfertsEntrants$/);
  const sent = page.waitForResponse(/contrats\/C-3791\/A-3791$/);
  await press(page, 'Envoyer ma demande');
  await look;
  await page.evaluate(() => (location.hash = '#/journal'));
  expect((await sent).ok()).toBe(true);
});
