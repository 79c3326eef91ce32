import type { Page } from '@playwright/test';
import { expect, road } from './road';

/** On a telephone, whose name tells Angular to follow a keyboard letter by letter. */
road.use({
  userAgent:
    'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.0.0 Mobile Safari/537.36',
  hasTouch: true,
  viewport: { width: 393, height: 780 },
});

/** Types as the keyboards of telephones do: each word grows in the field, and is handed over with the blank after it. */
async function compose(page: Page, text: string): Promise<void> {
  const session = await page.context().newCDPSession(page);
  for (const word of text.split(/(?<= )/)) {
    for (let end = 1; end <= word.trimEnd().length; end++) {
      const caret = { selectionStart: end, selectionEnd: end };
      await session.send('Input.imeSetComposition', { text: word.slice(0, end), ...caret });
    }
    if (word.endsWith(' ')) await session.send('Input.insertText', { text: word });
  }
  await session.detach();
}

/** Lays a finger on the middle of an element and moves it, in steps as a hand does. */
async function drag(page: Page, role: 'slider', by: { x: number; y: number }): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await page.getByRole(role).scrollIntoViewIfNeeded();
  const box = (await page.getByRole(role).boundingBox())!;
  const at = (step: number) => [
    { x: box.x + box.width / 2 + (by.x * step) / 10, y: box.y + box.height / 2 + (by.y * step) / 10 },
  ];
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
  for (let step = 1; step <= 10; step++) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step) });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await session.detach();
}

road('a saver signs in and moves house with a keyboard that composes words', async ({ page, backEnd }) => {
  await page.goto('#/connexion');
  await page.getByLabel('Identifiant', { exact: true }).tap();
  await compose(page, '10000060');
  await page.getByRole('button', { name: 'Continuer' }).tap();
  await expect(page).toHaveURL(/#\/connexion\/password$/);
  await page.getByRole('button', { name: 'Afficher l’identifiant' }).tap();
  await expect(page.getByText('10000060')).toBeVisible();

  await backEnd.signIn('10000060');
  await page.goto('#/profil/coordonnees');
  await page.reload();
  await page.getByRole('button', { name: 'Modifier Adresse postale' }).tap();
  const street = page.getByLabel('Numéro et rue');
  await street.tap();
  await page.keyboard.insertText('12 bis rue du Général de Gaulle, bâtiment C');
  await page.getByLabel('Ville').tap();
  await expect(street).toHaveAccessibleDescription('Saisissez 38 caractères au plus.');
  await street.clear();
  await compose(page, '12 rue de la Paix ');
  await page.getByLabel('Code postal').fill('44100');
  await page.getByLabel('Ville').tap();
  await compose(page, 'Nantes ');
  await page.getByLabel('Pays').selectOption('Allemagne');
  await expect(page.getByLabel('Ville')).toHaveValue('44100 NANTES');
  await page.getByLabel('Pays').selectOption('France');
  await page.getByRole('button', { name: 'Continuer' }).tap();
  await expect(page.getByRole('dialog')).toContainText(/12 RUE DE LA PAIX\s*44100 NANTES/);
});

road('a saver scrolls past the slider of her bonus, and mends an amount', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000070');
  await page.goto('#/prime/OI-7001');
  await page.getByRole('button', { name: 'Faire mon choix' }).tap();
  await page.getByRole('button', { name: 'Continuer' }).tap();
  const placed = page.getByRole('textbox', { name: /^Montant placé/ });
  await drag(page, 'slider', { x: 0, y: -200 });
  await expect.poll(() => page.evaluate(() => scrollY)).toBeGreaterThan(0);
  await expect(placed).toBeEmpty();
  await drag(page, 'slider', { x: 80, y: 0 });
  await expect(placed).not.toBeEmpty();

  await placed.clear();
  await compose(page, '2500');
  await page.getByRole('textbox', { name: /^Part perçue/ }).tap();
  await expect(placed).toHaveValue('1\u00a0000,00');
  await placed.fill('1,000');
  await page.getByRole('textbox', { name: /^Part perçue/ }).tap();
  await expect(placed).toHaveValue('1,000');
  await expect(page.getByRole('alert')).toHaveText('Saisissez 1 000 ou 1,00.');
  await look('prime-montant-refuse');
});
