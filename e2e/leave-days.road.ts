import type { Page } from '@playwright/test';
import { expect, road } from './road';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const asks = (page: Page, name: RegExp) => expect(page.getByRole('heading', { name })).toBeVisible();
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });

async function goOn(page: Page, question: RegExp) {
  await press(page, 'Continuer');
  await asks(page, question);
}

async function typeCode(page: Page, code: string) {
  const input = page.getByRole('dialog').getByLabel(/^Code/);
  await input.fill(code);
  await input.press('Enter');
}

road('a saver puts six days into two plans, then erases his choice', async ({ page, backEnd, look }) => {
  road.slow();
  await backEnd.signIn('10000076');
  await page.goto('#/dashboard');
  await page.getByRole('link', { name: 'Faire mon choix' }).click();
  await asks(page, /Le mot de votre entreprise/);
  await look('jours-lettre');
  await press(page, 'Continuer');
  const download = page.waitForEvent('download');
  await press(page, 'Télécharger mon avis');
  expect((await download).suggestedFilename()).toBe('Avis d’option.pdf');
  await look('jours-accueil');

  await press(page, 'Faire mon choix');
  await field(page, 'Jours abondés').fill('1');
  await field(page, 'Jours transférés').fill('6');
  await expect(field(page, 'Jours abondés')).toBeEmpty();
  await look('jours-saisie');
  await goOn(page, /Sur quels plans placer 6/);
  await field(page, /Épargne groupe/).fill('4');
  await field(page, /Retraite collective/).fill('2');
  await look('jours-plans');
  await goOn(page, /Sur quels fonds placer 4/);
  await field(page, /Orvane/).fill('500');
  await look('jours-fonds');
  await field(page, /Brisac Équilibre/).fill('900');
  await page.keyboard.press('Enter');
  await asks(page, /Sur quels fonds placer 2/);
  await press(page, 'pourcentage');
  await field(page, /Quévance Actions/).fill('100');

  await goOn(page, /Tout est-il exact/);
  await expect(page.locator('[data-idFonds] td:last-child')).toHaveText([/41,67\s%/, /25\s%/, /33,33\s%/]);
  await expect(page.locator('.side')).toContainText(/Jours abondés\s*0\sjour/);
  await look('jours-recap');
  await page.getByRole('checkbox').check();
  await press(page, 'Confirmer');
  await typeCode(page, '000000');
  await expect(page.getByRole('dialog').locator('.error')).toBeVisible();
  const sent = page.waitForRequest(/bulletinOptions\/OI-7601\?/);
  await typeCode(page, '111111');
  expect((await sent).postDataJSON()).toMatchObject({
    valType: 'pourcentage',
    cetNbJoursSaisi: 6,
    instructions: [
      { idDispositif: 'S101', idFonds: 'F01', valeur: 41.67 },
      { idDispositif: 'S101', idFonds: 'F02', valeur: 25 },
      { idDispositif: 'S201', idFonds: 'F05', valeur: 33.33 },
    ],
  });
  await asks(page, /Votre choix est enregistré/);
  await look('jours-synthese');

  await press(page, 'Modifier mon choix');
  await press(page, 'Effacer et choisir à nouveau');
  await goOn(page, /Vos jours peuvent devenir/);
  await press(page, 'Faire mon choix');
  await expect(field(page, 'Jours gardés')).toHaveValue('15');
});

road(
  'days without a value go into one plan in percent; other days drop their funds',
  async ({ page, backEnd }) => {
    await backEnd.signIn('10000077');
    await page.goto('#/transfert-cet/OI-7701');
    await press(page, 'Faire mon choix');
    await field(page, 'Jours transférés').fill('12');
    await goOn(page, /Sur quels fonds placer 10/);
    await field(page, /Pourcentage sur Profil à choisir/).fill('100');
    await expect(page.getByText('Choisissez d’abord votre profil de risque.')).toBeVisible();
    await press(page, 'Effacer');
    await field(page, /Pourcentage sur Brisac/).fill('100');
    await goOn(page, /Tout est-il exact/);

    await page.goto('#/transfert-cet/OI-7701/saisie');
    await field(page, 'Jours transférés').fill('2,25');
    await goOn(page, /Sur quels fonds placer 2,25/);
    await expect(field(page, /Pourcentage sur Brisac/)).toBeEmpty();
    await page.reload();
    await expect(page).toHaveURL(/dashboard/);
  },
);
