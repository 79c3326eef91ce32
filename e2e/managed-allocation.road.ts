/*
 * Walks through the service that manages a saver's plan for her: questionnaire, project, horizon,
 * proposal, confirmation by code, rebalancing and ending it, then the split of future
 * contributions. Small helpers each cover a stretch of the way and leave the page where the next
 * one starts, so their order matters: a confirmation opens the dialog that the code is typed into.
 * Several tests replace or hold back the answer of the validation request to see what the page
 * does when it is refused or comes late.
 */
import type { Page } from '@playwright/test';
import { type AbonnementWexil, PATHS, WEXIL_PATHS } from '@zuv/models';
import { expect, road } from './road';

const heading = (page: Page, name: RegExp | string) =>
  expect(page.getByRole('heading', { name })).toBeVisible();
const press = (page: Page, name: RegExp | string) => page.getByRole('button', { name, exact: true }).click();
const row = (page: Page, name: RegExp) => page.getByRole('row', { name });

/**
 * 111111 is the code that these tests expect to be accepted; a caller passes another one to see it
 * refused.
 */
async function sendCode(page: Page, code = '111111') {
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill(code);
  await dialog.getByRole('button', { name: 'Confirmer' }).click();
}

async function confirm(page: Page) {
  // all() takes the boxes that are there at this moment and doesn't wait. Without the total row as
  // a sign that the table has come, the loop might tick nothing.
  await expect(row(page, /^Total/)).toBeVisible();
  for (const box of await page.getByRole('checkbox').all()) await box.check();
  await press(page, 'Confirmer');
}

/** Confirms a proposal that is no longer up to date, and reads so. */
async function beRefused(page: Page) {
  // One object serves as the answer and as the text looked for, so the two can't drift apart.
  const json = { code: 422, message: 'Cette proposition n’est plus à jour.' };
  // For one request only: the confirmation that follows must reach the back end.
  await page.route(`**${WEXIL_PATHS.validation}`, route => route.fulfill({ status: 422, json }), {
    times: 1,
  });
  await confirm(page);
  await sendCode(page);
  await expect(page.getByRole('dialog').getByText(json.message)).toBeVisible();
  // Closes the dialog; from here callers have to start their confirmation again.
  await page.keyboard.press('Escape');
}

/** Picks the option of this rank in each question of a step; one rank stands for all of them. */
async function answer(page: Page, question: RegExp, ...ranks: number[]) {
  // The groups are collected without waiting, so the new question must be on screen first, or
  // those of the step before could be answered.
  await heading(page, question);
  // With ranks 2, 0 the first group takes its third option and the second its first; a third group
  // would fall back to 2. The ?? keeps a rank of 0, which || would replace with the first rank.
  for (const [i, group] of (await page.getByRole('group').all()).entries()) {
    await group
      .locator('label')
      .nth(ranks[i] ?? ranks[0]!)
      .click();
  }
}

/**
 * Ends on the first question without answering it; callers go on with "Suivant".
 */
async function begin(page: Page, label = 'Répondre au questionnaire') {
  await press(page, label);
  await press(page, 'Accepter et commencer');
  await heading(page, /date de naissance/);
}

/** Answers the questionnaire on the way to the service, which then has its profile pressed. */
async function becomeBalanced(page: Page) {
  await press(page, 'Suivant');
  // A shorter way than in the full test below: with these answers the questions about single kinds
  // of funds don't come.
  for (const [question, rank] of [
    [/connaissances/, 1],
    [/déjà placé/, 0],
    [/Que pensez-vous/, 1],
    [/Quelle perte/, 1],
    [/quel scénario/, 1],
  ] as const) {
    await answer(page, question, rank);
    await press(page, 'Suivant');
  }
  await answer(page, /votre situation/, 1);
  await press(page, 'Voir mon profil');
  await press(page, 'Revenir à mon projet');
  await expect(page.getByRole('button', { name: /^Équilibre/ })).toHaveAttribute('aria-pressed', 'true');
}

