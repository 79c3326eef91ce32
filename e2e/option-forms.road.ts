import type { Page } from '@playwright/test';
import type { PositionDispositif } from '@zuv/models';
import { expect, road } from './road';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const asks = (page: Page, name: RegExp) => expect(page.getByRole('heading', { name })).toBeVisible();
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });

async function goOn(page: Page, question: RegExp) {
  await press(page, 'Continuer');
  await asks(page, question);
}

async function typeCode(page: Page, code = '111111') {
  const input = page.getByRole('dialog').getByLabel(/^Code/);
  await input.fill(code);
  await input.press('Enter');
}

/** The bodies that are posted to this address from now on. */
function posted(page: Page, path: string): Record<string, unknown>[] {
  const bodies: Record<string, unknown>[] = [];
  page.on('request', request => {
    if (request.method() === 'POST' && request.url().includes(`${path}?`))
      bodies.push(request.postDataJSON());
  });
  return bodies;
}

road(
  'a saver reads her company’s word, splits her bonus, then erases her choice',
  async ({ page, backEnd, look }) => {
    road.slow();
    const sent = posted(page, '/bulletinOptions/OI-7001');
    await backEnd.signIn('10000070');
    await page.goto('#/dashboard');
    await page.getByRole('link', { name: 'Faire mon choix' }).click();
    const download = page.waitForEvent('download');
    await press(page, 'Télécharger mon avis');
    expect((await download).suggestedFilename()).toBe('Avis d’option.pdf');
    await look('prime-details');

    await press(page, 'Faire mon choix');
    await press(page, /^Afficher.*guide/);
    await expect(page.locator('app-pdf-viewer canvas')).toHaveCount(3);
    await expect(page.locator('app-pdf-viewer')).toContainText('Le guide de l’intéressement');
    await look('prime-mot');

    await goOn(page, /Quelle part/);
    await field(page, 'Montant perçu').fill('250');
    await expect(field(page, 'Part placée')).toHaveValue('75');
    await expect(page.locator('app-match')).toContainText('Vous en gardez 677,25');
    await look('prime-repartition');
    await goOn(page, /Où voulez-vous recevoir/);
    await look('prime-reglement');

    await goOn(page, /Sur quels plans/);
    await field(page, /Épargne groupe/).fill('200');
    await expect(page.getByText('Pour continuer, placez le reste.')).toBeVisible();
    await look('prime-plans');
    await field(page, /Retraite collective/).fill('900');
    await page.keyboard.press('Enter');
    await asks(page, /Sur quels fonds placer vos 200/);
    await press(page, 'Répartir comme mon épargne');
    await expect(page.locator('app-match')).toContainText('200,00');
    await look('prime-fonds');
    await goOn(page, /Sur quels fonds placer vos 550/);
    await press(page, 'pourcentage');
    await field(page, /Quévance Actions/).fill('100');

    await goOn(page, /Tout est-il exact/);
    await expect(page.locator('[data-idFonds=F01]')).toContainText(/66,66\s€.*60,19\s€/);
    await look('prime-recap');
    await page.getByRole('checkbox').check();
    await press(page, 'Confirmer');
    await press(page, 'J’ai compris');
    await typeCode(page);
    await asks(page, /Votre choix est enregistré/);
    expect(sent).toMatchObject([
      {
        reglement: 250,
        instructions: [
          { idDispositif: 'S101', idFonds: 'F01', valeur: 66.66 },
          { idDispositif: 'S101', idFonds: 'F02', valeur: 66.67 },
          { idDispositif: 'S101', idFonds: 'F07', valeur: 66.67 },
          { idDispositif: 'S201', idFonds: 'F05', valeur: 550 },
        ],
      },
    ]);
    await look('prime-synthese');

    await press(page, 'Modifier mon choix');
    await expect(page.getByRole('dialog')).toContainText('Brisac Équilibre Solidaire');
    await look('prime-effacer');
    await press(page, 'Effacer et choisir à nouveau');
    await press(page, 'Faire mon choix');
    await goOn(page, /Quelle part/);
    await expect(field(page, 'Montant placé')).toBeEmpty();
  },
);

