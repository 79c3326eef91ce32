/*
 * Covers requests whose answers get lost, garbled, delayed or refused, and what the application
 * then tells its user. The tests put a route handler between page and back end: some let the
 * request through and spoil only the answer, so the back end has acted while the page can't know
 * it; others stop the request itself. Handlers are registered before the click that sends the
 * request, and waits for a request likewise.
 */
import type { Page } from '@playwright/test';
import { PATHS, START_PATHS, VERSEMENT_PATHS } from '@zuv/models';
import { paying } from './paying';
import { expect, road } from './road';

/** Lets the next request to a path reach the back end. Its answer comes with another body, or not at all. */
const lose = (page: Page, path: string, body?: string) =>
  page.route(
    `**${path}`,
    async route => {
      // The request is really sent here, so the back end has done its work before the page sees a
      // failure. With a body given, status and headers of the true answer stay and only the
      // content changes.
      const response = await route.fetch();
      await (body === undefined ? route.abort() : route.fulfill({ response, body }));
    },
    { times: 1 },
  );

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

// The first body breaks off and can't be parsed; the second is valid JSON but holds no object.
for (const body of ['{"a":[', 'null']) {
  road(`a payment answered ${body} may be recorded, and is looked up`, async ({ page, backEnd, look }) => {
    const { toMode, toRecap, confirm, posts } = paying(page);
    const posted = posts();
    await backEnd.signIn();
    await toMode('217.43');
    await toRecap('Prélèvement');
    await lose(page, VERSEMENT_PATHS.exceptionnel, body);
    await confirm();
    await expect(page.getByRole('dialog')).toContainText('Votre demande est restée sans réponse');
    await look('payment-unanswered');
    await page.evaluate(() => history.back());
    await expect(page).toHaveURL(/mode-reglement/);
    await press(page, 'Voir l’historique');
    await page.getByRole('button', { name: 'Votre versement est enregistré' }).click();
    await expect(page.getByRole('dialog')).toContainText('217,43');
    // Looking the payment up in the history must not have sent it a second time.
    expect(posted).toHaveLength(1);
  });
}

road(
  'who can’t wait for the answer to her payment is kept for its confirmation',
  async ({ page, backEnd, look }) => {
    const { toMode, toRecap, confirm, asks, posts } = paying(page);
    const posted = posts();
    let answer = () => {};
    // The executor runs at once, so answer is already the resolver when the test calls it.
    const isAnswered = new Promise<void>(done => (answer = done));
    await backEnd.signIn();
    await toMode('217.43');
    await toRecap('Prélèvement');
    await page.route(`**${VERSEMENT_PATHS.exceptionnel}`, async route => {
      const response = await route.fetch();
      // By now the back end has the payment; only the page is kept waiting, until answer() is
      // called.
      await isAnswered;
      await route.fulfill({ response });
    });
    const isSent = page.waitForRequest(`**${VERSEMENT_PATHS.exceptionnel}`);
    await confirm();
    await isSent;
    const question = page.waitForEvent('dialog');
    // The timer lets evaluate return before the reload begins. The reload raises the browser's
    // question about leaving, which would otherwise hold up the test.
    await page.evaluate(() => void setTimeout(() => location.reload()));
    // Dismissing means staying, so the page and its pending request live on.
    await (await question).dismiss();
    await page.evaluate(() => history.back());
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await press(page, 'Étape précédente');
    await press(page, 'Quitter');
    await expect(page.getByRole('dialog')).toContainText('Elle a peut-être été enregistrée');
    await look('payment-awaited');
    await press(page, 'Poursuivre ma saisie');
    answer();
    await asks('Votre versement est enregistré');
    expect(posted).toHaveLength(1);
  },
);

