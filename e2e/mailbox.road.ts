/*
 * Takes a saver through her secure mailbox and the news: reading, attachments, replying, a survey,
 * writing and deleting a message, and links that lead elsewhere. Each test signs in first and then
 * follows one session from step to step, so later counts depend on what was opened, sent or
 * deleted before. Waits for downloads and requests are set up ahead of the press that causes them,
 * since they catch only what happens afterwards.
 */
import { expect, road } from './road';

// The content policy would stop the hostile message too: without it, the application's own gate is on trial.
road.use({ bypassCSP: true });

road('a saver reads a message, answers it and gives her opinion', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000090');
  await page.goto('/#/help/messagerie');
  await expect(page.getByRole('button', { name: '(non lu)' })).toHaveCount(3);
  await look('mailbox');

  // Two rows in one moment: the first message opens, and the other one stays unread.
  const other = await page.getByRole('button', { name: 'Confirmez vos informations' }).elementHandle();
  // Both clicks are made inside one evaluate call, so no answer to the first can come between
  // them. The second row is passed in as an element handle, because the function runs in the
  // browser and can't use locators.
  await page
    .getByRole('button', { name: 'Les documents de votre transfert' })
    .evaluate((row: HTMLElement, next) => [row, next as HTMLElement].forEach(one => one.click()), other);
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Avis de transfert.pdf' }).click();
  expect((await download).suggestedFilename()).toBe('Avis de transfert.pdf');
  await look('mailbox-message');

  await page.getByRole('button', { name: 'Répondre' }).click();
  const reply = page.getByRole('dialog', { name: 'Répondre' });
  // [^] matches line breaks too, which a dot would not, so the quoted message may span several
  // lines.
  await expect(reply.getByLabel('Votre message')).toHaveValue(/--Original Message--[^]*deux documents/);
  // The quoted text alone doesn't count as a message.
  await reply.getByRole('button', { name: 'Envoyer' }).click();
  await expect(reply.getByText('Écrivez votre message.')).toBeVisible();
  await expect(reply.getByLabel('Votre message')).toBeFocused();
  // Keys go wherever the focus is, so this relies on the field having got it after the refusal.
  await page.keyboard.type('Merci.');
  await reply.getByRole('button', { name: 'Envoyer' }).click();
  await expect(reply).toBeHidden();
  await page.getByRole('dialog').getByRole('button', { name: 'Fermer' }).click();

  const survey = page.getByRole('dialog', { name: 'Votre avis compte' });
  await survey.getByRole('button', { name: 'Donner mon avis' }).click();
  await survey.getByText('Non', { exact: true }).click();
  await survey.getByRole('button', { name: 'Suivant' }).click();
  await survey.getByText('4', { exact: true }).click();
  await look('mailbox-survey');
  const stored = page.waitForRequest(request => request.method() === 'PUT');
  await survey.getByRole('button', { name: 'Envoyer mon avis' }).click();
  // Both answers travel as one text in the order of the questions: "Non" as 0, then 4.
  expect((await stored).postDataJSON()).toEqual({ choix: '0,4' });
  await survey.getByRole('button', { name: 'Revenir à mes messages' }).click();
  // Three were unread at the start and one was opened; the row clicked in the same moment must
  // still count.
  await expect(page.getByRole('button', { name: '(non lu)' })).toHaveCount(2);

  await page.getByRole('button', { name: 'Confirmez vos informations' }).click();
  await expect(page.getByText('Ce message porte du code')).toBeVisible();
  // A browser that lets no window open gets a link, and nothing leaves for the other site.
  await page.evaluate(() => (window.open = () => null));
  await page.getByRole('link', { name: 'un autre site' }).click();
  await expect(page.locator('a[target="_blank"][href^="https://ailleurs.example"]')).toBeVisible();
  // With the content policy off, anything of this kind left in the message would be live, so the
  // rendered elements themselves are looked at.
  await expect(page.getByRole('dialog').locator('script, form, input, [onerror]')).toHaveCount(0);
  await expect(page).toHaveTitle(/^Messagerie sécurisée/);
});

road('a new message leaves once and as typed, and can be deleted', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  // The first sending fails once and is then tried again. The failure on the other path has no
  // limit of times, and the message must leave all the same.
  await backEnd.turn({
    failures: [
      { path: '/api/messagerie/messages', method: 'POST', status: 503, times: 1 },
      { path: '/api/individu/evenements/*', method: 'POST', status: 503 },
    ],
  });
  await page.goto('/#/help/messagerie');
  await page.getByRole('button', { name: 'Nouveau message' }).click();
  await page.getByLabel('Thème').selectOption('Retraits');
  await page.getByLabel('Sujet').selectOption('Suivre un retrait');
  // Text with signs of markup: it has to come back below exactly as typed, neither cut nor turned
  // into bold.
  await page.getByLabel('Votre message').fill('a < b <b>c');
  const send = page.getByRole('button', { name: 'Envoyer' });
  await send.click();
  await expect(page.getByText('Votre message n’est pas parti')).toBeVisible();
  await look('mailbox-new');
  // Twice, the second time before any answer can have come.
  await send.evaluate((button: HTMLElement) => [button.click(), button.click()]);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await page.getByRole('button', { name: 'Envoyés' }).click();
  // The new message is one of these three. Had the double click sent it twice, there would be
  // four.
  await expect(page.locator('app-pager')).toContainText('1-3');
  await page.getByRole('button', { name: 'Retraits' }).click();
  await expect(page.getByRole('dialog')).toContainText('a < b <b>c');
  await page.getByRole('button', { name: 'Supprimer' }).press('Enter');
  await page.getByRole('button', { name: 'Supprimer le message' }).press('Enter');
  await expect(page.locator('app-pager')).toContainText('1-2');
  await expect(page.locator('main'), 'the row that had the focus is gone').toBeFocused();
});

road('reading the newest news takes the dot away', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/#/messagerie');
  const dot = page.locator('app-navbar .new');
  await expect(dot).toBeVisible();
  await page.getByRole('button', { name: 'Les relevés annuels sont arrivés (non lu)' }).click();
  await expect(dot).toHaveCount(0);

  // An empty answer: the browser's own viewer is not ours to test.
  await page.context().route('**/releve.pdf', route => route.fulfill({ status: 204 }));
  // Listening on the context catches the request whichever window makes it, since the document may
  // open in one of its own.
  const opened = page.context().waitForEvent('request', request => request.url().endsWith('releve.pdf'));
  await page.getByRole('button', { name: 'Lire son relevé.pdf' }).click();
  await opened;

  await page.getByRole('button', { name: 'Un nouveau cas de retrait anticipé' }).click();
  const download = page.waitForEvent('download');
  await page.getByRole('link', { name: 'notre guide' }).press('Enter');
  expect((await download).suggestedFilename()).toBe('guide-renovation.pdf');
  // The other site must not take this window. One that can't open apart is offered as a link.
  await page.evaluate(() => (window.open = () => null));
  await page.getByRole('link', { name: 'la liste des travaux admis' }).click();
  await expect(page.getByRole('dialog').getByRole('link')).toHaveAttribute('href', /renovation\.example/);
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Votre demande de justificatif' }).click();
  await expect(page.getByRole('link', { name: 'Répondre' })).toBeVisible();
  await look('messages');
});
