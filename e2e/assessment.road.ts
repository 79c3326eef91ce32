import type { Page } from '@playwright/test';
import { PATHS, SIMULATEUR_PATHS } from '@zuv/models';
import { expect, road } from './road';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const failingOnce = (path: string) => ({ failures: [{ path, status: 503, times: 1 }] });
const recorded = (page: Page) => expect(page.getByRole('button', { name: 'Ouvrir mon bilan' })).toBeVisible();

/** The partner's page, which opens in a window of its own. */
async function partnerAfter(page: Page, act: () => Promise<unknown>, title: string): Promise<Page> {
  const [partner] = await Promise.all([page.context().waitForEvent('page'), act()]);
  await expect(partner.getByRole('heading', { name: title })).toBeVisible();
  return partner;
}

async function typeCode(page: Page, code = '111111'): Promise<void> {
  await page.getByRole('dialog').getByRole('textbox').fill(code);
  await page.keyboard.press('Enter');
}

road('a saver consents once, and the partner gets her figures', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('#/simuler-retraite');
  await expect(page.getByText('Offerte par votre entreprise')).toBeVisible();
  await look('assessment-home');
  await button(page, 'Estimer ma retraite').click();
  await button(page, 'Continuer').click();
  await expect(page.getByRole('checkbox')).toBeFocused();
  await look('assessment-consent');
  await page.getByRole('checkbox').check();
  await backEnd.turn({ failures: [{ path: PATHS.consentementSimulateurRetraite, status: 503 }] });
  await button(page, 'Continuer').click();
  await expect(page.getByText('Votre consentement n’a pas pu être enregistré')).toBeVisible();
  await expect(page.getByText('n’a pas pu s’ouvrir')).toHaveCount(0);
  await backEnd.turn({ failures: [] });
  const partner = await partnerAfter(page, () => button(page, 'Continuer').click(), 'Estimation');
  await expect(partner.getByRole('list')).toContainText(/10\s429,48\s€.*33\s570,52\s€.*1\s512,00\s€/);
  await partner.close();

  await backEnd.turn(failingOnce(PATHS.infoCotisations));
  await button(page, 'Estimer ma retraite').click();
  await expect(page.getByText('n’a pas pu s’ouvrir')).toBeVisible();
  await page.evaluate(() => (window.open = () => null));
  await button(page, 'Estimer ma retraite').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await expect(page.getByText('n’a pas pu s’ouvrir')).toHaveCount(0);
});

