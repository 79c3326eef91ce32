import { LARGE_PLAN } from '../tools/bench/large-plan.mjs';
import { expect, road } from './road';

road('a saver sorts the funds that she manages, and opens one', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('#/dispositif/PERCOL/nonPilotee');
  const names = page.locator('app-support-list .fund-name');
  const [quevance, brisac, doravie] = [
    'Quévance Actions Europe',
    'Brisac Équilibre Solidaire',
    'Doravie Immobilier',
  ];
  // Brisac is held in two free sub-plans, and Doravie is locked.
  await expect(names).toHaveText([quevance, brisac, doravie]);
  await expect(page.locator('app-support-shares li')).toContainText(['53,36 %', '40 %', '6,64 %']);
  await look('fonds-part');

  const header = (name: string) => page.getByRole('columnheader', { name, exact: true }).getByRole('button');
  await header('Total').click();
  await expect(names).toHaveText([doravie, brisac, quevance]);
  await header('Fonds').click();
  await expect(names).toHaveText([brisac, doravie, quevance]);
  await expect(page.getByRole('row', { name: doravie })).toContainText('0,00 % (');

  await page.setViewportSize({ width: 390, height: 844 });
  const year = page.getByRole('button', { name: 'Performance 1 an' });
  await year.click();
  await expect(names).toHaveText([brisac, doravie, quevance]);
  await year.click();
  await expect(names).toHaveText([quevance, brisac, doravie]);
  await expect(page.locator('app-support-list li').first()).toContainText('+8,42 %');

  await page.getByRole('link', { name: brisac }).click();
  const total = page.locator('.amt-xl');
  await expect(total).toHaveText('3 155, 75 €');
  await expect(page.locator('app-origine-versement')).toContainText(['2 105,75 €', '1 050,00 €']);
  await page.reload();
  await expect(total).toHaveText('3 155, 75 €');
  await look('fonds-page');
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(/PERCOL\/nonPilotee$/);
});

for (const width of [390, 1280]) {
  road(
    `a saver comes back from a fund to her place among 200, ${width} px wide`,
    async ({ page, backEnd }) => {
      await backEnd.signIn();
      const plans = '/api/individu/dispositifs';
      await page.route(`**${plans}?*`, async route => {
        const answer = await route.fetch();
        await route.fulfill({ json: LARGE_PLAN[plans](await answer.json()) });
      });
      await page.setViewportSize({ width, height: 844 });
      await page.goto('#/dispositif/PEG');
      const names = page.locator('app-support-list .fund-name');
      await expect(names).toHaveCount(200);
      const name = await names.nth(150).innerText();
      await names.nth(150).evaluate(link => link.scrollIntoView({ block: 'center' }));
      await names.nth(150).click();
      await expect(page.getByRole('heading', { name, level: 1 })).toBeVisible();
      await page.goBack();
      await expect(names).toHaveCount(200);
      await expect(names.nth(150)).toBeInViewport();
    },
  );
}

road('a saver is told when a fund leaves the range that she sets', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('#/dispositif/PEG/F02');
  await page.getByText('Quand cette épargne sera disponible').click();
  // Two maturities on one day stay apart.
  await expect(page.locator('details[open] dl > div')).toHaveText([
    'Disponible dès maintenant1 678,35 €',
    'Le 01/06/20271 000,00 €',
    'Le 01/06/20271 000,00 €',
  ]);
  await page.getByText('Créer une alerte').click();
  await page.getByLabel('Me prévenir au-dessus de').fill('70');
  await page.getByRole('button', { name: 'Enregistrer mes alertes' }).click();
  await expect(page.getByText('Une alerte est active')).toBeVisible();
  await look('fonds-alerte');
  await page.reload();
  await page.getByText('Une alerte est active').click();
  await expect(page.getByLabel('Me prévenir au-dessus de')).toHaveValue('70,00');
  await page.getByRole('button', { name: 'Supprimer mes alertes' }).click();
  await expect(page.getByText('Créer une alerte')).toBeVisible();
});

road(
  'a saver looks at every fund of a plan, and at the document of a contract',
  async ({ page, backEnd, look }) => {
    await backEnd.signIn();
    await page.goto('#/dispositif/PEG');
    const names = page.locator('app-support-list .fund-name');
    await page.getByRole('button', { name: 'Voir les 6 autres fonds du plan' }).click();
    await expect(names).toHaveCount(10);
    await page.getByRole('button', { name: 'Aperçu du fonds Orvane Actions Monde' }).click();
    await expect(page.getByRole('dialog', { name: 'Orvane Actions Monde' })).toContainText('861,42 €');
    await look('fonds-apercu');
    await page.keyboard.press('Escape');

    await page.goto('#/dispositif/48213007/F09');
    const download = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Lire le document du fonds' }).click();
    expect((await download).suggestedFilename()).toMatch(/\.pdf$/);
    await expect(page.getByText('Plus ou moins-value')).toHaveCount(0);

    // Neither a fund nor a part that the plan doesn't have.
    await page.goto('#/dispositif/PEG/F99');
    await expect(page).toHaveURL(/dispositif\/PEG$/);
    await page.goto('#/dispositif/PEG/nonPilotee?type=S999');
    await page.getByRole('link', { name: 'Revenir au plan' }).click();
    await expect(names.first()).toBeVisible();
  },
);
