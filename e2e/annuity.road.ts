import type { Page } from '@playwright/test';
import { expect, road } from './road';

const pdf = (name: string) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });

const press = (page: Page, name: string) => page.getByRole('button', { name }).first().click();
const pick = (page: Page, contract: string) => page.getByLabel('Votre contrat').selectOption(contract);

async function goOn(page: Page, question: string, label = 'Continuer'): Promise<void> {
  await press(page, label);
  await expect(page.getByRole('heading', { name: question })).toBeVisible();
}

const isResident = (page: Page, answer: 'Oui' | 'Non') =>
  page.getByRole('group', { name: 'résident fiscal' }).getByText(answer, { exact: true }).click();

async function toOptions(page: Page, contract: string, question: string): Promise<void> {
  await pick(page, contract);
  await goOn(page, 'sont-elles exactes', 'Commencer ma demande');
  await goOn(page, 'situation fiscale');
  await isResident(page, 'Non');
  await goOn(page, question);
}

road('a saver asks for his annuity, and his files outlast a failure', async ({ page, backEnd, look }) => {
  const notice = page.getByText('déjà en cours pour ce contrat');
  await backEnd.signIn('10000088');
  await page.goto('#/demande-rente/justificatifs');
  await expect(page.locator('option:enabled')).toHaveCount(3);
  await pick(page, 'C-4001');
  await expect(page.getByRole('button', { name: 'Guide du futur retraité' })).toBeVisible();
  await look('annuity-home');
  await goOn(page, 'sont-elles exactes', 'Commencer ma demande');
  await look('annuity-details');
  await goOn(page, 'situation fiscale');
  await expect(page.getByRole('button', { name: 'Continuer' })).toBeDisabled();
  await isResident(page, 'Oui');
  await look('annuity-tax');
  await goOn(page, 'Quelle rente');
  await expect(page.locator('option:enabled').first()).toHaveText('Chaque mois');
  await press(page, 'Continuer');
  await expect(page.getByText('Choisissez le rythme')).toBeVisible();
  await page.getByLabel('Rythme de versement').selectOption('M');
  await look('annuity-options');
  // However often she presses, it is one step.
  await page.getByRole('button', { name: 'Continuer' }).click({ clickCount: 3 });
  await expect(page.getByRole('heading', { name: 'vos données' })).toBeVisible();
  await goOn(page, 'ces justificatifs');

  const choosers = page.locator('input[type=file]');
  await choosers.nth(0).setInputFiles(pdf('identite.pdf'));
  await choosers.nth(2).setInputFiles(pdf('mariage.pdf'));
  await goOn(page, 'vos données', 'Retour');
  await goOn(page, 'ces justificatifs');
  await backEnd.turn({ failures: [{ method: 'POST', path: '/api/individu/per/*', status: 503, times: 1 }] });
  await press(page, 'Envoyer ma demande');
  await expect(page.getByText('n’a pas pu être envoyée')).toBeVisible();
  await expect(page.getByText('mariage.pdf')).toBeVisible();
  await look('annuity-documents');
  await goOn(page, 'est enregistrée', 'Envoyer ma demande');
  await expect(page.getByText(/^DS-\d+$/)).toBeVisible();
  await page.getByRole('link', { name: 'Envoyer mes justificatifs' }).click();
  await expect(choosers).toHaveCount(1);

  await page.goto('#/demande-rente');
  await pick(page, 'C-4001');
  await expect(notice).toBeVisible();
  await expect(page.getByRole('button', { name: 'Commencer ma demande' })).toHaveCount(0);
  await pick(page, 'C-8802');
  await expect(page.getByRole('button', { name: 'Commencer ma demande' })).toBeVisible();
  await expect(notice.or(page.getByText('Guide du futur retraité'))).toHaveCount(0);
});

road('another contract inherits no answer', async ({ page, backEnd }) => {
  await backEnd.signIn('10000088');
  await page.goto('#/demande-rente');
  await toOptions(page, 'C-8803', 'Quelle rente');
  await page.getByText('Non', { exact: true }).click();
  await expect(page.getByRole('radio', { name: 'Non' })).toBeChecked();
  for (const question of ['situation fiscale', 'sont-elles exactes', 'De quel contrat']) {
    await goOn(page, question, 'Retour');
  }

  await toOptions(page, 'C-8802', 'que prévoit votre contrat');
  await goOn(page, 'vos données', 'Suivant');
  await goOn(page, 'ces justificatifs');
  const sent = page.waitForRequest('**/C-8802/A-8802/rente');
  await goOn(page, 'est enregistrée', 'Envoyer ma demande');
  expect((await sent).postDataJSON()).toEqual({
    flagResFisc: false,
    flagAdherentCfe: false,
    canal: 'INTERNET',
    flagReversion: true,
    commentaire: '',
    periodicite: '',
  });
  await page.getByRole('link', { name: 'Envoyer mes justificatifs' }).click();
  await expect(page.locator('input[type=file]')).toHaveCount(3);
});

road('a changed answer asks for its own documents', async ({ page, backEnd }) => {
  const hasReversion = (answer: 'Oui' | 'Non') => page.getByText(answer, { exact: true }).click();
  const documents = page.locator('input[type=file]');
  await backEnd.signIn('10000088');
  await page.goto('#/demande-rente');
  await toOptions(page, 'C-8803', 'Quelle rente');
  await hasReversion('Non');
  await goOn(page, 'vos données');
  await goOn(page, 'ces justificatifs');
  await expect(documents).toHaveCount(2);
  await page.goBack();
  await page.goBack();
  await hasReversion('Oui');
  await page.goForward();
  await page.goForward();
  await goOn(page, 'ces justificatifs');
  await expect(documents).toHaveCount(3);
});
