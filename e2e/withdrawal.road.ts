/*
 * Drives the withdrawal pages in a browser the way a saver would, from choosing the savings to the
 * recorded operation, and checks what is shown on the way. The small helpers find buttons,
 * headings and fields by their visible French names, so a change of wording in the application
 * breaks the roads. Each road signs in through backEnd, then moves from question to question with
 * goOn, and those that end in an order close with confirm and a code. While a road runs,
 * backEnd.turn changes how the back end behaves, such as its failures or its date, and there()
 * acts outside the page. Calls to look mark the states worth a picture.
 */
import type { Page } from '@playwright/test';
import { expect, road, TODAY } from './road';

/**
 * Builds a file in memory, so no fixture is read from disk. The content is just a PDF header; a
 * road that needs another type spreads this object and overrides mimeType.
 */
const pdf = (name: string) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });

/**
 * A string name matches any button that contains it, whatever the case, so several can answer; the
 * first in page order is pressed. Pass an anchored expression where that is too loose.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();
const asks = (page: Page, name: string) => expect(page.getByRole('heading', { name })).toBeVisible();

/** What the same saver, or the back office, does elsewhere meanwhile. */
async function there(page: Page, method: string, path: string, data?: object) {
  // page.request shares its cookies with the page, so the call goes out as the signed-in saver,
  // yet the application on screen learns nothing of it.
  const answer = await page.request.fetch(path, { method, data });
  // A 204 has no body, and json() would throw on it.
  return answer.status() === 204 ? undefined : answer.json();
}

/** Presses "Continuer" and waits for the next question. */
async function goOn(page: Page, question: string): Promise<void> {
  // Lets a pending load finish first, since a press made meanwhile could act on figures that are
  // about to change. The heading then proves that the step was really taken.
  await expect(page.locator('.wait')).toHaveCount(0);
  await press(page, 'Continuer');
  await asks(page, question);
}

/** Chooses a motive, and an event on the 2nd of this month. */
async function chooseCase(page: Page, motive: string, cas?: string): Promise<void> {
  await press(page, motive);
  if (cas) await page.getByLabel('Votre cas').selectOption({ label: cas });
  await page.getByLabel('Date de l’événement').click();
  // The weekday is part of the button's name, and 2 March is a Monday in 2026 but not in the years
  // next to it. Moving the roads to another month or year means changing this too.
  await press(page, /^lundi 2 mars/);
}

/**
 * fill replaces what the field holds, so a second code can be typed after a refused one without
 * clearing it. Enter sends it.
 */
async function typeCode(page: Page, code = '111111'): Promise<void> {
  await page.getByRole('dialog').getByRole('textbox').fill(code);
  await page.keyboard.press('Enter');
}

/**
 * Ticks whatever consents the recap has, then confirms and types the code. all() takes the
 * checkboxes present at that instant without waiting for more, hence the wait before it; check()
 * leaves a ticked box ticked.
 */
async function confirm(page: Page, code?: string): Promise<void> {
  await expect(page.locator('.wait')).toHaveCount(0);
  for (const consent of await page.getByRole('checkbox').all()) await consent.check();
  await press(page, 'Confirmer');
  await typeCode(page, code);
}

