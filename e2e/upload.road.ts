/*
 * Sends supporting documents for requests in progress, and tries what can come between: a failed
 * upload, a refused cancellation, leaving midway, or a request closed meanwhile. `attach` puts a
 * small file into a field, `press` and `asks` move through the page, and `written` records the
 * calls that change something. Failures are set up before the press that is to meet them.
 */
import type { Page } from '@playwright/test';
import { expect, road } from './road';

/**
 * The name matches in part, so several buttons can fit. `last` takes the one latest in the
 * document, such as that of an open dialog.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const asks = (page: Page, name: RegExp) => expect(page.getByRole('heading', { name })).toBeVisible();
const attach = (page: Page, place = 0) =>
  page
    .locator('input[type=file]')
    .nth(place)
    .setInputFiles({ name: 'piece.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });

/** What is written to the back end from now on. */
function written(page: Page): string[] {
  // Returned while still empty and filled by the listener later, so read it after the action.
  const calls: string[] = [];
  page.on('request', request => {
    const { pathname } = new URL(request.url());
    if (request.method() !== 'GET' && pathname.startsWith('/api/')) calls.push(pathname);
  });
  return calls;
}

road('a saver replaces a refused document, at the second try', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000078');
  await backEnd.turn({ failures: [{ path: '/api/individu/operations', status: 503 }] });
  await page.goto('#/profil/coordonnees');
  await page.getByRole('link', { name: 'Envoyer mes justificatifs' }).click();
  await expect(page.locator('app-upload-error-comments')).toContainText(
    /Justificatif de domicile.*illisible/,
  );
  // Only the refused document is asked for again.
  await expect(page.locator('app-file-upload')).toHaveCount(1);
  await attach(page);
  // Fails once: the second press sends the file that is still selected, without another `attach`.
  await backEnd.turn({
    failures: [{ path: '/api/individu/telecharger/*', method: 'POST', status: 503, times: 1 }],
  });
  await press(page, 'Envoyer mes documents');
  await expect(page.getByText(/Ils sont toujours sélectionnés/)).toBeVisible();
  await look('upload-adresse');
  await press(page, 'Envoyer mes documents');
  await asks(page, /Vos documents sont envoyés/);
  await look('upload-envoye');
  await press(page, 'Retour');
  await expect(page.getByText('Votre changement d’adresse est en cours de traitement.')).toBeVisible();
});

road('two activities leave in one batch, after their date', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000078');
  await page.goto('#/upload?reference=DS-7802');
  const send = page.getByRole('button', { name: 'Envoyer mes documents' });
  await attach(page, 0);
  await attach(page, 1);
  await look('upload-activites');
  // Both files are there, but the date is still missing.
  await expect(send).toBeDisabled();
  await page.getByLabel('Date de validité').click();
  // The calendar is gone through from year to month to day, so the order counts.
  for (const name of ['2027', 'janvier 2027', /31 janvier 2027/]) {
    await page.getByRole('button', { name }).click();
  }
  const calls = written(page);
  await send.click();
  await asks(page, /Vos documents sont envoyés/);
  // Names each call by its last word that isn't a batch number: a path ending in
  // `telecharger/LOT-1` gives `telecharger`. The order is checked too, with both files sent before
  // the batch is attached.
  expect(calls.map(path => path.split('/').findLast(word => !word.startsWith('LOT-')))).toEqual([
    'validation',
    'lotUpload',
    'telecharger',
    'telecharger',
    'attacherLotUpload',
  ]);

  await page.goto('#/upload?reference=DS-7803');
  await page.getByText('Par courrier').click();
  // Awaited only after the press; a wait begun later could miss the download.
  const download = page.waitForEvent('download');
  await press(page, 'Télécharger mon bordereau');
  expect((await download).suggestedFilename()).toBe('DSI-DEMANDE-WEB.pdf');
  await look('upload-courrier');
});

road('a withdrawal keeps its request until it is cancelled itself', async ({ page, backEnd, look }) => {
  const cancel = async () => {
    await press(page, 'Annuler ma demande');
    await expect(page.getByRole('dialog')).toContainText('Vous ne pourrez pas la refaire');
    await press(page, 'Annuler la demande');
  };
  await backEnd.signIn('10000078');
  await page.goto('#/operation-en-cours/rachat');
  await page.getByRole('link', { name: 'Envoyer mes justificatifs' }).click();
  await press(page, 'Envoyer plutôt les justificatifs');
  await asks(page, /Acte d’état civil/);
  await press(page, 'Envoyer plutôt une attestation');
  await expect(page.locator('app-attestation-simplifiee')).toBeVisible();

  const calls = written(page);
  // The first cancellation is refused, the second goes through.
  await backEnd.turn({ failures: [{ path: '/api/operation/*', method: 'DELETE', status: 409, times: 1 }] });
  await cancel();
  await expect(page.getByText(/Votre demande reste en cours/)).toBeVisible();
  // A single call: a refusal isn't tried again by itself.
  expect(calls).toEqual(['/api/operation/OI-7804']);
  await look('upload-retrait');
  await cancel();
  await expect(page).toHaveURL(/operation-en-cours/);
  await page.goto('#/upload?reference=DS-7804');
  await expect(page.getByText('Cette demande n’est pas en cours')).toBeVisible();
});

road('leaving during an upload lets the home page load its alerts', async ({ page, backEnd }) => {
  await backEnd.signIn('10000078');
  await page.goto('#/upload?reference=DS-7801');
  await attach(page);
  // It is never answered.
  await page.route('**/telecharger/*', () => undefined);
  await press(page, 'Envoyer mes documents');
  await expect(page.getByRole('progressbar')).toBeVisible();
  await press(page, 'Quitter');
  const alerts = page.waitForResponse(/api\/alertes\?.*ACCUEIL/);
  await page.getByRole('dialog').getByRole('button', { name: 'Quitter' }).click();
  expect((await alerts).ok()).toBe(true);
});

road('a request that was accepted meanwhile is told to be over', async ({ page, backEnd, look }) => {
  // Goes straight to the back end, so the open page doesn't know that the request is over.
  const accept = (id: string) => page.request.post(`/local/demandes/${id}`, { data: { accepte: true } });
  const reads = (text: string) => expect(page.getByText(text)).toBeVisible();
  const cancel = async (id: string, button: string) => {
    await page.getByRole('button', { name: button }).click();
    // Accepted between the opening of the dialog and its confirmation, which then comes too late.
    await accept(id);
    await page.getByRole('dialog').getByRole('button', { name: 'Annuler la demande' }).click();
  };
  await backEnd.signIn('10000078');
  await page.goto('#/profil/coordonnees');
  await cancel('DS-7801', 'Annuler la demande');
  await reads('Cette demande n’est plus en cours');
  await reads('3 impasse des Mûriers');
  await look('profile-request-over');

  await page.goto('#/upload?reference=DS-7802');
  await cancel('DS-7802', 'Annuler ma demande');
  await reads('Cette demande n’est pas en cours');
  await look('upload-over');

  await page.goto('#/upload?reference=DS-7803');
  await attach(page);
  // The same timing for an upload: the file is chosen before the request closes, and sent after.
  await accept('DS-7803');
  await press(page, 'Envoyer mes documents');
  await reads('Cette demande n’est pas en cours');
});
