/*
 * Follows links of the form `/#/sso?authToken=…` that carry a session into the app, and the ways
 * such a session ends. A road starts from a session opened by `backEnd.signIn` or from the token
 * of `signInAsAdviser`, then judges the outcome by the address and the greeting. Saver 10000011 is
 * greeted as Clara and 10000001 as Camille, so the greeting tells whose session is open.
 */
import type { Page } from '@playwright/test';
import { expect, road } from './road';

/** For 10000011; gives the token that hands him over. */
async function signInAsAdviser(page: Page): Promise<string> {
  const data = { site: 'k9rw', username: 'A1234', password: '123456', uuid: 'adviser', platform: 'web' };
  // `page.request` shares its cookies with the page, so this call also signs the browser in. That
  // is why the dashboard opens afterwards without another step.
  const answer = await page.request.post('/public/login?loginClone=10000011&mode=friendly', { data });
  return ((await answer.json()) as { token: string }).token;
}

/**
 * Base64 may hold `+`, `/` and `=`, which a query would misread: `/dashboard` becomes
 * `L2Rhc2hib2FyZA%3D%3D`.
 */
const callback = (path: string) => encodeURIComponent(btoa(path));

// Camille is looked for by text: a pop-in opens over her home page, and hides its headings from roles.
road('a partner leads a saver in, and nothing keeps the token', async ({ backEnd, page }) => {
  // Clara's session is open first, so the token has to replace it.
  await backEnd.signIn('10000011');
  await page.goto('/#/dashboard');
  await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();

  // `(x:evil)` asks for a second router outlet. The `$` of the next check demands that it's
  // dropped.
  await page.goto(`/#/sso?authToken=sso-10000001&callbackUrl=${callback('/dashboard(x:evil)')}`);
  await expect(page).toHaveURL(/#\/dashboard$/);
  await expect(page.getByText('Bonjour Camille')).toBeVisible();
  await page.goBack();
  await expect(page).not.toHaveURL(/sso/);
  await page.reload();
  await expect(page.getByText('Bonjour Camille')).toBeVisible();
});

road('a token that has served opens nothing, whoever was signed in', async ({ backEnd, look, page }) => {
  await backEnd.signIn('10000011');
  await page.goto('/#/sso?authToken=used');
  await expect(page).toHaveURL(/#\/connexion\/expired$/);
  await look('sso-expired');
  // Clara's session has to be gone too, although the token gave nothing in its place.
  await page.goto('/#/dashboard');
  await expect(page).toHaveURL(/#\/connexion$/);
});

for (const status of [0, 503]) {
  road(`a token isn't told as used where the answer is ${status}`, async ({ backEnd, page }) => {
    await backEnd.turn({ failures: [{ path: '/public/sso/*', status }] });
    await page.goto('/#/sso?authToken=sso-10000001');
    // The `$` tells this from `/connexion/expired`, which is kept for used tokens.
    await expect(page).toHaveURL(/#\/connexion$/);
    await expect(page.getByText('Une erreur est survenue')).toBeVisible();
  });
}

road('an adviser is handed over from one saver to the next', async ({ page }) => {
  const token = await signInAsAdviser(page);
  await page.goto('/#/dashboard');
  await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
  await page.goto(`/#/sso?authToken=${token}&loginClone=10000001`);
  await expect(page.getByText('Bonjour Camille')).toBeVisible();

  // That token ended with its session, and the one of now ends with it.
  await page.goto(`/#/sso?authToken=${token}&loginClone=10000011`);
  await expect(page).toHaveURL(/#\/connexion\/expired$/);
  await page.reload();
  await page.goto('/#/dashboard');
  await expect(page).toHaveURL(/#\/connexion$/);
});

road('an adviser who is handed over for a saver who has died is told so', async ({ context, page }) => {
  const token = await signInAsAdviser(page);
  // Without the session cookie, the token alone speaks for the adviser.
  await context.clearCookies({ name: 'k9rw_session' });

  await page.goto(`/#/sso?authToken=${token}&loginClone=10000006`);
  await expect(page).toHaveURL(/#\/connexion\?logout=true$/);
  await expect(page.getByText('Si vous êtes un proche ou le notaire')).toBeVisible();
});

road('a sign-out counts although the back end is down', async ({ backEnd, page }) => {
  await backEnd.signIn('10000011');
  await page.goto('/#/dashboard');
  await expect(page.getByRole('heading', { name: 'Bonjour Clara' })).toBeVisible();
  await backEnd.turn({ failures: [{ path: '/api/logout', status: 503 }] });
  await page.getByRole('link', { name: 'Me déconnecter' }).click();
  await expect(page).toHaveURL(/#\/connexion\?logout=true$/);
  await expect(page.getByText('notre service n’a pas répondu')).toBeVisible();

  await page.goBack();
  await expect(page).toHaveURL(/#\/connexion/);
  await page.reload();
  await expect(page).toHaveURL(/#\/connexion/);
  // the cookie is still good, but the next start ends the session before it asks for it
  await backEnd.turn({ failures: [] });
  await page.goto('/#/dashboard');
  // Going to another hash doesn't load the document again; the reload does, and so starts the app
  // anew.
  await page.reload();
  await expect(page).toHaveURL(/#\/connexion/);
});
