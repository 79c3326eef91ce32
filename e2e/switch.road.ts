/*
 * Plays whole switches of money between funds, from the choice of a plan to the confirmation by
 * code, with the caps, blockages and refusals met on the way. The small helpers move through the
 * steps: `choose` picks a radio, `next` goes on and `question` waits for the heading of the step.
 * `prepare` stops just before the confirmation; from there a road goes on with `confirm` where the
 * switch is accepted, or `meetRefusal` where it isn't. Amounts are followed from step to step, so
 * a number changed early on changes the checks after it.
 */
import type { Page } from '@playwright/test';
import { expect, road } from './road';

const next = (page: Page) => page.getByRole('button', { name: 'Continuer' }).click();
/**
 * Also serves as a wait. Successive steps have a button of the same name, and without a wait
 * between them a second `next` could press the one of the step before.
 */
const question = (page: Page, name: RegExp) => expect(page.getByRole('heading', { name })).toBeVisible();
const choose = (page: Page, name: RegExp) => page.getByRole('radio', { name }).click();

async function sendCode(page: Page, code = '111111') {
  // `fill` replaces what the field holds, so a second code can be sent after a wrong one without
  // emptying it.
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill(code);
  await dialog.getByRole('button', { name: 'Confirmer' }).click();
}

/**
 * Needs the page to be on the last step with its box still unticked or ticked; `check` leaves a
 * ticked box as it is. Returns once the switch is registered.
 */
async function confirm(page: Page) {
  await page.getByRole('checkbox', { name: /J’ai pris connaissance/ }).check();
  await page.getByRole('button', { name: 'Confirmer' }).click();
  await sendCode(page);
  await question(page, /Votre changement est enregistré/);
}

road('a saver moves part of a fund to two plans', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/#/arbitrage');
  await choose(page, /^Épargne groupe/);
  await look('switch-home');
  await next(page);

  await choose(page, /Orvane Actions Monde/);
  const amount = page.getByLabel('Montant à déplacer');
  // More than the fund holds: the field falls back to its cap of 5 241,00.
  await amount.fill('9999');
  await expect(amount).toHaveValue('5\u00a0241,00');
  const lastYear = page.locator('label', { hasText: '01/06/2025' });
  // Ticking this date takes 4 000,00 off the cap, 5 241,00 to 1 241,00, and the amount follows it
  // down. At about 142,37 a part, that makes the 8,7167 parts below.
  await lastYear.click();
  await expect(amount).toHaveValue('1\u00a0241,00');
  await expect(page.getByText('Soit environ 8,7167 parts.')).toBeVisible();
  await look('switch-source');
  // Unticking gives the full amount back, so the cap works in both directions.
  await lastYear.click();
  await expect(amount).toHaveValue('5\u00a0241,00');
  await amount.fill('1000');
  await next(page);

  await page.getByLabel('Montant sur Épargne groupe').fill('600');
  await look('switch-plans');
  // Enter comes before the field shows its cap.
  await page.getByLabel('Montant sur Retraite collective').fill('900');
  // 600 and 900 are more than the 1 000 being moved. The second plan has to come out with the 400
  // that are left, which its own question shows further on.
  await page.keyboard.press('Enter');

  await question(page, /placer vos 600,00/);
  await page.getByRole('button', { name: 'Pourcentage' }).click();
  await page.getByLabel('Pourcentage sur Brisac Équilibre Solidaire').fill('33,33');
  await page.getByLabel('Pourcentage sur Hestrel Diversifié').fill('33,33');
  // The focus comes first, as the button then puts the rest into this field: 100 less twice 33,33
  // is 33,34.
  await page.getByLabel('Pourcentage sur Profil Équilibre').focus();
  await look('switch-targets');
  await page.getByRole('button', { name: /Ajouter le reste.*33,34/ }).click();
  await next(page);
  await question(page, /placer vos 400,00/);
  await page.getByLabel('Montant sur Quévance Actions Europe').fill('400');
  await next(page);

  const managed = page.getByRole('row', { name: /Gestion pilotée/ });
  // 33,34 % of 600 is 200,04. The two other shares are 199,98 each, so the three add up to 600,00
  // with no cent lost.
  await expect(managed).toContainText('200,04');
  await look('switch-recap');
  await page.getByRole('button', { name: 'Modifier Épargne groupe' }).click();
  // This 10 is left by "Retour" and must not count: the recap still shows 200,04.
  await page.getByLabel('Pourcentage sur Profil Équilibre').fill('10');
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(managed).toContainText('200,04');
  await next(page);

  await expect(page.getByText('Orvane Actions Monde : 7,0239 parts')).toBeVisible();
  // Pressed with the box unticked on purpose: nothing is sent, and the focus goes to what is
  // missing.
  await page.getByRole('button', { name: 'Confirmer' }).click();
  await expect(page.getByRole('checkbox')).toBeFocused();
  await look('switch-timeline');
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: 'Confirmer' }).click();
  // A wrong code keeps the dialog open with an error, and the right one can follow in it.
  await sendCode(page, '000000');
  await expect(page.getByRole('dialog').locator('.error')).toBeVisible();
  await sendCode(page);
  await question(page, /Votre changement est enregistré/);
  await expect(page.locator('.sum')).toContainText(/1\s000,\s?00/);
  await look('switch-confirmation');

  // Back from the confirmation leads to the home page, not into the steps of a switch that is
  // done.
  await page.goBack();
  await expect(page).toHaveURL(/dashboard/);
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.goto('/#/arbitrage');
  await expect(page.getByRole('dialog'), 'the home page’s pop-in goes with its page').toHaveCount(0);
  await choose(page, /^Épargne groupe/);
  await next(page);
  // 36,8125 parts less the 7,0239 moved leave 29,7886, so the list has been read again after the
  // switch.
  await expect(page.getByRole('radio', { name: /Orvane Actions Monde.*29,7886 parts/ })).toBeVisible();
});

