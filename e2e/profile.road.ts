/*
 * Walks savers through the profile pages in a real browser, from contact details and bank accounts
 * to consents and documents. Each road signs in first, opens a page by its hash address, then acts
 * through the small helpers below, which find buttons and dialogs by their French wording. Changes
 * that need a code go through enterCode; refusals and outages are called up on purpose, the latter
 * with backEnd.turn, to see that the page recovers. Some roads finish by reloading or by asking
 * the back end itself, so that what was saved is checked and not just what is shown.
 */
import type { Page } from '@playwright/test';
import { expect, road } from './road';

const NINON = '10000060';

const dialogOf = (page: Page) => page.getByRole('dialog');
/**
 * A string must be the whole name, a pattern may match part of it. Where several buttons fit, the
 * last in the document is pressed; without last(), Playwright would refuse to choose between them.
 */
const press = (page: Page, name: string | RegExp) =>
  page
    .getByRole('button', { name, exact: typeof name === 'string' })
    .last()
    .click();
/**
 * The file exists in memory alone, with no more than a PDF's opening marker as its content, so the
 * roads need no fixtures on disk.
 */
const pdf = (name: string) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });

/**
 * In these roads 111111 is accepted and 000000 refused. Since fill replaces what the field holds,
 * this can be called again in the same dialog after a failure.
 */
async function enterCode(page: Page, code = '111111'): Promise<void> {
  await dialogOf(page).locator('app-code-field input').fill(code);
  await page.keyboard.press('Enter');
}

/**
 * page.request shares its cookies with the page, so this reads the requests of the saver who is
 * signed in there, in this road's own memory.
 */
async function requestsOf(page: Page): Promise<{ id: string; activites: object[] }[]> {
  return (await page.request.get('/api/demande')).json();
}

road('a saver changes her e-mail and moves house', async ({ page, backEnd, look }) => {
  await backEnd.signIn(NINON);
  await page.goto('#/profil');
  await expect(page.getByRole('link', { name: /État civil\s+À compléter/ })).toBeVisible();
  await look('profile');
  // No times is given, so this failure lasts until the empty list further down lifts it. The whole
  // change of e-mail has to work while the list of requests can't be read.
  await backEnd.turn({ failures: [{ method: 'GET', path: '/api/demande', status: 503 }] });
  await page.getByRole('link', { name: 'Coordonnées' }).click();

  await press(page, 'Modifier E-mail');
  await page.getByLabel('Adresse e-mail', { exact: true }).fill('ninon@exemple.fr');
  await page.keyboard.press('Enter');
  await enterCode(page, '000000');
  await expect(dialogOf(page).getByRole('textbox')).toHaveAccessibleDescription(/^Ce code ne correspond pas/);
  // Leaving the dialog after a wrong code doesn't drop the change: it stays on the page as a
  // request that can be cancelled.
  await page.keyboard.press('Escape');
  await look('profile-contact-details');
  await press(page, 'Annuler la demande');
  // The button on the page and the one in the dialog share a name. Looking inside the dialog waits
  // for it to open, where press could hit the page's button a second time.
  await dialogOf(page).getByRole('button', { name: 'Annuler la demande' }).click();
  await expect(page.getByText('ninon.lavergne@exemple.fr')).toBeVisible();

  await press(page, 'Modifier E-mail');
  await page.getByLabel('Adresse e-mail', { exact: true }).fill('ninon@exemple.fr');
  await page.keyboard.press('Enter');
  await enterCode(page);
  await expect(page.getByText('Votre nouvelle adresse e-mail est confirmée.')).toBeVisible();
  // Once the dialog is gone, the focus has to be back on the button that opened it, for those who
  // use a keyboard.
  await expect(page.getByRole('button', { name: 'Modifier E-mail' })).toBeFocused();

  await backEnd.turn({ failures: [] });
  await press(page, 'Réessayer');
  await press(page, 'Modifier Adresse postale');
  await page.getByLabel('Numéro et rue').fill('3 quai de la Fosse');
  // Four digits, to be stopped by the form: the address must not reach the summary before it has
  // five.
  await page.getByLabel('Code postal').fill('4400');
  await page.getByLabel('Ville').fill('nantes');
  await page.locator('input[type=file]').setInputFiles([pdf('recto.pdf'), pdf('verso.pdf')]);
  await press(page, 'Continuer');
  await expect(page.getByText('Saisissez un code postal de cinq chiffres.')).toBeVisible();
  await look('profile-address-form');
  await page.getByLabel('Code postal').fill('44100');
  await press(page, 'Continuer');
  await expect(dialogOf(page)).toContainText('44100 NANTES');
  // Going back from the summary must keep the files already chosen; the second Continuer relies on
  // them.
  await press(page, 'Retour');
  await expect(dialogOf(page)).toContainText('verso.pdf');
  await press(page, 'Continuer');

  // Just one upload fails. The first code therefore ends in an error, and the same code entered
  // again in the open dialog goes through.
  await backEnd.turn({ failures: [{ path: '/api/individu/telecharger/*', status: 503, times: 1 }] });
  await enterCode(page);
  await expect(dialogOf(page)).toContainText(/pas pu être envoyé/);
  await enterCode(page);
  await expect(page.getByRole('status').filter({ hasText: /^Votre changement d’adresse/ })).toBeFocused();
  // The failed attempt must leave nothing behind: after two tries there is one request, and others
  // is empty.
  const [request, ...others] = await requestsOf(page);
  expect(others).toEqual([]);
  // Plays the part of whoever accepts the request. The page learns of it by the reload, and then
  // shows the street in capitals though it was typed in small letters.
  await page.request.post(`/local/demandes/${request!.id}`, { data: { accepte: true } });
  await page.reload();
  await expect(page.getByText('3 QUAI DE LA FOSSE')).toBeVisible();
});