road('a saver withdraws part of her available savings', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000050');
  await page.goto('#/rachat');
  await press(page, 'Retirer cette épargne');
  await page.getByRole('radio', { name: 'Retirer une partie' }).check();
  await look('withdrawal-kind');
  await goOn(page, 'De quels plans');
  await press(page, 'Choisir les montants');

  const amount = page.getByRole('textbox', { name: 'Orvane Actions Monde' });
  // One cent over the 1 000,00 € that this fund can give: the smallest excess must be refused.
  await amount.fill('1000,01');
  await press(page, 'Valider');
  await expect(page.getByText('Retirez au plus 1 000,00 €.')).toBeVisible();
  await look('withdrawal-funds');
  await amount.fill('500');
  await expect(page.getByText('3,5120 parts')).toBeVisible();
  // The same again, typed over it faster than the page is drawn.
  await amount.evaluate((field: HTMLInputElement) => {
    // All three events fire in one go inside the page, with no time to draw between them. The last
    // one must win: had 5 or 50 stuck, the recap below could not show the net amount of a 500 €
    // withdrawal.
    for (const typed of ['5', '50', '500']) {
      field.value = typed;
      field.dispatchEvent(new Event('input'));
    }
  });
  await press(page, 'Valider');
  await asks(page, 'De quels plans');
  await look('withdrawal-plans');
  await goOn(page, 'Où voulez-vous');
  await goOn(page, 'Tout est-il exact');
  // The destination shows what is paid out: 478,50 € for the 500 € asked, so 21,50 € less.
  await expect(page.locator('app-destination')).toContainText('478,50 €');
  await goOn(page, 'Et ensuite');

  // The refused code leaves the dialog open, so the right one is typed straight into it, without
  // confirming the recap again.
  await confirm(page, '000000');
  await expect(page.getByText('Ce code ne correspond pas')).toBeVisible();
  await typeCode(page);
  await asks(page, 'Votre retrait est enregistré');
  await expect(page.getByText('OI-100001')).toBeVisible();
  await look('withdrawal-done');

  await page.goBack();
  // Back on the first page, the free amount must already be without the withdrawal just made, and
  // the explanation must name the same operation as the final page did.
  await expect(page.locator('app-resume-epargne .is-free').last()).toContainText(/1\s500, ?00/);
  await press(page, 'Pourquoi');
  await expect(page.getByRole('dialog')).toContainText('OI-100001');
  await look('withdrawal-held-back');
});

road('a refused amount gives way to what is left', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000050');
  await page.goto('#/rachat');
  await press(page, 'Retirer cette épargne');
  await page.getByRole('radio', { name: 'Retirer une partie' }).check();
  await goOn(page, 'De quels plans');
  await press(page, 'Choisir les montants');
  await page.getByRole('textbox', { name: 'Orvane Actions Monde' }).fill('800');
  await press(page, 'Valider');
  await asks(page, 'De quels plans');

  // The back end first opens an event for the kind of operation; its identifier then goes with the
  // code as codeVerify, so this call has to come before the order.
  const { idEvenement } = await there(page, 'POST', '/api/individu/confirmOperation', {
    canal: 'WEBSAL',
    listOperations: ['REMBOURSEMENT'],
  });
  // Takes 500 € from the fund on which the page still holds 800 €. The road above shows a limit of
  // 1 000,00 € for the same saver and fund, so 500 € is left and 800 € is now too much.
  await there(page, 'POST', '/api/rachats', {
    type: 'PARTIEL',
    instructions: [{ idDispositif: 'S101', idFonds: 'F01', avoirs: 'DISPO', montant: 500 }],
    ...{ code: '111111', codeVerify: idEvenement },
  });

  await goOn(page, 'Où voulez-vous');
  await goOn(page, 'Tout est-il exact');
  await expect(page.getByRole('alert')).toContainText('Le montant dépasse ce qui peut être retiré');
  await look('withdrawal-refused');
  // No amount is typed after this press. The 478,50 € at the end, the net of 500 €, thus proves
  // that the page itself replaced the refused 800 € with what is left.
  await press(page, 'Modifier les montants');
  await asks(page, 'De quels plans');
  await goOn(page, 'Où voulez-vous');
  await goOn(page, 'Tout est-il exact');
  await expect(page.locator('app-destination')).toContainText('478,50 €');
});