road('a saver chooses a profile before money goes into a new managed part', async ({ page, backEnd }) => {
  await backEnd.signIn('10000033');
  await page.goto('/#/arbitrage');
  await choose(page, /^Épargne groupe/);
  await next(page);
  await choose(page, /Kelmar Monétaire/);
  await next(page);
  await question(page, /Dans quels plans/);
  await next(page);

  // This managed part has no profile yet. Asking for the rest brings up the notice, and the amount
  // arrives only once a profile is saved.
  await page.getByLabel('Montant sur Profil à choisir').focus();
  await page.getByRole('button', { name: /Ajouter le reste/ }).click();
  await expect(page.getByText('Choisissez d’abord votre profil de risque.')).toBeVisible();
  await page.getByRole('button', { name: 'Choisir mon profil' }).click();
  await page.getByLabel('Profil de risque', { exact: true }).selectOption('Prudent');
  await page.getByLabel('Mois').selectOption('janvier');
  await page.getByLabel('Année').selectOption('2036');
  await page.getByRole('button', { name: 'Enregistrer ce profil' }).click();
  // The field now bears the name of the profile, and the rest asked for earlier is in it without
  // another press.
  await expect(page.getByLabel('Montant sur Profil Prudent')).toHaveValue('2\u00a0500,00');
  await next(page);
  await expect(page.getByRole('row', { name: /Gestion pilotée/ })).toContainText('Profil Prudent');
});

road('a saver tells the colleges of her plan apart', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000034');
  await page.goto('/#/arbitrage');
  await choose(page, /^Retraite des collèges/);
  await next(page);
  // The college is part of the name, as the same fund can be held in more than one.
  await choose(page, /Kelmar Monétaire.*Non-cadres/);
  await next(page);
  await question(page, /Dans quels plans/);
  await next(page);
  // The list is named after the origin of the money and the college; looking inside it keeps the
  // field of another college out.
  const managers = page.getByRole('list', { name: 'Primes et abondement, Cadres' });
  await managers.getByLabel('Montant sur Hestrel Diversifié').fill('400');
  await next(page);
  await expect(page.getByRole('row', { name: /Hestrel/ })).toContainText('Primes et abondement, Cadres');
  await look('switch-colleges');
});