road('a changed split drops its funds, and one bonus leads to the next', async ({ page, backEnd }) => {
  const sent = posted(page, '/bulletinOptions/OI-5002');
  await backEnd.signIn();
  await page.goto('#/prime/OI-5002');
  await press(page, 'Faire mon choix');
  await field(page, 'Montant placé').fill('300');
  await goOn(page, /Sur quels plans/);
  await field(page, /Épargne groupe/).fill('300');
  await goOn(page, /Sur quels fonds/);
  await field(page, /Orvane/).fill('300');
  await goOn(page, /Tout est-il exact/);

  await page.goto('#/prime/OI-5002/repartition');
  await field(page, 'Part perçue').fill('100');
  await goOn(page, /Tout est-il exact/);
  await page.getByRole('checkbox').check();
  await press(page, 'Confirmer');
  await typeCode(page);
  await expect(page.getByText(/Une autre prime attend.*OI-5001/)).toBeVisible();
  expect(sent).toMatchObject([{ reglement: 361.2, instructions: [] }]);

  await press(page, 'Revenir à l’accueil');
  await page.getByRole('dialog').getByRole('button', { name: 'Continuer' }).click();
  await press(page, 'Faire mon choix');
  await expect(field(page, 'Montant placé')).toBeEmpty();
  await page.getByRole('slider').press('End');
  await expect(field(page, 'Montant placé')).toHaveValue(/1\s573,57/);
});

road(
  'a profit share keeps its minimum and one of two exclusive plans, and wants a profile',
  async ({ page, backEnd, look }) => {
    await backEnd.signIn('10000071');
    await page.goto('#/prime/OI-7101');
    await press(page, 'Faire mon choix');
    await field(page, 'Montant placé').fill('100');
    await press(page, 'Continuer');
    await expect(page.getByText(/nous avons porté le montant placé à 500,00/)).toBeVisible();
    await expect(field(page, 'Part perçue')).toHaveValue('75');
    await goOn(page, /Où voulez-vous recevoir/);
    await goOn(page, /Sur quels plans/);

    await field(page, /Réserve de participation/).fill('500');
    await field(page, /Plan retraite/).fill('300');
    await asks(page, /ne se cumulent pas/);
    await look('prime-exclusivite');
    await press(page, 'Effacer l’autre montant');
    await expect(field(page, /Plan retraite/)).toBeFocused();
    await expect(field(page, /Plan retraite/)).toHaveValue(/^300/);
    await press(page, /Ajouter le reste/);
    await goOn(page, /Sur quels fonds placer vos 500/);

    await field(page, /Profil à choisir/).fill('500');
    await expect(page.getByText('Choisissez d’abord votre profil de risque.')).toBeVisible();
    await press(page, 'Choisir mon profil');
    const lists = page.getByRole('dialog').getByRole('combobox');
    for (const [place, value] of ['PRUDENT', '06', '2040'].entries())
      await lists.nth(place).selectOption(value);
    await press(page, /Enregistrer/);
    await expect(field(page, /Profil Prudent/)).toHaveValue('500,00');
    await goOn(page, /Tout est-il exact/);
  },
);