road(
  'a saver answers the questionnaire, is told of a contradiction, and gets a profile',
  async ({ page, backEnd, look }) => {
    const next = async (question: RegExp, ...ranks: number[]) => {
      await answer(page, question, ...ranks);
      await press(page, 'Suivant');
    };
    await backEnd.signIn('10000080');
    await page.goto('#/profil');
    await page.getByRole('link', { name: 'Profil d’épargnant' }).click();
    await heading(page, /pas encore de profil/);
    await begin(page);
    await look('questionnaire-birth');
    await press(page, 'Suivant');
    await answer(page, /connaissances financières/, 0);
    await look('questionnaire-list');
    await press(page, 'Suivant');
    await next(/déjà placé/, 1, 0, 0, 0);
    await next(/fonds diversifié/, 3);
    await next(/fonds obligataire/, 3);
    await next(/fonds d’actions/, 3);
    await next(/sont-elles vraies/, 2);
    await answer(page, /Que pensez-vous/, 0);
    await look('questionnaire-toggles');
    await press(page, 'Suivant');
    await next(/Quelle perte/, 0);
    await answer(page, /quel scénario/, 2);
    await look('questionnaire-scenarios');
    await press(page, 'Suivant');

    await heading(page, /se contredisent/);
    await press(page, 'Revoir mes réponses');
    // She leaves the three answers as they are, and the second time the contradiction doesn't hold
    // her up.
    for (const question of [/Que pensez-vous/, /Quelle perte/, /quel scénario/]) {
      await heading(page, question);
      await press(page, 'Suivant');
    }

    await answer(page, /votre situation/, 2, 0);
    // Set before the press, and for one request. The 503 must not use up an attempt, as the count
    // of 1 at the end shows.
    await backEnd.turn({ failures: [{ path: '/api/individu/profilRisque', status: 503, times: 1 }] });
    await press(page, 'Voir mon profil');
    await expect(page.getByText(/n’ont pas pu être envoyées/)).toBeVisible();
    // This time only the answer gets lost, and she need not spend another of her five attempts a day.
    await page.route(
      '**/api/individu/profilRisque',
      async route => {
        // The back end takes in the answers here; the page only sees a broken connection.
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await press(page, 'Voir mon profil');
    // No third press: the page has to come to the profile by itself after the lost answer.
    await expect(page.getByText('Prudent', { exact: true })).toBeVisible();
    await look('investor-profile');
    expect(await (await page.request.get('/api/individu')).json()).toMatchObject({ nbPcoMifDateDuJour: 1 });

    // The questionnaire's progress doesn't count for the service that it opens.
    await page.goto('#/wexil');
    await page.getByRole('radio', { name: /Épargne groupe/ }).check();
    await press(page, 'Commencer');
    await expect(page.getByText('0 % du parcours')).toBeVisible();
  },
);

road('a saver entrusts a plan, with the questionnaire on the way', async ({ page, backEnd, look }) => {
  const plan = page.getByRole('radio', { name: /Épargne groupe/ });
  await backEnd.signIn('10000080');
  await page.goto('#/wexil?code=PERCOL');
  await expect(page.getByRole('radio', { name: /Retraite collective/ })).toBeChecked();
  await plan.check();
  await expect(page.getByText(/coûte 12,50/)).toBeVisible();
  await look('wexil-home');
  await press(page, 'Commencer');
  await expect(page).toHaveURL(/projet$/);
  await page.goBack();
  await expect(plan).toBeChecked();
  await press(page, 'Commencer');
  await press(page, 'Résidence principale');
  await look('wexil-project');
  await press(page, 'Continuer');
  await page.getByLabel('Dans combien d’années').selectOption('8');
  // Written out as a fixed month, so it holds only while the test's today lies eight years before
  // March 2034.
  await expect(page.getByLabel('Mois prévu')).toHaveValue('mars 2034');
  await look('wexil-horizon');
  // Enter opens the months, and doesn't send the step.
  await page.getByLabel('Mois prévu').press('Enter');
  await press(page, '2034');
  await press(page, 'févr. 2034');
  await expect(page.getByLabel('Mois prévu')).toHaveValue('février 2034');
  await press(page, 'Continuer');

  await begin(page);
  await becomeBalanced(page);
  await expect(page.getByText('Plus risqué que votre profil')).toHaveCount(2);
  await look('wexil-profile');
  await press(page, 'Continuer');

  await expect(row(page, /^Actions/)).toContainText(/100,00.*50,50/);
  await page.getByRole('slider').press('ArrowRight');
  await expect(page.getByText('En mars 2035, selon le scénario')).toBeVisible();
  await look('wexil-proposal');
  await press(page, 'Continuer');

  // French amounts may hold no-break spaces, which \s matches as well as plain ones.
  await expect(row(page, /Orvane/)).toContainText(/6\s000,00\s€\s*42,1437 parts/);
  await expect(row(page, /^Total/)).toContainText(/1,00\s%\s*100,00\s€/);
  await look('wexil-recap');
  await beRefused(page);
  // The refusal brings her back to the proposal, so the recap has to be reached and confirmed
  // anew.
  await heading(page, /^Cette répartition/);
  await press(page, 'Continuer');
  await confirm(page);
  // A wrong code empties the field and leaves the dialog open for the next one.
  await sendCode(page, '000000');
  await expect(page.getByRole('dialog').getByRole('textbox')).toHaveValue('');
  // The post is accepted, and the reload after it fails.
  await backEnd.turn({ failures: [{ path: '/api/individu', method: 'GET', status: 503, times: 1 }] });
  await sendCode(page);
  await heading(page, 'Votre projet est enregistré');
  await look('wexil-confirmation');
  await press(page, 'Revenir à l’accueil');
  await expect(page.getByText(/dont 10\s000,00/)).toBeVisible();

  // From one plan's page to the service, then from another's.
  await page.goto('#/wexil/consultation?code=PEG');
  await expect(page.getByRole('button', { name: 'Modifier mon projet' })).toBeVisible();
  // Passing by the dashboard means the service is left before it is entered with the other plan's
  // code, which must then win over PEG.
  await page.goto('#/dashboard');
  await expect(page.getByText(/dont 10\s000,00/)).toBeVisible();
  await page.goto('#/wexil?code=PERCOL');
  await expect(page.getByRole('radio', { name: /Retraite collective/ })).toBeChecked();
});

road('a saver moves only the date, and keeps a safer profile than her own', async ({ page, backEnd }) => {
  await backEnd.signIn();
  await page.route(`**${PATHS.wexilAbonnements}`, async route => {
    // Keeps the first subscription of the real answer and changes its project's profile alone.
    // There is no limit of times, so later reloads get the same picture.
    const [subscription] = (await (await route.fetch()).json()) as AbonnementWexil[];
    await route.fulfill({ json: [{ ...subscription, profilProjet: 'WEXIL-PRUDENT-1' }] });
  });
  await page.goto('#/wexil/consultation?code=PEG');
  await press(page, 'Modifier mon projet');
  await press(page, 'Continuer');
  await page.getByLabel('Dans combien d’années').selectOption('9');
  await press(page, 'Continuer');
  await expect(page.getByRole('button', { name: /^Très prudent/ })).toHaveAttribute('aria-pressed', 'true');
  await begin(page, 'Refaire le questionnaire');
  await becomeBalanced(page);
});

road('a saver answers a drift, then ends the service', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000081');
  await page.goto('#/dashboard');
  await page.getByText('Votre répartition s’est éloignée de sa cible').click();
  await page.getByRole('link', { name: 'Consulter mon projet' }).click();
  // The sign before the number is a true minus, not a hyphen.
  await expect(page.getByText(/a varié de −3,10/)).toBeVisible();
  await look('wexil-consultation');
  await press(page, 'Rééquilibrer mes fonds');
  await beRefused(page);
  await press(page, 'Rééquilibrer mes fonds');
  await confirm(page);
  // Set up after the refused attempt, so it can't catch that earlier request, and before the code
  // that sends the new one.
  const post = page.waitForRequest('**/api/wexil/validation');
  await sendCode(page);
  expect((await post).postDataJSON()).toMatchObject({ context: 'RELANCE', profil: 'WEXIL-EQUILIBRE' });
  await heading(page, 'Votre projet est enregistré');

  await page.goto('#/wexil');
  await press(page, 'Consulter mon projet');
  await expect(page.getByRole('button', { name: 'Modifier mon projet' })).toBeVisible();
  await press(page, 'Arrêter le service');
  await page.getByRole('dialog').getByRole('button', { name: 'Arrêter le service' }).click();
  await expect(page.getByRole('button', { name: 'Commencer' })).toBeVisible();
});

/** Rebalances her funds. The answer comes when the function that this gives is called. */
async function rebalanceSlowly(page: Page) {
  let answer = () => {};
  const isAwaited = new Promise<void>(done => (answer = done));
  // The back end gets each order at once; only the answer is held. Once released, the promise
  // stays resolved and later answers pass without delay.
  await page.route(`**${WEXIL_PATHS.validation}`, async route => {
    const response = await route.fetch();
    await isAwaited;
    await route.fulfill({ response });
  });
  await page.goto('#/wexil/consultation?code=PEG');
  await press(page, 'Rééquilibrer mes fonds');
  await confirm(page);
  const isSent = page.waitForRequest(`**${WEXIL_PATHS.validation}`);
  await sendCode(page);
  // Without this wait a caller could leave the page before the order has gone out.
  await isSent;
  // Resolves only when the message is on screen, so that a caller knows the page has dealt with
  // the late answer.
  return async () => {
    answer();
    await expect(page.getByText('Votre demande a été enregistrée')).toBeVisible();
  };
}

road('an answer that comes late leaves the next project alone', async ({ page, backEnd }) => {
  await backEnd.signIn('10000081');
  const answer = await rebalanceSlowly(page);
  // Only the hash changes, so the document stays loaded and the pending request with it. A full
  // load would cut it off.
  await page.goto('#/dashboard');
  await heading(page, /^Bonjour/);
  await page.goto('#/wexil/consultation?code=PEG');
  await press(page, 'Modifier mon projet');
  await press(page, 'Résidence principale');
  // Comes between the choice and "Continuer": a late answer that reset the project would keep the
  // next step away.
  await answer();
  await press(page, 'Continuer');
  await heading(page, /^Quand aurez-vous besoin/);
});

road('who goes back before the answer comes doesn’t order the same again', async ({ page, backEnd }) => {
  await backEnd.signIn('10000081');
  const answer = await rebalanceSlowly(page);
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Modifier mon projet' })).toBeVisible();
  await answer();
  // Forward would lead to the confirmed order again; with its answer in, the service's first page
  // comes instead.
  await page.goForward();
  await expect(page).toHaveURL(/#\/wexil$/);
});

road('a saver splits her future contributions anew', async ({ page, backEnd, look }) => {
  const share = (name: string) => page.getByRole('textbox', { name: `Pourcentage sur ${name}` });
  const open = async () => {
    await page.goto('#/profil');
    await page.getByRole('link', { name: 'Placement de mes cotisations' }).click();
    await page.getByRole('radio', { name: /Retraite collective/ }).check();
  };
  await backEnd.signIn('10000084');
  await open();
  await expect(page.getByRole('radio')).toHaveCount(2);
  await look('contributions-home');
  await press(page, 'Continuer');

  // 70 and 29,99 make 99,99, so 0,01 is missing and the confirmation stays barred. Adding the rest
  // brings the field to 30, as read again at the end.
  await share('Part pilotée').fill('70');
  await share('Kelmar Monétaire').fill('29,99');
  await expect(page.getByRole('button', { name: 'Confirmer' })).toHaveAttribute('aria-disabled', 'true');
  await page.getByRole('button', { name: /Ajouter le reste/ }).click();
  await page.getByText('Prudent', { exact: true }).click();
  await look('contributions-split');
  await press(page, 'Confirmer');
  await sendCode(page);
  await heading(page, 'Votre répartition est enregistrée');
  await look('contributions-saved');
  await press(page, 'Revenir à l’accueil');
  await expect(page).toHaveURL(/dashboard/);

  // This path fails without a limit of times, and the saved split has to be shown nevertheless.
  await backEnd.turn({ failures: [{ path: '/api/fonds/dateVl', status: 503 }] });
  await open();
  await press(page, 'Continuer');
  await expect(share('Kelmar Monétaire')).toHaveValue('30');
  await expect(page.getByRole('radio', { name: 'Prudent' })).toBeChecked();
});
