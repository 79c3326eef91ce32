/*
 * Follows a new saver through the last minutes of a year and checks that several pages keep
 * telling the same sums. The road keeps its own accounts in books: a step makes an operation on
 * screen, adds what its recap promised, then calls booked, which has the back end book it and
 * compares the pages with the books. Steps build on each other's money and bank account, so they
 * can't be reordered or run alone. The page stays loaded throughout, which means that the
 * application has to refresh its own figures after each change.
 */
import type { Page } from '@playwright/test';
import { paying } from './paying';
import { expect, road } from './road';

const ALIX = '10000016';

// Tax figures show once their year is over: from its last minutes, the road can look into the next one.
const LAST_DAY = '2026-12-31';
/**
 * The clock keeps running from 23:55, and pagesAgree sets it back here when it ends, so the
 * minutes left before midnight start afresh for the next step.
 */
const THIS_YEAR = `${LAST_DAY}T23:55:00+01:00`;
const NEXT_YEAR = '2027-01-01T00:00:01+01:00';

/** What the recaps have promised so far, in euros. */
interface Books {
  /** The savings plan: what is available, and what is locked for five years. */
  available: number;
  locked: number;
  retirement: number;
  /**
   * What she paid herself and chose to deduct, as invested: 498.50 for a payment of 500. Matching
   * is counted apart, in netMatching.
   */
  deductible: number;
  netMatching: number;
}

/** An amount as pages write it, whatever spaces stand in it. */
function euros(amount: number): RegExp {
  // toFixed also rounds off the noise of adding decimals in binary. 3803.67 becomes 3803,67 with
  // an optional space after the comma, then a space is put before the last three whole digits,
  // which suits amounts under a million.
  const figures = amount
    .toFixed(2)
    .replace('.', ',\\s?')
    .replace(/\d(?=\d{3},)/, '$&\\s');
  // The expression isn't anchored, so the lookbehind keeps 200,00 from matching the end of
  // 1200,00.
  return new RegExp(`(?<!\\d)${figures}\\s€`);
}

/**
 * Reads the same books on the home page, the plan, the due dates and the tax page. Each goto
 * changes the fragment alone, so nothing is reloaded between them.
 */
async function pagesAgree(page: Page, { available, locked, retirement, deductible, netMatching }: Books) {
  await page.goto('#/dashboard');
  await expect(page.locator('app-total-epargne .amt-xl')).toHaveText(euros(available + locked + retirement));
  await expect(page.locator('app-cartes')).toContainText([euros(available + locked), euros(retirement)]);

  await page.goto('#/dispositif/PEG');
  await expect(page.locator('app-plan-head .amt-xl')).toHaveText(euros(available + locked));
  await expect(page.getByRole('link', { name: /^Disponible/ })).toContainText(euros(available));

  await page.goto('#/dashboard/echeances');
  // Given a list, toHaveText wants exactly these lines in this order: an extra or missing due date
  // fails too.
  await expect(page.locator('app-echeances li .amt-m')).toHaveText(
    [available, locked, retirement].map(euros),
  );

  // The tax page must be opened after the clock has moved, and the clock put back afterwards, or
  // the next operations would fall in the new year.
  await page.clock.setSystemTime(NEXT_YEAR);
  await page.goto('#/profil/donnees-fiscales');
  await expect(page.locator('app-donnees-fiscales-communes dd')).toHaveText(
    [deductible, netMatching].map(euros),
  );
  await page.clock.setSystemTime(THIS_YEAR);
}

/** Opens the newest operation of a kind from the journal. */
async function detailOf(page: Page, kind: string) {
  await page.goto('#/journal');
  await page.locator('label').getByText('Opérations', { exact: true }).click();
  // Relies on the journal listing the newest first, since several operations of a kind can be
  // there by the end.
  await page.locator('main .op', { hasText: kind }).first().click();
  return page.getByRole('dialog');
}

