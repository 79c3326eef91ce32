import type { Page } from '@playwright/test';
import { INES, phoneRoad as road } from './phone';
import { expect } from './road';

async function enter(page: Page, typePassword: () => Promise<void>): Promise<void> {
  await page.getByRole('textbox').fill(INES);
  await page.getByRole('button', { name: 'Continuer' }).click();
  await typePassword();
  await page.getByRole('button', { name: 'Me connecter' }).click();
}

/** She signs in on a device that has to wait for her telephone. */
async function signIn(page: Page, typePassword: () => Promise<void>): Promise<void> {
  await page.goto('/');
  await enter(page, typePassword);
  await expect(page.getByRole('dialog')).toContainText('Téléphone d’Inès');
}

const answersAreLost = { failures: [{ path: '/api/individu/push/complete', status: 503, times: 1 }] };

road('a saver approves her sign-in by fingerprint', async ({ backEnd, look, page, phone, typePassword }) => {
  const screen = phone.page;
  await phone.useFingerprint();
  await screen.goto('/');
  await expect(screen).toHaveURL(/#\/connexion$/);

  await signIn(page, typePassword);
  await phone.receive();
  await expect(screen).toHaveURL(/#\/notification$/);
  await expect(screen.getByText('Connexion depuis Nantes')).toBeVisible();
  await look('approval', screen);

  await backEnd.turn(answersAreLost);
  await screen.getByRole('button', { name: 'Oui' }).click();
  await expect(screen.getByRole('alert')).toContainText('n’a pas pu être envoyée');
  await look('approval-unsent', screen);

  await screen.getByRole('button', { name: 'Oui' }).click();
  await expect(screen.getByRole('heading', { name: 'Connexion autorisée' })).toBeVisible();
  await look('approval-valid', screen);
  await expect(page).toHaveURL(/#\/dashboard$/);

  await screen.reload(); // the finger has opened no session for whoever holds the phone next
  await expect(screen).toHaveURL(/#\/connexion/);
});

road('a saver refuses a sign-in that is not hers', async ({ backEnd, look, page, phone, typePassword }) => {
  const screen = phone.page;
  await phone.signIn();
  await screen.goto('/#/dashboard');
  await expect(screen).toHaveURL(/#\/dashboard$/);

  await signIn(page, typePassword);
  await phone.receive();
  const question = screen.getByRole('dialog', { name: 'Demande de connexion' });
  await expect(question).toBeVisible();
  await screen.mouse.click(5, 5);
  await screen.keyboard.press('Escape');
  await phone.shell.pressBack(screen);
  await look('approval-dialog', screen);

  await backEnd.turn(answersAreLost);
  await question.getByRole('button', { name: 'Non' }).click();
  await expect(question).toContainText('n’a pas pu être envoyée');
  await question.getByRole('button', { name: 'Non' }).click();
  await expect(question).toHaveCount(0);
  await expect(page.getByRole('dialog')).toContainText('refusé');
  await expect(screen).toHaveURL(/#\/dashboard$/);
});

road('a saver signs out another one on her phone to answer', async ({ look, page, phone, typePassword }) => {
  const screen = phone.page;
  await phone.signIn('10000012', 'tel-0005');
  await screen.goto('/#/dashboard');
  await expect(screen).toHaveURL(/#\/dashboard$/);
  await signIn(page, typePassword);
  await phone.receive();
  const question = screen.getByRole('dialog', { name: 'Demande de connexion' });
  await question.getByRole('button', { name: 'Oui' }).click();
  await expect(question).toContainText('concerne un autre compte');
  await look('approval-other', screen);
  await question.getByRole('button', { name: 'Me déconnecter' }).click();
  await expect(screen.getByRole('heading', { name: 'Connectez-vous pour répondre' })).toBeVisible();
});

road('a saver signed out on her phone signs in there first', async ({ look, page, phone, typePassword }) => {
  const screen = phone.page;
  await screen.goto('/');
  await signIn(page, typePassword);
  await phone.receive();
  await expect(screen.getByRole('heading', { name: 'Connectez-vous pour répondre' })).toBeVisible();
  await look('approval-login', screen);
  await screen.getByRole('button', { name: 'Me connecter' }).click();
  await enter(screen, phone.typePassword);
  await expect(screen).toHaveURL(/#\/notification$/);
  await screen.getByRole('button', { name: 'Oui' }).click();
  await expect(page).toHaveURL(/#\/dashboard$/);
});