road('money goes to the account that is in force by now', async ({ page, backEnd }) => {
  await backEnd.signIn('10000050');
  await page.goto('#/dashboard');
  // Waiting for the greeting makes sure the application is up before the account changes
  // elsewhere. The later goto changes just the fragment, which doesn't reload the page, so old
  // data in memory would show.
  await expect(page.getByRole('heading', { name: /^Bonjour/ })).toBeVisible();

  const { idEvenement } = await there(page, 'POST', '/api/individu/confirmOperation', {
    canal: 'WEBSAL',
    listOperations: ['MAJ_COORD_BANCAIRE'],
  });
  await there(page, 'PUT', '/api/individu/iban', {
    ...{ iban: 'FR7699999000440000060000954', bic: 'XIQBFRPPXXX', type: 'VIR' },
    ...{ numeroOperation: 1, securityType: 'sms', code: '111111', codeVerify: idEvenement },
  });
  // The new account is first a request; accepting it, as the back office would, puts it in force.
  // The page must then show this IBAN, in groups of four.
  const [request] = await there(page, 'GET', '/api/demande');
  await there(page, 'POST', `/local/demandes/${request.id}`, { accepte: true });

  await page.goto('#/rachat');
  await press(page, 'Retirer cette épargne');
  await page.getByRole('radio', { name: 'Tout retirer' }).check();
  await goOn(page, 'Voici ce que vous retirez');
  await goOn(page, 'Où voulez-vous');
  await expect(page.getByText('FR76 9999 9000 4400 0006 0000 954')).toBeVisible();
});

road('she has her savings released to her notary, for a home', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000050');
  await page.goto('#/rachat');
  await press(page, 'Demander un déblocage');
  await chooseCase(page, 'Achat de ma résidence', 'Achat de la résidence principale');
  await look('withdrawal-home');
  await goOn(page, 'Voici ce que vous pouvez débloquer');
  await page.getByText('Voir le détail').click();
  await look('withdrawal-eligible');
  await goOn(page, 'Avez-vous ces justificatifs');

  // Collects the lot that each upload is sent to, the last segment of its address. It must listen
  // before the first file leaves, or that lot would be missing from the list.
  const uploads: string[] = [];
  page.on(
    'request',
    request => request.url().includes('/telecharger/') && uploads.push(request.url().split('/').at(-1)!),
  );
  // Fails a single upload: the first attempt gets a 503 and the next one passes.
  await backEnd.turn({ failures: [{ path: '/api/individu/telecharger/*', status: 503, times: 1 }] });
  await page
    .locator('input[type=file]')
    .setInputFiles([pdf('compromis.pdf'), { ...pdf('page.heic'), mimeType: 'image/heic' }]);
  await expect(page.getByText('Le format .heic est refusé')).toBeVisible();
  await look('withdrawal-proofs');
  await press(page, 'Enlever page.heic');
  // A plain press, since goOn would wait for a question that the failed upload keeps away. The
  // goOn below sends the files again and does move on.
  await press(page, 'Continuer');
  await expect(page.getByText('Vos fichiers n’ont pas pu être envoyés')).toBeVisible();
  await goOn(page, 'Combien voulez-vous');

  await page.getByRole('radio', { name: 'Tout retirer' }).check();
  await goOn(page, 'Voici ce que vous retirez');
  await goOn(page, 'Où voulez-vous');
  await press(page, 'Sur le compte de mon notaire');
  await page.locator('input[type=file]').setInputFiles(pdf('rib.pdf'));
  await look('withdrawal-notary');
  await goOn(page, 'Tout est-il exact');
  // Part of the money goes elsewhere than to the notary, so the destination is picked by its text.
  await expect(page.locator('app-destination', { hasText: 'Virement à votre notaire' })).toContainText(
    '5 871,00 €',
  );
  await look('withdrawal-recap');
  await goOn(page, 'Et ensuite');
  await look('withdrawal-timeline');

  // Starts listening before the confirmation; started after it, the wait could miss the order. The
  // promise is awaited further down, once the pages are checked.
  const order = page.waitForRequest(request => request.url().endsWith('/api/rachats'));
  await confirm(page);
  await asks(page, 'Votre retrait est enregistré');
  await expect(
    page.getByText(/5\s871,00\s€ sont payés après .*\s; 1\s957,00\s€ n’en dépendent pas/),
  ).toBeVisible();
  // The failed attempt used LOT-1001, the second one LOT-1002, and the notary's bank details
  // joined that same lot. The order must name LOT-1002, the one whose uploads went through.
  expect(uploads).toEqual(['LOT-1001', 'LOT-1002', 'LOT-1002']);
  expect((await order).postDataJSON()).toMatchObject({
    type: 'TOTAL',
    idLotUpload: 'LOT-1002',
    flagReglementTiers: true,
  });

  await page.goto('#/rachat');
  await expect(page.locator('section.is-held')).toContainText(/00\s€\s6\s000,00\s€ ne peuvent pas/);
  await look('withdrawal-all-held-back');
});