road('a saver meets blockages and notices, and sells at a threshold', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000040');
  await page.goto('/#/arbitrage');
  // A locator is looked up anew at each use, so this one serves for the pop-ins that follow one
  // another.
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText('Avant de changer');
  await dialog.getByRole('button', { name: 'Continuer' }).click();
  await choose(page, /^Épargne avenir/);
  await next(page);

  await expect(page.getByRole('radio', { name: /Quévance Actions Europe/ })).toBeDisabled();
  await page.getByRole('button', { name: /Certaines parts sont retenues/ }).click();
  await expect(dialog).toContainText('7,5000 parts');
  await look('switch-blockages');
  await dialog.getByRole('button', { name: 'J’ai compris' }).click();

  await choose(page, /Orvane Actions Monde/);
  // These 20 are shared out further on as 5 and 15. Another amount here would need other amounts
  // there.
  await page.getByLabel('Montant à déplacer').fill('20');
  await page.getByRole('button', { name: /seuil de vente/ }).click();
  // Chosen by its place, as the second option; the sentence checked after "Appliquer le seuil"
  // shows that it means "inférieur ou égal à".
  await dialog.getByLabel('Condition de la vente').selectOption({ index: 1 });
  await dialog.getByRole('textbox').fill('36,5');
  await look('switch-threshold');
  await dialog.getByRole('button', { name: 'Appliquer le seuil' }).click();
  await expect(page.getByText(/inférieur ou égal à 36,50\sUSD/)).toBeVisible();
  await next(page);
  await question(page, /Dans quels plans/);
  await next(page);

  const frozen = page.getByLabel('Montant sur Sélune Obligations Monde');
  await frozen.fill('5');
  // Giving up leads back to the field that opened the pop-in. It's then emptied, so that its 5
  // don't count among the 20.
  await dialog.getByRole('button', { name: 'Abandonner' }).click();
  await expect(frozen).toBeFocused();
  await frozen.fill('');
  // The fund being sold isn't offered as a target in its own plan.
  await expect(page.getByLabel('Montant sur Orvane Actions Monde')).toHaveCount(0);
  await page.getByLabel('Montant sur Brisac Croissance Durable').fill('5');
  await expect(dialog).toContainText('Les frais de ce fonds changent');
  await look('switch-fund-alert');
  await dialog.getByRole('button', { name: 'J’ai lu, je continue' }).click();
  // Waits until the pop-in has gone before the next field is filled.
  await expect(dialog).toHaveCount(0);
  await page.getByLabel('Montant sur Norlune Patrimoine').fill('15');
  await next(page);

  // 20 at about 142,37 a part makes 0,1405 parts.
  await expect(page.getByRole('row', { name: /Orvane/ })).toContainText('0,1405');
  await expect(page.getByRole('row', { name: /Norlune/ })).toContainText(
    /le 18\/03\/2026, règlement le 20\/03\/2026/,
  );
  await look('switch-recap-threshold');
  await next(page);
  await confirm(page);
  await expect(page.getByText(/seuil sera atteint.*36,50\sUSD/)).toBeVisible();
});

road('a switch is reduced to the units that are still free', async ({ page, backEnd }) => {
  await backEnd.signIn('10000044');
  // The first failure happens once, so "Réessayer" gets an answer. The second has no `times`: the
  // switch has to reach its end without those dates.
  await backEnd.turn({
    failures: [
      { path: '/api/arbitrages/avoirsEligibles/*', status: 503, times: 1 },
      { path: '/api/fonds/dateVl', status: 503 },
    ],
  });
  await page.goto('/#/arbitrage');
  await choose(page, /^Épargne groupe/);
  await next(page);
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await choose(page, /Hestrel/);
  await next(page);
  await question(page, /Dans quels plans/);
  await next(page);
  await page.getByLabel('Montant sur Kelmar Court Terme').fill('902,40');
  await next(page);
  await question(page, /Tout est-il exact/);
  await next(page);
  await confirm(page);
  // The 902,40 stood for 20 parts, 45,12 each. Only 18 are still free, and the confirmation tells
  // both numbers.
  await expect(page.getByText(/18,0000 parts sont déplacées sur les 20,0000/)).toBeVisible();
});

/** All of "Brisac Équilibre Solidaire" into "Orvane Actions Monde", up to the last step. */
async function prepare(page: Page) {
  await page.goto('/#/arbitrage');
  await choose(page, /^Épargne groupe/);
  await next(page);
  // No amount is entered for the sale, which therefore takes in the whole fund.
  await choose(page, /Brisac Équilibre/);
  await next(page);
  await question(page, /Dans quels plans/);
  await next(page);
  await page.getByLabel('Montant sur Orvane Actions Monde').focus();
  await page.getByRole('button', { name: /Ajouter le reste/ }).click();
  await next(page);
  await question(page, /Tout est-il exact/);
  await next(page);
}