road(
  'an address abroad is not said to go through the company until that is known',
  async ({ page, backEnd }) => {
    const data = { site: 'k9rw', username: 'A1234', password: '123456', uuid: 'adviser', platform: 'web' };
    // Signs in by a direct post instead of backEnd.signIn. Cookies set by the answer are the
    // page's too, so it has to come before the goto.
    await page.request.post('/public/login?loginClone=10000065&mode=friendly', { data });
    // While the company can't be read, the page has to offer another try. The sentence that names
    // the company is looked for only after the failure is lifted and the retry pressed.
    await backEnd.turn({ failures: [{ path: '/api/entreprise/*', status: 503 }] });
    await page.goto('#/profil/coordonnees');
    const retry = page.getByRole('main').getByRole('button', { name: 'Réessayer' });
    await expect(retry).toBeVisible();
    await backEnd.turn({ failures: [] });
    await retry.click();
    await expect(page.locator('app-profil-adresse')).toContainText(/FORGES.*entreprise/);
  },
);

road('a saver changes her mind about what a new account serves for', async ({ page, backEnd, look }) => {
  // Used twice, because the mandate is shown again after the choice has changed. check leaves a
  // ticked box as it is, so it works whether or not the tick was kept.
  const sign = async () => {
    await page.getByLabel('J’ai lu ce mandat').check();
    await press(page, 'Signer le mandat');
  };
  await backEnd.signIn(NINON);
  await page.goto('#/profil/comptes-bancaires');
  await press(page, 'Modifier Pour être prélevé');
  // Typed in small letters without spaces, the IBAN is shown in capitals by groups of four and
  // saved in capitals without spaces.
  await page.getByLabel('IBAN').fill('fr7699999000440000060000954');
  await page.getByLabel('BIC').fill('xiqbfrppxxx');
  await look('bank-entry');
  await press(page, 'Continuer');
  await page.getByLabel('À toutes mes opérations').check();
  await look('bank-generalization');
  await press(page, 'Continuer');
  await expect(dialogOf(page)).toContainText('FR76 9999 9000 4400 0006 0000 954');
  await look('bank-mandate');
  await sign();
  await enterCode(page, '000000');
  await expect(dialogOf(page)).toContainText('Ce code ne correspond pas');
  // The first Retour leads from the code to the mandate, the second from the mandate to the choice
  // of what the account serves for.
  await press(page, 'Retour');
  await expect(dialogOf(page)).toContainText('Créancier');
  await press(page, 'Retour');
  await page.getByLabel('Seulement à être prélevé').check();
  await press(page, 'Continuer');
  await sign();
  await enterCode(page);

  await expect(page.locator('app-demande-en-cours .note')).toHaveCount(1);
  await look('profile-accounts');
  // toMatchObject wants an array of the same length, so an activity left over from the first,
  // wider choice would make two and fail here.
  expect((await requestsOf(page)).flatMap(({ activites }) => activites)).toMatchObject([
    { ibanPrelevement: { iban: 'FR7699999000440000060000954' } },
  ]);
});

road('a saver deletes his scheduled payments, and his mandate can go', async ({ page, backEnd, look }) => {
  // Starts from the accounts page each time, so it can run before and after the payments are
  // deleted: refused at first, accepted at the end.
  const revoke = async () => {
    await page.goto('#/profil/comptes-bancaires');
    await press(page, 'Voir Mandat de prélèvement');
    await press(page, 'Révoquer le mandat');
  };
  await backEnd.signIn('10000063');
  await revoke();
  await expect(dialogOf(page)).toContainText('tant que vous avez des versements programmés');
  await look('bank-mandate-held');
  await page.keyboard.press('Escape');

  await page.goto('#/profil/operations');
  // The single \s also matches a non-breaking space, which a plain space in the pattern would not.
  await expect(page.getByRole('article')).toContainText([/Fin estimée\s*mars 2027/, /Durée\s*2\sans/]);
  await look('scheduled-withdrawals');
  // An unknown operation gets a message, and the road goes on from there without another goto, so
  // the links to the real ones must be within reach.
  await page.goto('#/profil/operations/nope');
  await expect(page.getByText('Cette opération programmée n’existe pas')).toBeVisible();
  await page.getByRole('link', { name: 'Voir le détail' }).first().click();
  await expect(page.locator('section header')).toContainText([/66,67/, /33,33/]);
  await look('scheduled-payment');

  // The first deletion fails and the dialog stays open with its error, so the same button can be
  // pressed again.
  await backEnd.turn({ failures: [{ method: 'DELETE', path: '/api/*', status: 503, times: 1 }] });
  await press(page, 'Supprimer ce versement');
  await press(page, 'Oui, supprimer');
  await expect(dialogOf(page)).toContainText('La suppression n’a pas abouti');
  await look('scheduled-deletion');
  await press(page, 'Oui, supprimer');
  // Waits for the list to shrink. The next link is clicked without first(), which fails as long as
  // two of them are there.
  await expect(page.getByRole('article')).toHaveCount(1);
  await page.getByRole('link', { name: 'Voir le détail' }).click();
  await press(page, 'Supprimer ce versement');
  await press(page, 'Oui, supprimer');
  await expect(page.getByText('Vous n’avez aucun versement programmé')).toBeVisible();

  await revoke();
  await expect(page.getByRole('button', { name: 'Signer Mandat de prélèvement' })).toBeVisible();
});