road('a saver spreads a maturity over every option', async ({ page, backEnd, look }) => {
  road.slow();
  const sent = posted(page, '/echeanceLegale/OI-7401');
  // Some back ends list only the funds that a saver holds, beside those that are open to her.
  await page.route(/\/dispositifs\?/, async route => {
    const response = await route.fetch();
    const json = (await response.json()) as Record<string, PositionDispositif[]>;
    for (const plan of Object.values(json).flat()) {
      plan.positionsSalarieFondsDto = plan.positionsSalarieFondsDto.filter(({ mtBrut }) => mtBrut);
    }
    await route.fulfill({ response, json });
  });
  await backEnd.signIn('10000074');
  await page.goto('#/dashboard');
  await page.getByRole('link', { name: 'Faire mon choix' }).click();
  await asks(page, /Ce que vous pouvez en faire/);
  await look('amed-accueil');
  await press(page, 'Faire mon choix');
  await asks(page, /Le mot de votre entreprise/);
  await goOn(page, /Que souhaitez-vous/);
  await field(page, 'Montant perçu').fill('250');
  await look('amed-souhait');
  await goOn(page, /Où voulez-vous recevoir/);

  await goOn(page, /Que faire des 750/);
  await field(page, /Laisser disponible/).fill('150');
  await field(page, /Rebloquer/).fill('200');
  await field(page, /vers Épargne groupe/).fill('300');
  await field(page, /vers Retraite collective/).fill('100');
  await look('amed-saisie');
  await goOn(page, /rebloquer vos 200/);
  await field(page, /Orvane/).fill('200');
  await goOn(page, /transférer vos 300/);
  await expect(field(page, /Orvane/)).toBeEmpty();
  await field(page, /Orvane/).fill('300');
  await look('amed-fonds');
  await goOn(page, /transférer vos 100/);
  await field(page, /Profil Prudent/).fill('100');
  const profile = page.waitForRequest(/optionsPilotage/);
  await goOn(page, /Tout est-il exact/);
  expect((await profile).postDataJSON()).toEqual({ profil: 'PRUDENT' });
  await look('amed-validation');

  for (const consent of await page.getByRole('checkbox').all()) await consent.check();
  await press(page, 'Confirmer');
  await typeCode(page);
  await expect(page.locator('app-confirmation')).toContainText(/Rebloqué\s*200,00.*Transféré\s*400,00/);
  expect(sent).toMatchObject([
    {
      pourcentageDefaut: 15,
      instructions: ['20.00', '30.00', '10.00', '25'].map(pourcentage => ({ pourcentage })),
    },
  ]);
  await look('amed-synthese');

  await page.goto('#/amed/OI-7401');
  await expect(page.getByText('Vous avez déjà répondu')).toBeVisible();
  await look('amed-repondu');
});

road('a form that comes without its amount can’t be answered', async ({ page, backEnd }) => {
  await page.route(/\/api\/(operation|individu\/bulletinOptions)/, async route => {
    const forms = await (await route.fetch()).text();
    const body = forms.replaceAll(/"(montantNetLegal|montantSource)":[\d.]+/g, '"$1":null');
    await route.fulfill({ body, contentType: 'application/json' });
  });
  for (const [login, form] of [
    ['10000070', 'prime/OI-7001'],
    ['10000074', 'amed/OI-7401'],
  ] as const) {
    await backEnd.signIn(login);
    await page.goto('about:blank');
    await page.goto(`#/${form}`);
    await expect(page.getByRole('button', { name: 'Réessayer' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Faire mon choix' })).toHaveCount(0);
  }
});

road('an adviser reads why a maturity can’t go into a managed part', async ({ page }) => {
  const data = { site: 'k9rw', username: 'A1234', password: '123456', uuid: 'adviser', platform: 'web' };
  await page.request.post('/public/login?loginClone=10000074&mode=friendly', { data });
  await page.goto('#/amed/OI-7401');
  await press(page, 'Faire mon choix');
  await goOn(page, /Que souhaitez-vous/);
  await field(page, 'Montant perçu').fill('0');
  await goOn(page, /Que faire des 1/);
  await field(page, /vers Retraite collective/).fill('1000');
  await goOn(page, /transférer vos 1/);
  await field(page, /Profil Prudent/).fill('1000');
  await expect(page.getByText('Votre accès ne permet pas').first()).toBeVisible();
});