road('what is left of the exceptional release is known before it is asked for', async ({ page, backEnd }) => {
  await backEnd.signIn('10000054');
  // Without times, the failure lasts until the next turn. It hides the past operations, from which
  // the remaining 4 500,00 € cannot then be worked out.
  await backEnd.turn({ failures: [{ path: '/api/individu/operations', status: 503 }] });
  await page.goto('#/rachat');
  await press(page, 'Demander un déblocage');
  await page.getByLabel('Entreprise').selectOption('Cardoval');
  const goesOn = page.getByRole('button', { name: 'Continuer' });
  await press(page, 'Mariage');
  await expect(goesOn).toBeVisible();
  await press(page, 'Pouvoir d’achat');
  await expect(page.getByRole('button', { name: 'Réessayer' })).toBeVisible();
  // Marriage lets her continue despite the failure, but this motive has a limit to check first:
  // until it is known, a retry takes the place of the button.
  await expect(goesOn).toHaveCount(0);
  await backEnd.turn({ failures: [] });
  await press(page, 'Réessayer');
  await expect(page.getByText(/encore recevoir 4\s500,00\s€/)).toBeVisible();
  await goOn(page, 'Voici ce que vous pouvez débloquer');
});

road('a retired saver schedules monthly withdrawals, late on a 14th', async ({ page, backEnd, look }) => {
  // Four minutes before midnight, Paris winter time, so that the next day can begin between
  // reading the recap and confirming it.
  await page.clock.setSystemTime(`${TODAY}T23:56:00+01:00`);
  await backEnd.signIn('10000051');
  await page.goto('#/rachat');
  await press(page, 'Retirer cette épargne');
  await press(page, 'En plusieurs fois');
  // What a choice that she gave up asked for doesn't hold her back.
  await page.getByLabel('Fréquence').selectOption('annuelle');
  await expect(page.getByLabel('Premier retrait')).toBeVisible();
  await page.getByLabel('Fréquence').selectOption('mensuelle');
  await page.getByLabel('Type d’épargne').selectOption('ER');
  await look('schedule-frequency');
  await goOn(page, 'Sur quelle épargne');
  await expect(page.getByRole('radio', { name: 'non déductibles' })).toBeDisabled();
  await page.getByRole('radio', { name: 'Primes et abondement' }).check();
  await look('schedule-pocket');
  await goOn(page, 'Quand ces retraits');

  await page.getByRole('radio', { name: 'total atteint' }).check();
  await page.getByLabel('Total à retirer').fill('6000');
  await look('schedule-end');
  // Two quick clicks must open one dialog, not two on top of each other.
  await page.getByRole('button', { name: 'Continuer' }).dblclick();
  await asks(page, 'Retirer toute cette épargne');
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await press(page, 'Confirmer');
  // A total of 6 000 € at 200 € a month makes 30 withdrawals, hence the 2 years and 6 months
  // expected.
  await page.getByLabel('Montant brut de chaque retrait').fill('200');
  await expect(page.getByText('2 ans et 6 mois')).toBeVisible();
  await look('schedule-amount');
  await goOn(page, 'Où voulez-vous');
  await goOn(page, 'Tout est-il exact');
  await expect(page.getByText('15/03/2026')).toBeVisible();
  await look('schedule-recap');

  // At midnight, the 15th that she has read is no longer to come.
  await page.clock.setSystemTime('2026-03-15T00:01:00+01:00');
  // The browser and the back end keep separate dates, so both have to pass midnight.
  await backEnd.turn({ today: '2026-03-15' });
  await confirm(page);
  await expect(page.getByRole('dialog')).toContainText('le 15 d’un mois à venir');
  // The refusal shows in the code dialog. Closing it reveals a recap already moved on a month,
  // from 15/03 to 15/04, which she confirms anew with its consents.
  await page.keyboard.press('Escape');
  await expect(page.getByText('15/04/2026')).toBeVisible();
  await confirm(page);
  await asks(page, 'Vos retraits sont programmés');
  await expect(page.getByText('15/04/2026')).toBeVisible();
});