road('a new saver’s first year adds up on every page', async ({ page, backEnd, typePassword }) => {
  road.setTimeout(360_000); // seven journeys, and five pages after most of them
  const { press, asks, amount, goOn, toMode, toRecap, typeCode, confirm } = paying(page);
  const field = (name: string | RegExp) => page.getByRole('textbox', { name });
  const main = page.getByRole('main');
  // Update these after an operation is confirmed and before booked is called, because booked
  // compares every page with them.
  const books: Books = { available: 1000, locked: 0, retirement: 0, deductible: 0, netMatching: 0 };
  let loads = 0;
  // Has to listen before the first goto. Moves between fragments fire no load event, so the count
  // stays at 1 unless something reloads the page.
  page.on('load', () => loads++);

  /** Confirms a recap; the reference of its operation. */
  async function confirmed(heading: string, options?: { isWarned: boolean }): Promise<string> {
    await expect(page.getByRole('checkbox').first()).toBeVisible();
    await confirm(options);
    await asks(heading);
    // A withdrawal's goes with the kind of savings that it is about.
    const reference = await main.getByText(/^\s*OI-\d+(,.*)?\s*$/).innerText();
    return /OI-\d+/.exec(reference)![0];
  }

  /** The back office books an operation; then every page is read. */
  async function booked(reference: string, kind: string, inJournal: RegExp[]): Promise<void> {
    await expect(await page.request.post(`/local/operations/${reference}`)).toBeOK();
    await pagesAgree(page, books);
    const detail = await detailOf(page, kind);
    // Compares the text as it is rendered, not the raw content of the elements.
    for (const text of [reference, ...inJournal])
      await expect(detail).toContainText(text, { useInnerText: true });
    await detail.getByRole('button', { name: 'Fermer' }).first().click();
  }

  await road.step('the first sign-in', async () => {
    await backEnd.turn({ today: LAST_DAY });
    await page.clock.setSystemTime(THIS_YEAR);
    await page.goto('/');
    await page.getByLabel('Identifiant', { exact: true }).fill(ALIX);
    await press('Continuer');
    await typePassword();
    await press('Me connecter');
    await page.getByRole('checkbox').check();
    await goOn('mot de passe');
    for (const password of ['123456', '246810', '246810']) await typePassword(password);
    await press('Continuer');
    await expect(page.locator('app-total-epargne .amt-xl')).toHaveText(euros(books.available));
    await expect(main).not.toContainText('Dernière visite');
  });

  await road.step('a bank account', async () => {
    await page.goto('#/profil/comptes-bancaires');
    await press(/Pour être prélevé/);
    await page.getByLabel('IBAN').fill('FR7699999000440000060000954');
    await page.getByLabel('BIC').fill('XIQBFRPPXXX');
    await press('Continuer');
    await page.getByLabel('À toutes mes opérations').check();
    await press('Continuer');
    await page.getByLabel('J’ai lu ce mandat').check();
    await press('Signer le mandat');
    await typeCode();
    await expect(page.locator('app-demande-en-cours .note').first()).toBeVisible();
    // A single request exists at this point, the account just entered; it must be accepted for the
    // payments and the withdrawal below to use it.
    const [{ id }] = (await (await page.request.get('/api/demande')).json()) as [{ id: string }];
    await expect(await page.request.post(`/local/demandes/${id}`, { data: { accepte: true } })).toBeOK();
  });

  await road.step('a payment with matching, into a fund and into a managed part', async () => {
    await page.clock.setSystemTime(THIS_YEAR);
    await page.goto('#/versement');
    await press('Profiter de l’abondement');
    await goOn('Combien voulez-vous');
    await amount(0).fill('300');
    await amount(1).fill('500');
    await page.getByText('Déduire', { exact: true }).click();
    await goOn('placer vos 300,00 €');
    await field('Orvane Actions Monde').fill('300');
    await goOn('placer vos 500,00 €');
    await goOn('Comment voulez-vous payer');
    await toRecap('Prélèvement');
    await expect(main).toContainText('0006 0000 954');
    // What reaches each plan, matching included: 300 + 270.90 = 570.90 in savings, and 498.50 +
    // 307.02 = 805.52 for retirement.
    await expect(page.locator('app-recap-plan')).toContainText([euros(300 + 270.9), euros(498.5 + 307.02)]);
    const reference = await confirmed('Votre versement est enregistré', { isWarned: true });

    books.locked += 300 + 270.9;
    books.retirement += 498.5 + 307.02;
    books.deductible += 498.5;
    books.netMatching += 270.9 + 307.02;
    await booked(reference, 'Versement volontaire', [euros(books.locked), euros(books.retirement)]);
  });

  await road.step('a bonus, a quarter of it collected', async () => {
    await page.goto('#/dashboard');
    await page.getByRole('link', { name: 'Faire mon choix' }).click();
    await press('Faire mon choix');
    await field('Montant perçu').fill('250');
    await goOn('Où voulez-vous recevoir');
    await goOn('Sur quels plans');
    await field(/Épargne groupe/).fill('750');
    await goOn('Sur quels fonds');
    await field(/Brisac Équilibre/).fill('750');
    await goOn('Tout est-il exact');
    // Of the bonus, 250 is paid out and stays off the books; 750 is invested with 677.25 of
    // matching, so 1 427,25 € is locked.
    await expect(main).toContainText(euros(750 + 677.25));
    const reference = await confirmed('Votre choix est enregistré');

    books.locked += 750 + 677.25;
    books.netMatching += 677.25;
    await booked(reference, 'Intéressement', [euros(750 + 677.25), euros(250)]);
  });

  await road.step('a switch to the retirement plan', async () => {
    await page.goto('#/arbitrage');
    await page.getByRole('radio', { name: /^Épargne groupe/ }).click();
    await press('Continuer');
    await page.getByRole('radio', { name: /Orvane/ }).click();
    await page.getByLabel('Montant à déplacer').fill('200');
    await goOn('Dans quels plans');
    // Empties the plan that the money comes from, so that the whole 200 goes to the other one.
    await page.getByLabel('Montant sur Épargne groupe').clear();
    await page.getByLabel('Montant sur Retraite collective').fill('200');
    await goOn('placer vos 200,00');
    await page.getByLabel('Montant sur Quévance Actions Europe').fill('200');
    await goOn('Tout est-il exact');
    await goOn('Confirmez-vous');
    await expect(main).toContainText(/1,4048 parts.*Prévue le 01\/01\/2027/);
    const reference = await confirmed('Votre changement est enregistré');

    await page.goto('#/operation-en-cours/arbitrage');
    await expect(page.getByRole('article')).toContainText('Vente des parts prévue le 01/01/2027');

    // A switch moves money without changing the total: locked goes from 1 998,15 to 1 798,15 and
    // retirement from 805,52 to 1 005,52. It is no new payment, so the tax figures stay put.
    books.locked -= 200;
    books.retirement += 200;
    await booked(reference, 'Changement', [euros(200), /1,4048/]);
  });

  await road.step('a withdrawal', async () => {
    await page.goto('#/rachat');
    await press('Retirer cette épargne');
    await page.getByRole('radio', { name: 'Retirer une partie' }).check();
    await goOn('De quels plans');
    await press('Choisir les montants');
    await field('Kelmar Monétaire').fill('400');
    await press('Valider');
    await asks('De quels plans');
    await goOn('Où voulez-vous');
    await expect(main).toContainText('0006 0000 954');
    await goOn('Tout est-il exact');
    await expect(page.locator('app-destination')).toContainText(euros(396.56));
    await expect(main).toContainText('3,8138 parts');
    await goOn('Et ensuite');
    const reference = await confirmed('Votre retrait est enregistré');

    // Until it is booked the money is still there, and the home page has loaded it so.
    await page.goto('#/dashboard');
    // 1 000 + 1 798,15 + 1 005,52 = 3 803,67. Once booked, the same page must say 3 403,67, so a
    // total kept from this visit would be caught.
    await expect(page.locator('app-total-epargne .amt-xl')).toHaveText(euros(3803.67));
    await page.goto('#/journal');
    await asks('Historique');

    // The plan loses the gross 400 although 396,56 is paid out; the journal shows the net amount.
    books.available -= 400;
    await booked(reference, 'Retrait', [euros(396.56), /3,8138/]);
  });

  await road.step('a payment that is cancelled leaves no trace', async () => {
    await toMode('100');
    await toRecap('Prélèvement');
    await confirm();
    await asks('Votre versement est enregistré');
    const detail = await detailOf(page, 'Versement volontaire');
    await detail.getByRole('button', { name: 'Annuler la demande' }).click();
    // Both dialogs have a button of this name, so the second press is tied to the one that asks
    // for confirmation.
    await page
      .getByRole('dialog', { name: /vraiment annuler/ })
      .getByRole('button', { name: 'Annuler la demande' })
      .click();
    await expect(page.locator('main .op').first()).toContainText('Annulé');

    await pagesAgree(page, books);
    await page.goto('#/dashboard');
    // Her own 300 + 500 make 800, without the cancelled 100. The matching received, 1 390, is more
    // than the 1 255,17 of netMatching, which counts it net.
    await expect(page.locator('app-contributions')).toContainText(
      /Abondement reçu\s*1\s390,\s?00.*par vous\s*800,\s?00/,
    );
  });

  expect(loads, 'the page was never reloaded').toBe(1);
});