// Asking for typePassword here sets it up before the body runs; it must be listening before a page
// fetches its keypad drawings.
road('a saver looks after her devices and her consents', async ({ page, backEnd, look, typePassword }) => {
  await backEnd.signIn('10000064');
  await page.goto('#/profil/appareils');
  const trust = page.getByRole('article').filter({ hasText: 'Téléphone de Capucine' }).getByRole('switch');
  await trust.click();
  await typePassword('654321');
  await press(page, 'Confirmer');
  await expect(page.getByText('Ce mot de passe ne correspond pas')).toBeVisible();
  // A refused password must leave the device trusted: the switch may not show a change that wasn't
  // made.
  await expect(trust).toBeChecked();
  await trust.click();
  await typePassword();
  await press(page, 'Confirmer');
  await expect(trust).not.toBeChecked();
  await press(page, 'Afficher');
  await press(page, 'Dernière page');
  await expect(page.getByText('Page 3 de 3')).toBeVisible();
  await look('profile-devices');

  await page.goto('#/profil/consentements');
  const profiling = page.getByRole('switch', { name: /adapter les conseils/ });
  const subscription = page.getByRole('switch', { name: /Abonnement/ });
  // One refused write: the switch has to fall back to off, and the next press has to succeed.
  await backEnd.turn({ failures: [{ method: 'PUT', path: '/api/*', status: 503, times: 1 }] });
  await profiling.click();
  await expect(page.getByText('Votre choix n’a pas pu être enregistré')).toBeVisible();
  await expect(profiling).not.toBeChecked();
  // Her consents are read anew first: until then the switch takes no press.
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  await profiling.click();
  await expect(profiling).toBeChecked();
  await subscription.click();
  await expect(subscription).not.toBeChecked();
  // After the reload the switches show what was saved. The first kept its new value, and the
  // subscription, once given up, can't be switched on again here.
  await page.reload();
  await expect(profiling).toBeChecked();
  await expect(subscription).toBeDisabled();
  await look('profile-consents');

  await page.goto('#/profil/preferences-contact');
  await press(page, 'Tout refuser');
  await look('profile-refuse-all');
  await press(page, 'Confirmer');
  await expect(page.locator('section').getByRole('switch', { checked: true })).toHaveCount(0);
  await look('profile-preferences');
});

road('a saver reads her tax figures and downloads her documents', async ({ page, backEnd, look }) => {
  const download = async (name: RegExp) => {
    // The wait for the download starts together with the press; started afterwards, it could miss
    // a quick one.
    const [file] = await Promise.all([page.waitForEvent('download'), press(page, name)]);
    return file.suggestedFilename();
  };
  await backEnd.turn({ parametres: { ACTIVATION_PAGE_FISCALE_COMMUNE: 'N' } });
  await backEnd.signIn('10000066');
  await page.goto('#/profil/donnees-fiscales');
  const sums = page.locator('app-montants-perco dd');
  // An array in toHaveText asks for exactly three sums in this order. The ^ matters: without it,
  // 320,00 would also be found in 1 320,00.
  await expect(sums).toHaveText([/^450,00/, /^320,00/, /^1\s320,00/]);
  await look('profile-tax');
  // The one failure is spent on reading the year chosen next. The sums of the former year must
  // then vanish instead of standing under 2023, and the download afterwards works again.
  await backEnd.turn({ failures: [{ path: '/api/*', status: 503, times: 1 }] });
  await page.locator('label').getByText('2023').click();
  await expect(page.getByRole('button', { name: 'Réessayer' })).toBeVisible();
  await expect(sums).toHaveCount(0);
  expect(await download(/prélèvement à la source 2025/)).toBe('RDC_PAS-2025.pdf');

  await page.goto('#/profil/documents-per');
  await expect(page.getByRole('button', { name: /Notice/ })).toHaveCount(2);
  await look('profile-contract-documents');
  // Two buttons match, and press takes the last, so the file name expected is that of the second
  // notice.
  expect(await download(/Notice/)).toBe('Notice 48213166.pdf');
});