road(
  'a saver subscribes by direct debit once, even when an answer gets lost and the hand-over fails',
  async ({ page, backEnd, look }) => {
    const bills: string[] = [];
    page.on(
      'request',
      request => request.url().endsWith(SIMULATEUR_PATHS.facturation) && bills.push(request.url()),
    );
    await backEnd.signIn('10000085');
    await page.goto('#/simuler-retraite');
    await button(page, 'Analyser ma carrière').click();
    await page.getByRole('checkbox').check();
    await button(page, 'Continuer').click();

    const subscribe = button(page, 'M’abonner');
    await page.getByRole('checkbox', { name: /conditions de Sapiendo/ }).check();
    await expect(subscribe).toBeDisabled();
    await look('assessment-debit');
    await button(page, 'Signer le mandat').click();
    await page.getByRole('dialog').getByRole('checkbox').check();
    await page
      .getByRole('dialog')
      .getByRole('button', { name: /^Signer/ })
      .click();
    await expect(subscribe).toBeEnabled();

    await backEnd.turn(failingOnce(SIMULATEUR_PATHS.redirection));
    await subscribe.click();
    await expect(page.getByRole('dialog')).toContainText(/29,00\s€.*Compte à débiter\s*FR76/);
    await typeCode(page, '999999');
    await expect(page.getByRole('dialog').locator('.error')).toContainText('code');
    await page.route(
      `**${PATHS.abonnement}`,
      async route => {
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await typeCode(page);
    await expect(page.getByText('vous ne paierez pas deux fois')).toBeVisible();
    await expect(page.getByText('Vous payez')).toHaveCount(0);
    await partnerAfter(page, () => button(page, 'Réessayer').click(), 'Analyse détaillée');
    await recorded(page);
    expect(bills).toHaveLength(1);
    await look('assessment-recap');
  },
);

road('a saver whose company pays is shown no price and asked for no account', async ({ page, backEnd }) => {
  await backEnd.signIn();
  await page.goto('#/simuler-retraite/abonnement-er');
  await page.getByRole('checkbox', { name: /relevé de carrière/ }).check();
  await page.getByRole('checkbox', { name: /conditions de Sapiendo/ }).check();
  await expect(page.getByText(/29,00|prélev/)).toHaveCount(0);
  await partnerAfter(page, () => button(page, 'M’abonner').click(), 'Analyse détaillée');
  await recorded(page);
});

road('a saver without the paying levels is led back from their address', async ({ page, backEnd }) => {
  await backEnd.signIn('10000089');
  await page.goto('#/simuler-retraite/abonnement-er');
  await expect(page.getByText('Votre entreprise ne propose pas ce niveau.')).toBeVisible();
  await expect(page).toHaveURL(/simuler-retraite$/);
});

road('level 3 opens only once the card has paid it', async ({ page, backEnd, look }) => {
  const error = page.getByText('Une erreur est survenue lors de votre paiement');
  const awaited = page.getByText('Ne payez pas une seconde fois');
  const toProvider = async () => {
    await page.getByRole('checkbox').check();
    await button(page, 'Payer par carte').click();
    await expect(page.getByRole('heading', { name: /149,00/ })).toBeVisible();
  };
  await backEnd.signIn('10000086');
  await page.goto('#/simuler-retraite');
  await page.getByRole('link', { name: 'Faire vérifier mes droits' }).click();
  await toProvider();
  await button(page, 'Refuser').click();
  await expect(error).toBeVisible();
  await expect(page).toHaveURL(/optimisation-er$/);
  await look('assessment-card');

  await page.goto('about:blank');
  await page.goto('#/simuler-retraite/optimisation-er?status=success');
  await expect(awaited).toBeVisible();

  await backEnd.turn({ cardNotices: 'held' });
  await page.goto('#/simuler-retraite');
  await page.getByRole('link', { name: 'Faire vérifier mes droits' }).click();
  await toProvider();
  await button(page, 'Payer').click();
  await expect(awaited).toBeVisible();
  await page.reload();
  await expect(awaited).toBeVisible();
  await expect(button(page, 'Payer par carte')).toHaveCount(0);
  await look('assessment-card-awaited');
  await backEnd.turn({ cardNotices: 'sent' });
  await partnerAfter(page, () => button(page, 'Vérifier').click(), 'Vérification');
  await recorded(page);
  await expect(page.getByText('Vérification par un expert')).toBeVisible();

  // Opened again, its page no longer asks for the money.
  await page.goto('#/simuler-retraite/optimisation-er');
  await expect(page.getByText('Il ne reste qu’à ouvrir votre bilan')).toBeVisible();
  await expect(page.getByText('Vous payez')).toHaveCount(0);
});

road('a saver subscribes again at her company’s cost, and upgrades', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000087');
  await page.goto('#/simuler-retraite');
  await button(page, 'Analyser ma carrière').click();
  await partnerAfter(page, () => button(page, 'Voir mes simulations').click(), 'Vos simulations passées');
  await button(page, 'Analyser ma carrière').click();
  const partner = await partnerAfter(page, () => button(page, 'Me réabonner').click(), 'Analyse détaillée');

  await partner.getByRole('link', { name: 'Faire vérifier mes droits' }).click();
  const upgrade = button(partner, 'Faire vérifier mes droits');
  await expect(upgrade).toBeVisible();
  await look('assessment-upgrade', partner);
  await partnerAfter(partner, () => upgrade.click(), 'Vérification');
  await recorded(partner);
});