road('a saver asks for the release of her retirement contract', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('#/rachat');
  await press(page, 'Demander un déblocage');
  await page.getByLabel('Type d’épargne').selectOption('RC');
  // Of several, none is chosen for her: no later page names it.
  const contract = page.getByLabel('Contrat', { exact: true });
  await expect(contract).toHaveValue('');
  await contract.selectOption({ label: 'Ostrevane (48213007)' });
  await chooseCase(page, 'Autres situations', 'Invalidité');
  await goOn(page, 'Comment se passe');
  await look('contract-release');
  await goOn(page, 'Joignez vos justificatifs');
  await expect(page.getByRole('button', { name: 'Envoyer ma demande' })).toBeDisabled();
  await page.locator('input[type=file]').setInputFiles(pdf('notification.pdf'));
  // Lets the request reach the back end, then drops the answer: the application is registered but
  // the page sees a network failure. With times at 1, the second sending gets its answer.
  await page.route('**/api/rachats/contrats/**', route => route.fetch().then(() => route.abort()), {
    times: 1,
  });
  await press(page, 'Envoyer ma demande');
  await expect(page.getByText('Elle a peut-être été enregistrée')).toBeVisible();
  await press(page, 'Envoyer ma demande');
  await asks(page, 'Votre demande est enregistrée');
  await expect(page.getByText(/^DS-\d+$/)).toBeVisible();
  await page.goto('#/journal');
  // Two sendings, one registered: a count of 2 here would mean that the retry had created a
  // duplicate.
  await expect(page.getByText('Votre demande de retrait anticipé a été enregistrée')).toHaveCount(1);
});

road('payments that are held for a check each have their link', async ({ page, backEnd, look }) => {
  // Fails reads alone, so that writes to the same path still pass. The result is spread beside
  // other settings or handed to turn by itself.
  const down = (path: string) => ({ failures: [{ method: 'GET', path, status: 503 }] });
  await backEnd.turn({
    parametres: { SEUIL_RETENTION_RACHAT_COMMUNICATION: '1000' },
    ...down('/api/demande'),
  });
  await backEnd.signIn('10000051');
  await page.goto('#/rachat');
  await press(page, 'Retirer cette épargne');
  await press(page, 'En une fois');
  await goOn(page, 'Combien voulez-vous');
  await page.getByRole('radio', { name: 'Tout retirer' }).check();
  await goOn(page, 'Voici ce que vous retirez');
  await goOn(page, 'Où voulez-vous');
  await goOn(page, 'Tout est-il exact');
  await goOn(page, 'Et ensuite');
  await confirm(page);
  // The withdrawal is made by now; what failed is the read of the requests. Retrying must
  // therefore repeat that read and not the order.
  await expect(page.getByRole('alert')).toContainText('pas pu vérifier si votre retrait attend');
  await backEnd.turn({ failures: [] });
  await press(page, 'Réessayer');
  const links = page.getByRole('link', { name: 'Envoyer mes justificatifs' });
  await expect(links).toHaveCount(2);
  await look('withdrawal-held');
  // Two links to one address would leave the other payment without a way to send its proofs.
  expect(await links.first().getAttribute('href')).not.toBe(await links.last().getAttribute('href'));

  // Cancelled without its operation, the request would leave the money held.
  await backEnd.turn(down('/api/individu/operations'));
  await links.first().click();
  await expect(page.getByRole('button', { name: 'Réessayer' })).toBeVisible();
});
