import { VERSEMENT_PATHS } from '@zuv/models';
import { paying } from './paying';
import { expect, road } from './road';

road(
  'a saver stays signed in after a reload, and is gone after the sign-out',
  async ({ page, backEnd, look }) => {
    await page.goto('/#/dashboard');
    await expect(page).toHaveURL(/#\/connexion$/);

    await backEnd.signIn('10000011');
    await page.reload();
    await expect(page).toHaveURL(/#\/dashboard$/);
    await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
    await look('session');
    await page.goto('/#/connexion');
    await expect(page).toHaveURL(/#\/dashboard$/);

    await page.getByRole('link', { name: 'Me déconnecter' }).click();
    await expect(page).toHaveURL(/#\/connexion\?logout=true$/);
    await page.goBack();
    await expect(page).toHaveURL(/#\/connexion/);
    await expect(page.getByText('Bonjour Clara')).toHaveCount(0);
    await page.reload();
    await expect(page).toHaveURL(/#\/connexion/);
  },
);

road('a session that has ended leads out at the next sign of life', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000011');
  await page.goto('/#/dashboard');
  await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
  // What watches for signs of life comes last.
  await page.waitForLoadState('networkidle');
  await backEnd.turn({ session: 'expired' });
  await page.clock.fastForward('05:00');
  await page.mouse.move(100, 100);
  await expect(page).toHaveURL(/#\/connexion\?logout=true$/);
  await expect(page.getByText('Votre session est terminée. Si vous veniez de confirmer')).toBeVisible();
  await look('session-ended');
});

road(
  'a device that wakes up without a network shows no figures',
  async ({ page, context, backEnd, look, atRest }) => {
    await backEnd.signIn('10000011');
    await page.goto('/#/dashboard');
    await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
    await page.waitForLoadState('networkidle');
    // What is needed then loads once the page has come to rest.
    const texts = page.waitForResponse('**/connexion.json');
    await page.clock.fastForward('00:15');
    await texts;
    await atRest();
    await context.setOffline(true);
    await page.clock.fastForward('01:00:00');
    await expect(page.getByRole('heading', { name: 'Bonjour', exact: true })).toBeVisible();
    await expect(page.getByText('notre service n’a pas répondu')).toBeVisible();
    await look('offline');
  },
);

road('a window follows when another one signs somebody else in', async ({ page, backEnd }) => {
  await backEnd.signIn('10000011');
  await page.goto('/#/dashboard');
  await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
  await page.waitForLoadState('networkidle');
  await backEnd.signIn('10000015');
  await page.clock.fastForward('05:00');
  await page.mouse.move(100, 100);
  await expect(page.getByRole('heading', { name: 'Bonjour Zoé' })).toBeVisible();

  // Nor does it wait for a sign of life when the browser shows it again as it was left.
  await page.waitForLoadState('networkidle');
  await backEnd.signIn('10000011');
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
  await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
});

road('a window follows another saver though an order awaits its answer', async ({ page, backEnd }) => {
  const { toMode, toRecap, confirm } = paying(page);
  await backEnd.signIn();
  await toMode('217.43');
  await toRecap('Prélèvement');
  await page.route(`**${VERSEMENT_PATHS.exceptionnel}`, () => undefined);
  const isSent = page.waitForRequest(`**${VERSEMENT_PATHS.exceptionnel}`);
  await confirm();
  await isSent;
  await backEnd.signIn('10000015');
  page.on('dialog', question => void question.dismiss());
  const hasLoaded = page.waitForEvent('load');
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
  await hasLoaded;
  await page.goto('#/dashboard');
  await expect(page.getByRole('heading', { name: 'Bonjour Zoé' })).toBeVisible();
});

road('a sign-out takes the figures out of every window at once', async ({ page, context, backEnd }) => {
  await backEnd.signIn('10000011');
  const second = await context.newPage();
  const logouts: string[] = [];
  second.on('request', request => request.url().endsWith('/api/logout') && logouts.push(request.url()));
  for (const window of [second, page]) {
    await window.goto('/#/dashboard');
    await expect(window.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
  }
  await page.goto('/#/logout');
  await expect(second).toHaveURL(/#\/connexion\?logout=true$/);
  expect(logouts, 'a second sign-out could end the next session').toEqual([]);

  await backEnd.signIn('10000015');
  await second.reload();
  await expect(second.getByRole('heading', { name: 'Bonjour Zoé' })).toBeVisible();
  await page.goto('/#/sso?authToken=sso-10000001');
  await expect(second.getByText('Bonjour Camille')).toBeVisible();
});

road('without a configuration the sign-in is closed', async ({ page, backEnd, look }) => {
  await backEnd.turn({ failures: [{ path: '/public/config', status: 408 }] });
  await page.goto('/');
  await expect(page.getByText('Service indisponible')).toBeVisible();
  await look('closed');
});

road('a sign-out half-way through a payment leaves nothing in the browser', async ({ page, backEnd }) => {
  const { press, asks, toMode, toRecap, confirm } = paying(page);
  const stored = () => page.evaluate(() => JSON.stringify([{ ...sessionStorage }, { ...localStorage }]));
  await backEnd.signIn();
  // The card is the one way on which entries are stored: the page is left for the provider's.
  await toMode('217.43');
  await toRecap('Carte bancaire');
  await confirm();
  await asks('Paiement de 217,43 €');
  await press('Refuser');
  await expect(page.getByRole('main')).toContainText('Échec de votre paiement');
  expect(await stored()).toContain('217.43');

  await page.goto('#/logout');
  await expect(page).toHaveURL(/#\/connexion/);
  expect(await stored()).not.toMatch(/217\.43|10000001|I-0001|OI-\d|S101|Camille|Verrier|FR76/i);
});

road(
  'what is kept for a saver waits for her, and for nobody else',
  async ({ page, backEnd, atRest, typePassword }) => {
    const { press, asks, toMode, toRecap, confirm } = paying(page);
    const signIn = async (login: string) => {
      await page.getByLabel('Identifiant', { exact: true }).fill(login);
      await press('Continuer');
      await typePassword();
      await press('Me connecter');
    };
    /** Each slice of the store that is kept, and each other text. */
    const stored = () =>
      page.evaluate(() => {
        const { '@@STATE': slices = '{}', ...texts } = { ...localStorage, ...sessionStorage };
        return Object.entries({ ...texts, ...JSON.parse(slices) }).map(entry => JSON.stringify(entry));
      });
    await backEnd.signIn();
    await page.goto('#/dashboard');
    await page.getByRole('dialog').getByRole('button', { name: 'Fermer' }).click();
    await toMode('217.43');
    await toRecap('Carte bancaire');
    await confirm();
    await asks('Paiement de 217,43 €');
    await backEnd.turn({ session: 'expired' });
    await press('Refuser');
    await signIn('10000001');
    await expect(page.getByRole('main')).toContainText('Échec de votre paiement');
    const hers = await stored();
    expect(hers.join()).toMatch(/217\.43.*closed|closed.*217\.43/);

    // Another window signs somebody else in, once this one has all that it asked for.
    await atRest();
    await backEnd.signIn('10000011');
    await page.reload();
    await asks('Quel est votre objectif');
    const ofTheDevice = /^\["(zuv\.(uuid|langue|activeAt)|platform|GlossimState|accueil\.place)"/;
    expect((await stored()).filter(text => hers.includes(text) && !ofTheDevice.test(text))).toEqual([]);

    await atRest();
    await backEnd.turn({ session: 'expired' });
    await page.reload();
    await signIn('10000015');
    await expect(page).toHaveURL(/#\/dashboard$/);
  },
);

road('a session that could not be checked is not lost without a word', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000011');
  await backEnd.turn({ failures: [{ path: '/api/session', status: 503 }] });
  await page.goto('/#/dashboard');
  await expect(page.getByText('Nous n’avons pas pu vérifier votre session')).toBeVisible();
  await look('session-unchecked');
});
