import { INES, phoneRoad as road } from './phone';
import { expect } from './road';

road(
  'a sign-in elsewhere is approved by fingerprint',
  async ({ backEnd, look, phone: { page, ...phone } }) => {
    await phone.useFingerprint();
    await page.goto('/');
    await expect(page).toHaveURL(/#\/connexion$/);

    await backEnd.signIn(INES);
    await phone.receive();
    await expect(page).toHaveURL(/#\/notification$/);
    await expect(page.getByText('Connexion depuis Nantes')).toBeVisible();
    await look('approval', page);

    await backEnd.turn({ failures: [{ path: '/api/individu/push/complete', status: 503, times: 1 }] });
    await page.getByRole('button', { name: 'Oui' }).click();
    await expect(page.getByRole('alert')).toContainText('n’a pas pu être envoyée');
    await look('approval-unsent', page);

    await page.getByRole('button', { name: 'Oui' }).click();
    await expect(page.getByRole('heading', { name: 'Connexion autorisée' })).toBeVisible();
    await look('approval-valid', page);

    await page.reload(); // the finger has opened no session for whoever holds the phone next
    await expect(page).toHaveURL(/#\/connexion/);
  },
);

road('whoever is signed in on the phone answers there and then', async ({ backEnd, look, phone }) => {
  const { page } = phone;
  await phone.signIn();
  await page.goto('/#/dashboard');
  await expect(page).toHaveURL(/#\/dashboard$/);

  await backEnd.signIn(INES);
  await phone.receive();
  const question = page.getByRole('dialog', { name: 'Demande de connexion' });
  await expect(question).toBeVisible();
  await page.mouse.click(5, 5);
  await page.keyboard.press('Escape');
  await look('approval-dialog', page);

  await backEnd.turn({ failures: [{ path: '/api/individu/push/complete', status: 503, times: 1 }] });
  await question.getByRole('button', { name: 'Non' }).click();
  await expect(page.getByText('n’a pas pu être envoyée')).toBeVisible();
  await question.getByRole('button', { name: 'Non' }).click();
  await expect(question).toHaveCount(0);
  await expect(page).toHaveURL(/#\/dashboard$/);
});
