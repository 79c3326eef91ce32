import type { Page } from '@playwright/test';
import { phoneRoad } from './phone';
import { expect, road } from './road';

const BASTIEN = '10000067';
const WITH_PUSH = { config: { pushEnabled: true, touchId: true } };

const asks = (page: Page, question: string) =>
  expect(page.getByRole('heading', { level: 1, name: question })).toBeVisible();
const press = (page: Page, name: string) => page.getByRole('button', { name }).click();
const isHome = (page: Page) => expect(page).toHaveURL(/#\/dashboard$/);

async function enter(page: Page, label: string | RegExp, value: string): Promise<void> {
  const field = page.getByRole('textbox', { name: label }).last();
  await field.fill(value);
  await field.press('Enter');
}

async function signIn(page: Page, login: string, type: () => Promise<void>, wanted = '/'): Promise<void> {
  await page.goto(wanted);
  await page.locator('app-connexion-login').getByLabel('Identifiant', { exact: true }).fill(login);
  await press(page, 'Continuer');
  await type();
  await press(page, 'Me connecter');
}

async function acceptTerms(page: Page): Promise<void> {
  await page.getByRole('checkbox').check();
  await press(page, 'Continuer');
}

road(
  'a new saver settles what he owes, and comes to the page that he wanted',
  async ({ page, look, typePassword }) => {
    road.slow(); // six pages, and seven passwords typed key by key
    await signIn(page, '10000010', typePassword, '/#/dispositif/PEG');
    await press(page, 'Continuer');
    await expect(page.getByRole('checkbox')).toBeFocused();
    await look('first-terms');
    await acceptTerms(page);

    await asks(page, 'mot de passe');
    for (const password of ['123456', '111111', '111111']) await typePassword(password);
    await press(page, 'Continuer');
    await expect(page.getByRole('dialog')).toContainText('n’est pas accepté');
    await press(page, 'Ok');
    for (const password of ['123456', '246810', '246810']) await typePassword(password);
    await look('first-password');
    await press(page, 'Continuer');

    await expect(page.getByText('Votre entreprise nous a transmis yanis.roche@exemple.fr')).toBeVisible();
    await look('first-email');
    await enter(page, 'Adresse e-mail', 'yanis.roche@exemple.fr');
    await asks(page, 'code reçu par e-mail');
    await look('first-email-code');
    await enter(page, /^Code/, '111111');

    await asks(page, 'numéro de mobile');
    await look('first-mobile');
    await enter(page, 'Numéro de mobile', '0611223344');
    await expect(page.getByText('+33 6 11 22 33 44')).toBeVisible();
    await look('first-mobile-code');
    await enter(page, /^Code/, '111111');
    await expect(page).toHaveURL(/#\/dispositif\/PEG$/);
  },
);

road('what is optional is skipped, and stays so after a reload', async ({ backEnd, page }) => {
  await backEnd.signIn('10000069');
  await page.goto('/#/dashboard');
  await enter(page, 'Adresse e-mail', '');
  await press(page, 'Continuer sans code');
  await isHome(page);
  await page.reload();
  await asks(page, 'Bonjour Wouter');
});

/** From a partner's site, for whoever is signed in. */
async function comeFromPartner(page: Page): Promise<void> {
  const { generatedToken } = await (await page.request.get('/api/sso/tempToken')).json();
  await page.context().clearCookies({ name: 'k9rw_session' });
  await page.goto(`/#/sso?authToken=${generatedToken}`);
}

road('a partner leads in a saver who must have a second factor', async ({ backEnd, page }) => {
  await backEnd.turn(WITH_PUSH);
  await backEnd.signIn(BASTIEN);
  await comeFromPartner(page);
  await acceptTerms(page);
  await press(page, 'Activer les codes');
  await enter(page, /^Code/, '111111');
  await press(page, 'J’ai compris');
  await isHome(page);
});

road(
  'who comes from a partner without knowing his password has a new one sent',
  async ({ backEnd, page }) => {
    await backEnd.signIn('10000010');
    await comeFromPartner(page);
    await acceptTerms(page);
    await press(page, 'Je ne connais pas mon mot de passe actuel');
    await expect(page).toHaveURL(/#\/connexion\/password-recovery/);
    await expect(page.getByLabel('Identifiant', { exact: true })).toBeVisible();
  },
);

road(
  'a saver who must have a second factor chooses codes by SMS',
  async ({ backEnd, page, look, typePassword }) => {
    await backEnd.turn(WITH_PUSH);
    await signIn(page, BASTIEN, typePassword);
    await acceptTerms(page);
    await asks(page, 'Protégez votre compte');
    await press(page, 'C’est fait');
    await expect(page.getByText('Aucun téléphone ne valide')).toBeVisible();
    await look('first-invitation');

    await press(page, 'plutôt un code par SMS');
    await expect(page.getByText('se termine par 56 67')).toBeVisible();
    await look('first-sms');
    await press(page, 'Activer les codes');
    await enter(page, /^Code/, '');
    await expect(page.getByRole('dialog').locator('.error')).toContainText('code');
    await enter(page, /^Code/, '111111');
    await press(page, 'J’ai compris');
    await isHome(page);

    await page.goto('/#/logout');
    await expect(page).toHaveURL(/#\/connexion/);
    await signIn(page, BASTIEN, typePassword);
    await expect(page.getByRole('dialog').getByLabel(/^Code/)).toBeVisible();
  },
);

phoneRoad(
  'a phone gets the fingerprint, the trust and the approvals; codes by SMS take its place once it is lost',
  async ({ backEnd, look, page, phone, typePassword }) => {
    phoneRoad.slow(); // two devices and three sign-ins
    const screen = phone.page;
    await backEnd.turn(WITH_PUSH);
    phone.shell.preferences.set('uuid', 'tel-0067');
    // What an application that was removed has left is nobody's.
    Object.assign(phone.shell, { hasFingerprint: true, secret: '{}', willAnswer: 'granted' });
    await signIn(screen, BASTIEN, phone.typePassword);
    await acceptTerms(screen);

    await asks(screen, 'votre empreinte');
    await look('first-biometrics', screen);
    await press(screen, 'Utiliser mon empreinte');

    await screen.getByLabel('Nom de ce téléphone').fill('Le mien');
    await look('first-trust', screen);
    await press(screen, 'Faire confiance');
    await enter(screen, /^Code/, '111111');

    await expect(screen.getByRole('switch')).toBeChecked();
    await look('first-push', screen);
    await press(screen, 'Enregistrer mon choix');
    await screen.getByRole('dialog').getByRole('button', { name: 'Continuer' }).click();
    await screen.getByRole('dialog', { name: 'Sécurité' }).getByRole('button', { name: 'OK' }).click();
    await isHome(screen);

    await signIn(page, BASTIEN, typePassword);
    await expect(page.getByRole('dialog')).toContainText('Le mien');

    // The phone is lost.
    await page.getByText('Je ne reçois rien').click();
    await press(page, 'Je n’ai plus ce téléphone');
    const identity = { Identifiant: BASTIEN, Nom: 'Courtois', Prénom: 'Bastien', Jour: '17', Mois: '5' };
    const contact = { Année: '1984', 'Code postal': '44000', 'Téléphone mobile': '0612345667' };
    for (const [name, value] of Object.entries({ ...identity, ...contact }))
      await page.getByLabel(name, { exact: true }).fill(value);
    await press(page, 'Continuer');
    await enter(page, /^Code reçu/, '111111');
    await press(page, 'Fermer');
    await signIn(page, BASTIEN, typePassword);
    await asks(page, 'Terminez sur votre téléphone');
    await look('first-phone-lost');
    await press(page, 'plutôt un code par SMS');
    await press(page, 'Activer les codes');
    await enter(page, /^Code/, '111111');
    await press(page, 'J’ai compris');
    await isHome(page);
  },
);

road(
  'a browser invites to approve on the trusted phone, and takes no for an answer',
  async ({ backEnd, look, page }) => {
    await backEnd.turn(WITH_PUSH);
    await backEnd.signIn('10000068');
    await page.goto('/#/dashboard');
    await asks(page, 'Validez vos connexions');
    await look('first-push-web');
    await press(page, 'Plus tard');
    await isHome(page);
  },
);

phoneRoad(
  'a phone that shows no notifications approves no sign-ins',
  async ({ backEnd, phone: { page, shell, signIn } }) => {
    const dialog = page.getByRole('dialog');
    const isTold = async () => {
      await expect(dialog).toContainText('Les notifications sont désactivées');
      await press(page, 'Plus tard');
      await expect(dialog).toHaveCount(0);
    };
    await backEnd.turn(WITH_PUSH);
    shell.willAnswer = 'denied';
    await signIn('10000068');
    await page.goto('/#/dashboard');
    await dialog.getByRole('button', { name: 'Continuer' }).click();
    await isTold();

    // The telephone itself asks only once.
    await page.getByRole('switch', { name: 'demander mon accord' }).click();
    await press(page, 'Continuer');
    await isTold();
    await isHome(page);

    await page.goto('/#/profil/appareils');
    const approve = page.getByRole('switch', { name: 'Valider mes connexions' });
    await approve.click();
    await isTold();
    await expect(approve).not.toBeChecked();
  },
);
