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

phoneRoad('a saver signs in by fingerprint on a phone that she shares', async ({ backEnd, phone }) => {
  const { page, shell } = phone;
  const identifier = page.getByLabel('Identifiant', { exact: true });
  const finger = page.getByRole('button', { name: 'Utiliser mon visage ou mon empreinte' });
  await backEnd.turn({
    config: { touchId: true },
    failures: [{ path: '/public/bio/authenticate', status: 503, times: 1 }],
  });
  await phone.useFingerprint();
  shell.preferences.set('login', '10000015');
  await page.goto('/');
  await expect(identifier).toHaveValue('10000015');
  await expect(finger).toHaveCount(0);
  await identifier.fill(INES);

  shell.refusals.push('16', '4');
  await finger.click();
  await finger.click();
  await expect(page.getByText('Votre téléphone n’a pas reconnu')).toBeVisible();
  await finger.click();
  await expect(page.getByText('Une erreur est survenue')).toBeVisible();
  await finger.click();
  await expect(page).toHaveURL(/#\/dashboard$/);
  await expect(page.getByText('Une erreur est survenue')).toHaveCount(0);
});

for (const [why, what] of [
  ['too many wrong fingers', { refusals: ['2'] }],
  ['a backup on a new phone', { hasKey: false }],
] as const) {
  phoneRoad(`${why}: the sign-in by fingerprint ends`, async ({ backEnd, phone }) => {
    const finger = phone.page.getByRole('button', { name: 'Utiliser mon visage ou mon empreinte' });
    await backEnd.turn({ config: { touchId: true } });
    await phone.useFingerprint();
    Object.assign(phone.shell, what);
    await phone.page.goto('/');
    await finger.click();
    await expect(phone.page.getByText('trop d’essais ont échoué')).toBeVisible();
    await expect(finger).toHaveCount(0);
    expect(phone.shell.secret).toBeNull();
  });
}