road('the first own password holds, though its answer got lost', async ({ page, backEnd, typePassword }) => {
  await backEnd.signIn('10000010');
  await page.goto('/#/dashboard');
  await page.getByRole('checkbox').check();
  await press(page, 'Continuer');
  for (const password of ['123456', '246810', '246810']) await typePassword(password);
  await lose(page, PATHS.changerMotDePasseVirtualKeyboard);
  await press(page, 'Continuer');
  await expect(page.getByText('Votre entreprise nous a transmis yanis.roche@exemple.fr')).toBeVisible();
});

road('a new password by link may hold: its owner signs in with it', async ({ page, backEnd, look }) => {
  // Posted outside the page; the link that lastLink reads below comes from this request.
  await page.request.post(PATHS.resetPassword, {
    data: { login: '10000001', mail: 'camille.verrier@exemple.fr', mobile: '' },
  });
  await page.goto(`/${await backEnd.lastLink()}`);
  for (const name of ['Nouveau mot de passe', 'Confirmez le mot de passe']) {
    await page.getByLabel(name, { exact: true }).fill('284617');
  }
  await lose(page, PATHS.changerMotDePasse);
  await press(page, 'Enregistrer le mot de passe');
  await expect(page.getByRole('dialog')).toContainText('peut-être déjà enregistré');
  await look('password-unanswered');
  await press(page, 'Me connecter');
  await expect(page).toHaveURL(/#\/connexion$/);
});

for (const way of ['ends by itself', 'is ended in another window']) {
  road(`an order whose session ${way} leads to the history`, async ({ page, context, backEnd, look }) => {
    const { toMode, toRecap, confirm } = paying(page);
    await backEnd.signIn();
    await toMode('217.43');
    await toRecap('Prélèvement');
    const isSent = page.waitForRequest(`**${VERSEMENT_PATHS.exceptionnel}`);
    // A handler that neither continues nor answers leaves the request pending. The payment doesn't
    // reach the back end, and the page can only speak of a possible one.
    await page.route(`**${VERSEMENT_PATHS.exceptionnel}`, () => undefined);
    await confirm();
    await isSent;
    if (way === 'ends by itself') {
      await backEnd.turn({ session: 'expired' });
      // Browsers fire pageshow with persisted set when a page returns from the back/forward cache.
      // Sent by hand, it lets the page find out that its session is over.
      await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
      await expect(page.getByText('Votre session est terminée. Si vous veniez de confirmer')).toBeVisible();
    } else {
      // Pages of one context share cookies and storage, so this logout concerns the first window
      // too.
      await (await context.newPage()).goto('/#/logout');
    }
    await expect(page).toHaveURL(/#\/connexion/);
    await expect(page.getByRole('dialog')).toContainText('Elle a peut-être été enregistrée');
    await look('session-ended-waiting');
  });
}

road(
  'a gateway that refuses knows no password, and has cancelled nothing',
  async ({ page, typePassword }) => {
    // An HTML page instead of JSON, as a gateway in front of the back end would send it. It comes
    // once, so the next login attempt passes.
    const refuse = (path: string, status: number) =>
      page.route(path, route => route.fulfill({ status, body: '<h1>Request rejected</h1>' }), { times: 1 });
    const connect = () => press(page, 'Me connecter');
    await page.goto('/#/journal?filter=RACH');
    await page.getByLabel('Identifiant', { exact: true }).fill('10000001');
    await press(page, 'Continuer');
    await typePassword();
    await refuse(`**${START_PATHS.loginVirtualKeyboard}?*`, 403);
    await connect();
    await expect(page.getByText('Une erreur est survenue')).toBeVisible();
    await typePassword();
    await connect();

    await page.getByRole('link', { name: 'Retraits en cours' }).click();
    await press(page, 'Voir le détail');
    await refuse('**/api/operation/*', 404);
    await press(page, 'Annuler la demande');
    const question = page.getByRole('dialog', { name: 'Souhaitez-vous vraiment' });
    await question.getByRole('button', { name: 'Annuler la demande' }).click();
    await expect(page.getByText('Une erreur est survenue')).toBeVisible();
  },
);
