import { INES, phoneRoad } from './phone';
import { expect, road } from './road';

road('an identifier stays hidden while it is typed, mended and sent', async ({ page }) => {
  await page.goto('/#/connexion');
  const field = page.getByLabel('Identifiant', { exact: true });
  await field.pressSequentially('1');
  await expect(field).toHaveValue('1');
  await page.keyboard.insertText('0000091');
  await expect(field).toHaveValue('•'.repeat(8));
  for (const key of ['ArrowLeft', 'Backspace', '0', 'End', 'Shift+ArrowLeft', '2']) await field.press(key);
  await expect(field).toHaveValue('•'.repeat(8));
  const eye = page.getByRole('button', { name: 'Afficher l’identifiant' });
  await eye.click();
  await expect(field).toHaveValue('10000002');
  await eye.click();
  await expect(field).toHaveValue('•'.repeat(8));

  await field.press('Enter');
  await expect(page).toHaveURL(/#\/connexion\/password$/);
  await eye.click();
  await expect(page.getByText('10000002')).toBeVisible();
});

road('a partner’s token brings the identifier; an unknown one brings nothing', async ({ page }) => {
  await page.goto('/#/connexion?token=benify-10000001');
  await expect(page.getByLabel('Identifiant', { exact: true })).toHaveValue('•'.repeat(8));
  await page.goto('/#/connexion?token=..');
  await page.reload();
  await expect(page.getByLabel('Identifiant', { exact: true })).toHaveValue('');
  await expect(page.getByRole('button', { name: 'Continuer' })).toBeDisabled();
});

road('what a saver may want to read before opens in the page', async ({ page, look }) => {
  await page.goto('/#/connexion');
  await page.getByRole('button', { name: 'Données personnelles' }).click();
  await expect(page.getByRole('dialog')).toContainText('Les données que nous détenons');
  await look('personal-data');
});

phoneRoad('a saver signs in by fingerprint', async ({ backEnd, phone }) => {
  await backEnd.turn({ config: { touchId: true } });
  await phone.useFingerprint();
  await phone.page.goto('/');
  await expect(phone.page.getByLabel('Identifiant', { exact: true })).toHaveValue(INES);
  await phone.page.getByRole('button', { name: 'Utiliser mon visage ou mon empreinte' }).click();
  await expect(phone.page).toHaveURL(/#\/dashboard$/);
});