async function meetRefusal(page: Page, message: string) {
  // Starts where `prepare` stops. The refusal appears in the dialog after the code; closing it
  // leads back to the first question with the plan still chosen, so `next` alone gets to the
  // choice of the fund.
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: 'Confirmer' }).click();
  await sendCode(page);
  await expect(page.getByRole('dialog')).toContainText(message);
  await page.keyboard.press('Escape');
  await question(page, /Où se trouve/);
  await next(page);
  await question(page, /Que voulez-vous vendre/);
}

road('a fund that has closed meanwhile is named, and no longer offered', async ({ page, backEnd }) => {
  const refusal = { code: 422, message: 'Orvane Actions Monde n’est plus proposé.' };
  await backEnd.signIn();
  await prepare(page);
  // Comes after `prepare`, which needs the fund still on offer. Only one order is refused.
  await backEnd.turn({
    failures: [{ method: 'POST', path: '/api/arbitrages', status: 422, body: refusal, times: 1 }],
  });
  await page.route('**/api/arbitrages/dispositifsEligibles*', async route => {
    const response = await route.fetch();
    // Cuts the entry of F01 out of the real answer, with the comma after it. The pattern counts on
    // `id` and `idFonds` coming first, without spaces, and on no braces inside the entry.
    const offer = (await response.text()).replaceAll(/\{"id":"F01","idFonds":"F01"[^{}]*\},?/g, '');
    await route.fulfill({ response, body: offer });
  });
  await meetRefusal(page, refusal.message);
  await next(page);
  await question(page, /Dans quels plans/);
  await next(page);
  await question(page, /Sur quels fonds/);
  await expect(page.getByLabel('Montant sur Brisac Équilibre Solidaire')).toBeVisible();
  await expect(page.getByLabel('Montant sur Orvane Actions Monde')).toHaveCount(0);
});

road('a switch of units that another window has moved begins anew', async ({ page, context, backEnd }) => {
  await backEnd.signIn();
  // A page of the same context shares the session, so both windows act for one saver.
  const other = await context.newPage();
  await prepare(page);
  // Both have to be ready before either confirms; otherwise the second would already start from
  // the reduced units.
  await prepare(other);
  await confirm(other);
  await meetRefusal(page, 'Il ne reste aucune part à déplacer.');
  await expect(page.getByRole('radio', { name: /Brisac Équilibre/ })).toBeDisabled();
});

road('a saver moves a fund of a retirement contract', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000043');
  await page.goto('/#/arbitrage');
  await choose(page, /48213043/);
  await next(page);

  await page.getByRole('button', { name: 'Gestion pilotée' }).click();
  await page.getByLabel('Profil de risque').selectOption('Prudent');
  await expect(page.getByRole('slider')).toBeVisible();
  await look('switch-contract-mode');
  // Back to free management, as the managed mode is only looked at here and moving a fund is
  // chosen from this one.
  await page.getByRole('button', { name: 'Gestion libre' }).click();
  await page.getByLabel('Que voulez-vous changer').selectOption('Déplacer un fonds');
  await next(page);

  await choose(page, /Brisac Croissance Durable/);
  await page.getByLabel('Part à déplacer').fill('40');
  await look('switch-contract-source');
  await next(page);
  // The 40 say how much of the fund leaves; the targets share out what leaves, so a single target
  // takes 100.
  await expect(page.getByLabel('Pourcentage sur Ostrevane Fonds en euros')).toHaveValue('100');
  await look('switch-contract-targets');
  await next(page);
  await question(page, /Tout est-il exact/);
  await look('switch-contract-recap');
  await confirm(page);

  await page.goto('/#/arbitrage');
  await choose(page, /48213043/);
  await page.getByLabel('Compartiment', { exact: true }).selectOption('Versements déductibles');
  await expect(page.getByText('Un changement est déjà en cours')).toBeVisible();
  // The switch just confirmed blocks another one in this compartment until it's over.
  await expect(page.getByRole('button', { name: 'Continuer' })).toBeDisabled();
});
