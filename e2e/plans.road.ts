import { expect, road } from './road';

const CLARA = '10000011';

road('a saver sees what her plan is worth, and how it did', async ({ page, backEnd, look }) => {
  const histories: string[] = [];
  page.on('request', request => {
    const months = /historiquePositions.*duree=(\d+)/.exec(request.url())?.[1];
    if (months) histories.push(months);
  });
  await backEnd.signIn();
  await page.goto('/#/dispositif/PEG');
  await expect(page.getByRole('heading', { name: 'Épargne groupe', level: 1 })).toBeVisible();
  const total = page.locator('app-plan-head .amt-xl');
  await expect(total).toHaveText('12 846, 86 €');
  await expect(page.getByText('+1 230,43 € de plus-value')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Gestion pilotée' })).toHaveAttribute('href', /pilotee\/S102$/);

  const chart = page.getByRole('slider');
  await expect(chart).toHaveAccessibleName(/10\s473,79\s€ le 14\/03\/2025/);
  await look('plan');
  await chart.focus();
  await page.keyboard.press('Home');
  await expect(chart).toHaveAttribute('aria-valuetext', /14\/03\/2025.*10\s473,79\s€/);
  await chart.hover();
  await expect(chart).toContainText(/14\/08\/2025.*€/);

  const period = (name: string) => page.getByRole('radio', { name });
  for (const name of ['3 ANS', '12 MOIS', '3 ANS', '5 ANS']) {
    await page.getByText(name, { exact: true }).click();
    await expect(period(name)).toBeFocused();
    await expect(chart).toBeVisible();
    // A period that is left within one frame is never asked for.
    await expect.poll(() => histories).toContain('36');
  }
  await expect(chart).not.toHaveAccessibleName(/le 14\/03\/2025/);
  expect(histories).toEqual(['12', '60', '36']);

  await page.reload();
  await expect(total).toHaveText('12 846, 86 €');
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road('a plan opens from its card without waiting for the network', async ({ page, backEnd, atRest }) => {
  await backEnd.signIn();
  const texts = page.waitForResponse('**/dispositif.json');
  await page.goto('/#/dashboard');
  await texts;
  await page.getByRole('dialog').press('Escape');
  await atRest();
  await page.route('**/*', () => undefined); // no answer ever comes
  await page.getByRole('link', { name: 'Épargne groupe' }).click();
  await expect(page.locator('app-plan-head .amt-xl')).toHaveText('12 846, 86 €');
  await expect(page.locator('app-support-list .fund-name')).toHaveCount(4);
});

for (const [code, chosen, offered] of [
  ['H02', null, 0],
  ['H04', '3 MOIS', 2],
  ['H09', '6 MOIS', 3],
  ['H14', '12 MOIS', 4],
  ['H00', null, 0],
] as const) {
  road(`the history of plan ${code}`, async ({ page, backEnd }) => {
    await backEnd.signIn(CLARA);
    const answer = page.waitForResponse(/historiquePositions/);
    await page.goto(`/#/dispositif/${code}`);
    await answer;
    if (chosen) await expect(page.getByRole('radio', { name: chosen })).toBeChecked();
    await expect(page.getByRole('radio')).toHaveCount(offered);
    await expect(page.getByRole('slider')).toHaveCount(offered && 1);
    await expect(page.locator('app-plan-history .wait')).toHaveCount(0);
  });
}

road('a saver looks at an earlier day', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/#/dispositif/PEG');
  await expect(page.getByRole('slider')).toBeVisible();
  const goTo = async (years: number) => {
    await page.getByRole('button', { name: /^Au / }).click();
    await page.getByRole('button', { name: /choisir un mois/ }).click();
    await page.getByRole('gridcell', { name: String(2026 - years) }).click();
    await page.getByRole('gridcell', { name: /janv/i }).click();
    await page.getByRole('gridcell', { name: / 2 janvier/ }).click();
  };
  await goTo(1);
  await expect(page.getByRole('button', { name: 'Au 02/01/2025' })).toBeVisible();
  await expect(page.locator('app-plan-head .amt-xl')).toHaveText('10 498, 59 €');
  await expect(page.getByRole('slider')).toHaveCount(0);
  await expect(page.getByText('Gestion libre')).toBeVisible();
  await expect(page.getByRole('link', { name: /Gestion libre|cet argent/ })).toHaveCount(0);
  await look('plan-past');

  await goTo(8);
  await expect(page.locator('app-plan-head .amt-xl')).toHaveText('0, 00 €');
  await page.getByRole('button', { name: 'Revenir à aujourd’hui' }).click();
  await expect(page.getByRole('slider')).toBeVisible();

  await page.getByRole('link', { name: /^Disponible/ }).click();
  await expect(page.locator('app-echeances li button').first()).toContainText(/4\s210,\s?55/);
});

road('a saver sees where her money comes from', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/#/dispositif/PERCOL');
  await page.getByRole('link', { name: 'Gestion libre' }).last().click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Retraite collective - Gestion libre');
  await expect(page.locator('app-plan-head .amt-xl')).toHaveText('1 574, 00 €');
  await page.getByRole('button', { name: 'Retour' }).click();
  await page.getByRole('link', { name: 'D’où vient cet argent' }).click();
  const cards = page.locator('app-origine-carte');
  await expect(cards.getByRole('heading')).toHaveText([
    'Versements volontaires',
    'Primes et abondement',
    'Cotisations obligatoires',
  ]);
  await look('plan-origins');
  await expect(page.getByRole('link', { name: 'Norlune Climat' })).toBeVisible();
  await cards.nth(1).click();
  await expect(page.getByRole('link', { name: 'Quévance Actions Europe' })).toBeVisible();
  await page.getByRole('button', { name: 'Carte 1 sur 3' }).press('Enter');
  await expect(page.getByRole('link', { name: 'Norlune Climat' })).toBeVisible();
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(/#\/dispositif\/PERCOL$/);

  await page.goto('/#/dispositif/48213007/origine');
  const links = page.getByRole('link', { name: 'Voir le détail' });
  await expect(links.first()).toHaveAttribute('href', /nonPilotee\?type=S301$/);
  await look('plan-compartments');
});

road('each plan explains its own kind', async ({ page, backEnd }) => {
  await backEnd.signIn();
  for (const [code, text] of [
    ['73500412', 'en capital, en rente, ou les deux'],
    ['48213007', 'un revenu régulier'],
    ['ACTIO', null],
  ]) {
    await page.goto(`/#/dispositif/${code}`);
    await expect(
      page.getByRole('link', { name: /Voir le détail par compartiment|D’où vient/ }),
    ).toBeVisible();
    const explain = page.getByRole('button', { name: 'Comment fonctionne ce plan' });
    if (!text) {
      await expect(explain).toHaveCount(0);
      continue;
    }
    await explain.click();
    await expect(page.getByRole('dialog')).toContainText(text);
    await page.keyboard.press('Escape');
  }
});

road('what a plan page can not load is tried again', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await backEnd.turn({ failures: [{ path: '/api/individu/dispositifs', status: 503 }] });
  await page.goto('/#/dispositif/PEG');
  const again = page.getByRole('button', { name: 'Réessayer' });
  await expect(again).toBeVisible();
  await backEnd.turn({ failures: [{ path: '/api/individu/historiquePositions', status: 503, times: 1 }] });
  await again.click();
  await expect(page.locator('app-plan-head .amt-xl')).toBeVisible();
  await expect(again).toBeVisible();
  await look('plan-failed');
  await again.click();
  await expect(page.getByRole('slider')).toBeVisible();

  await page.goto('/#/dispositif/NONE');
  await page.getByRole('link', { name: 'Revenir à l’accueil' }).click();
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road('answers that say nothing are failed requests, not endless waits', async ({ page, backEnd, atRest }) => {
  const useless = ['individu/historiquePositions', 'organisation/*', 'entreprise/*', 'individu/abondement/*'];
  await backEnd.turn({ failures: useless.map(path => ({ path: `/api/${path}`, status: 200, body: {} })) });
  await backEnd.signIn();
  await page.goto('/#/dispositif/PEG');
  await expect(page.locator('app-plan-history').getByRole('button', { name: 'Réessayer' })).toBeVisible();
  await expect(page.getByText('Orvane Actions Monde').first()).toBeVisible();
  await atRest();
});
