/*
 * Tests the pages of single holdings in a plan or contract, above all managed parts with a risk
 * profile and a target year. The tests reach each page by its address and, where needed, make the
 * back end fail once or rewrite its answer before that address is opened.
 */
import { expect, road } from './road';

for (const [name, address, profile] of [
  ['plan', 'PEG/pilotee/S102', 'Équilibre'],
  ['retirement contract', '73500412/pilotee/S401', 'Dynamique'],
] as const) {
  road(`a saver changes the managed part of a ${name}`, async ({ page, backEnd, look }) => {
    await backEnd.signIn();
    await page.goto(`/#/dispositif/${address}`);
    const path = page.locator('.path');
    await expect(path.getByRole('heading')).toHaveText(profile);
    // Only the first word of the name is used: "retirement contract" gives
    // managed-part-retirement.
    await look(`managed-part-${name.split(' ')[0]}`);

    await page.getByRole('button', { name: 'Modifier' }).click();
    await page.getByLabel('Profil de risque', { exact: true }).selectOption('Prudent');
    await page.getByLabel('Année').selectOption('2055');
    // what is tried out doesn't touch the page behind
    await expect(path.locator('h2')).toHaveText(profile);
    await look('managed-part-form');
    await page.getByRole('button', { name: 'Enregistrer ce profil' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(path.getByRole('heading')).toHaveText('Prudent');
    await expect(path).toContainText('2055');

    // The year must come back after a reload, when nothing held in the page's memory is left.
    await page.reload();
    await page.getByRole('button', { name: 'Modifier' }).click();
    await expect(page.getByLabel('Année')).toHaveValue('2055');
  });
}

road('a glide path that fails can be asked for again', async ({ page, backEnd }) => {
  await backEnd.signIn();
  // Fails once, so the request made by "Réessayer" is the one that succeeds.
  await backEnd.turn({ failures: [{ path: '/api/individu/graphPilote/*', status: 503, times: 1 }] });
  await page.goto('/#/dispositif/PEG/pilotee/S102');
  await page.locator('.path').getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByRole('slider')).toBeVisible();
});

road('a horizon that comes as a moment keeps its French day', async ({ page, backEnd }) => {
  await backEnd.signIn();
  await page.route('**/api/individu/dispositifs*', async route => {
    const response = await route.fetch();
    // replaceAll requires the g flag, and $1 puts the key back before the new value.
    const body = (await response.text()).replaceAll(
      /("dateHorizonPlacement":)"[^"]*"/g,
      '$1"2035-12-31T23:00:00Z"',
    );
    await route.fulfill({ response, body });
  });
  const asked = page.waitForRequest('**/api/individu/graphPilote/S102*');
  await page.goto('/#/dispositif/PEG/pilotee/S102');
  // 23:00 UTC on 31 December is midnight in France, where winter time is one hour ahead, so the
  // day to ask for is 1 January 2036.
  expect(new URL((await asked).url()).searchParams.get('dateHorizon')).toBe('01/01/2036');
});

road('another address is another page, whatever stood there', async ({ page, backEnd }) => {
  await backEnd.signIn();
  const figure = page.locator('app-plan-head .amt-xl');
  // Pairs of neighbours differ only in the last part or the query of the address. Since a new hash
  // doesn't reload the document, a page that kept its old data would show the former amount.
  for (const [address, amount] of [
    ['PERCOL/pilotee/S202', '6 999, 95 €'],
    ['PERCOL/pilotee/S204', '3 512, 00 €'],
    ['48213007/nonPilotee?type=S301', '4 917, 48 €'],
    ['48213007/nonPilotee', '2 000, 00 €'],
    ['PEG/F01', '5 241, 00 €'],
    ['PEG/F02', '3 678, 35 €'],
  ]) {
    await page.goto(`/#/dispositif/${address}`);
    await expect(figure).toHaveText(amount!);
  }
});
