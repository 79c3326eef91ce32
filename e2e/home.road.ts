import type { Page } from '@playwright/test';
import { expect, road } from './road';

const CLARA = '10000011';

/** Goes home as the saver who is signed in, and closes what opens by itself. */
async function openHome(page: Page, popin?: string): Promise<void> {
  await page.goto('/#/dashboard');
  if (popin) {
    await expect(page.getByRole('dialog', { name: popin })).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Stored once the back end has answered: a reload before that brings the next pop-in.
    await expect.poll(() => page.evaluate(() => sessionStorage.getItem('@@STATE'))).toContain('"closed"');
  }
}

/** Keeps the answers of an address back, until what it gives is called. */
async function hold(page: Page, address: string): Promise<() => void> {
  let answer = () => {};
  const isAwaited = new Promise<void>(resolve => (answer = resolve));
  await page.route(address, route => isAwaited.then(() => route.continue()));
  return answer;
}

const total = (page: Page) => page.locator('app-total-epargne .amt-xl');
const headings = (page: Page, level: number) => page.getByRole('heading', { level }).allTextContents();

road('a saver sees what everything is worth, and what waits for her', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/#/dashboard');
  const popin = page.getByRole('dialog', { name: 'Votre abondement vous attend' });
  await expect(popin.getByRole('img')).toHaveAttribute('src', /^data:image/);
  await look('home-popin');
  await popin.getByRole('link', { name: 'En profiter' }).click();
  await expect(page).toHaveURL(/#\/versement$/);
  await page.goto('/#/dashboard');

  await expect(total(page)).toHaveText('44 000, 00 €');
  await expect(page.getByText('Dernière visite le 11/03/2026 à 18:42')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Cardoval' })).toBeVisible();
  expect(await headings(page, 3)).toEqual([
    'PER entreprise',
    'Épargne groupe',
    'Retraite collective',
    'Contrat de retraite',
    'Actionnariat',
    'Compte courant bloqué',
    'Un compte ailleurs\u00a0?',
  ]);
  await expect(page.getByRole('link', { name: 'Faire mon choix' })).toHaveCount(2);
  await expect(page.getByText('Depuis le 1er janvier')).toBeVisible();
  await look('home');

  await page.reload();
  await expect(total(page)).toBeVisible();
  await expect(page.getByText('Depuis le 1er janvier')).toBeVisible();
  await page.waitForLoadState('networkidle');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

for (const [login, shown, missing] of [
  ['10000012', ['Plan Z1', 'Plan Z2'], 'Plan Z3'],
  ['10000013', ['Contrat de retraite', '1 284, 00 €', '864, 00 €'], 'Épargne groupe'],
  ['10000014', ['6 200, 00 €', 'Droits à la rente'], 'Mes droits à la rente'],
  ['10000015', ['Aucun plan pour l’instant'], 'Mon épargne'],
] as const) {
  road(`the home page of ${login}`, async ({ page, backEnd, look }) => {
    await backEnd.signIn(login);
    await openHome(page);
    for (const text of shown) await expect(page.getByText(text).first()).toBeVisible();
    await expect(page.getByText(missing, { exact: true })).toHaveCount(0);
    await look(`home-${login}`);
  });
}

road(
  'pension rights lead to the request for an annuity, where it is open',
  async ({ page, backEnd, atRest }) => {
    const card = page.getByRole('link', { name: /Droits à la rente/ });
    await backEnd.signIn('10000013');
    await openHome(page);
    await expect(card.first()).toHaveAttribute('href', /#\/demande-rente$/);

    await backEnd.turn({ parametres: { ACTIVATION_RENTE_PER: 'N' } });
    await page.reload();
    await expect(page.getByRole('heading', { name: 'Droits à la rente', exact: true }).first()).toBeVisible();
    await atRest();
    await expect(card).toHaveCount(0);
  },
);

road('a saver links an account elsewhere', async ({ page, backEnd, look }) => {
  await backEnd.signIn(CLARA);
  await openHome(page);
  await page.getByRole('button', { name: 'Un compte ailleurs' }).click();
  const dialog = page.getByRole('dialog', { name: 'Relier un autre compte' });
  const link = async (password: string) => {
    await dialog.getByLabel('Identifiant').fill('lien-0001');
    await dialog.getByLabel('Mot de passe').fill(password);
    await dialog.getByRole('button', { name: 'Relier ce compte' }).click();
  };
  await link('000000');
  await expect(dialog.getByRole('alert')).toContainText('n’a pas pu être relié');
  await expect(dialog.getByLabel('Identifiant')).toHaveValue('');
  await look('home-link');

  await link('123456');
  await expect(dialog).toHaveCount(0);
  await expect(total(page)).toHaveText('20 320, 00 €');
  await expect(page.getByText('Cardoval, compte lien-0001')).toBeVisible();
  await page.reload();
  await expect(total(page)).toHaveText('20 320, 00 €');
  await look('home-linked');
});

road('a saver lets the partner bring his accounts together', async ({ page, backEnd, look }) => {
  await backEnd.signIn(CLARA);
  await openHome(page);
  await page.getByRole('button', { name: 'En savoir plus' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Fermer' }).last().click();
  await page.getByRole('button', { name: 'Découvrir Wesave' }).click();
  await expect(page).toHaveURL(/#\/dashboard\/wesave$/);
  await look('wesave');

  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: 'Donner mon accord' }).click();
  await expect(page).toHaveURL(/#\/dashboard$/);
  const card = page.locator('qeb-wesave');
  await expect(card).toContainText('--');
  await expect(card).toContainText('15 000, 00 €');
  await look('wesave-connected');
  const partner = page.waitForEvent('popup');
  await card.getByRole('button', { name: 'Ouvrir Wesave' }).click();
  await expect((await partner).getByRole('heading', { name: 'Wesave' })).toBeVisible();
});

road('a saver reads when her money becomes available', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/#/dashboard/echeances');
  const rows = page.locator('app-echeances li').filter({ has: page.getByRole('button') });
  await expect(rows).toContainText([
    'Disponible dès maintenant 4 710, 55 €',
    '1er juin 2027 4 000, 00 €',
    '1er juin 2028 2 704, 97 €',
    '1er juin 2029 4 000, 00 €',
    'À la retraite 28 584, 48 €',
  ]);
  await look('echeances');
  await rows.first().getByRole('button').click();
  const dialog = page.getByRole('dialog', { name: 'Disponible dès maintenant' });
  await expect(dialog.getByRole('listitem')).toHaveCount(4);
  await look('echeances-fonds');
  await page.keyboard.press('Escape');

  const certificate = page.getByRole('button', { name: 'Attestation de position' });
  await backEnd.turn({ failures: [{ path: '/api/documents/attestationPosition', status: 503, times: 1 }] });
  await certificate.click();
  await expect(page.getByText('Une erreur')).toBeVisible();
  const download = page.waitForEvent('download');
  await certificate.click();
  expect((await download).suggestedFilename()).toBe('attestation-de-position.pdf');

  await page.goto('/#/dashboard/echeances?dispositif=PEG');
  await expect(rows.first()).toContainText('4 210, 55 €');

  for (const [plan, way] of [
    ['PERCOL', 'Déclarer ma retraite'],
    ['48213007', 'Demander une rente'],
  ]) {
    await page.goto(`/#/dashboard/echeances?dispositif=${plan}`);
    await expect(page.locator('app-retirement-ways').getByRole('link')).toHaveText([way!]);
  }
});

road('a block that is late or fails holds up no other', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  const answer = await hold(page, '**/api/individu/dispositifs?*');
  await openHome(page, 'Votre abondement vous attend');
  await expect(page.getByText('Depuis le 1er janvier')).toBeVisible();
  await expect(total(page)).toHaveCount(0);
  answer();
  await expect(total(page)).toBeVisible();

  const paths = ['individu/dispositifs', 'alertes', 'individu/droitsRente', 'individu/contributions'];
  await backEnd.turn({
    failures: paths.map(path => ({ path: `/api/${path}`, status: 503, times: 2 })),
  });
  await page.reload();
  const failed = page.getByRole('alert');
  await expect(failed).toHaveCount(paths.length);
  await look('home-failed');
  await backEnd.turn({ failures: [] });
  for (let left = paths.length; left > 0; left--) {
    await failed.first().getByRole('button', { name: 'Réessayer' }).click();
    await expect(failed).toHaveCount(left - 1);
  }
  await expect(total(page)).toBeVisible();
});

road('what comes late finds its place kept, and pushes no plan away', async ({ page, backEnd }) => {
  await backEnd.signIn();
  await openHome(page, 'Votre abondement vous attend');
  await expect.poll(() => page.evaluate(() => localStorage.getItem('accueil.place'))).toBeTruthy();

  const answer = await hold(page, '**/api/alertes?*');
  await page.reload();
  const plans = page.getByRole('heading', { name: 'Mes plans' });
  const refusal = page.getByText('Versement refusé');
  await expect(total(page)).toBeVisible();
  await expect(refusal).toHaveCount(0);
  const place = await plans.boundingBox();
  answer();
  await expect(refusal).toBeVisible();
  expect(await plans.boundingBox()).toEqual(place);
});

for (const [timezoneId, warns] of [
  ['America/New_York', true],
  ['Europe/Athens', false],
  ['Europe/London', false],
] as const) {
  road.describe(timezoneId, () => {
    road.use({ timezoneId });
    road(`${warns ? 'warns' : 'does not warn'} of the clock`, async ({ page, backEnd }) => {
      await backEnd.signIn(CLARA);
      await openHome(page);
      await expect(page.getByText('En savoir plus')).toBeVisible();
      await expect(page.getByText('Votre appareil est sur un autre fuseau horaire')).toHaveCount(
        warns ? 1 : 0,
      );
    });
  });
}
