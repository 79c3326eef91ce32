import type { Page } from '@playwright/test';
import { PATHS } from '@zuv/models';
import { phoneRoad } from './phone';
import { expect, road } from './road';

const press = (page: Page, name: string) =>
  page.getByRole('dialog').or(page.locator('form')).last().getByRole('button', { name, exact: true }).click();
const connect = (page: Page) => press(page, 'Me connecter');
const code = (page: Page) => page.getByLabel(/^Code /);

async function identify(page: Page, login: string) {
  await page.goto('/#/connexion');
  // The page before may still be there, with a field of the same name.
  await page.locator('app-connexion-login').getByLabel('Identifiant', { exact: true }).fill(login);
  await press(page, 'Continuer');
}

road('a saver comes to the page that she asked for', async ({ page, look, typePassword }) => {
  await page.goto('/#/connexion/password');
  await expect(page).toHaveURL(/#\/connexion$/);
  await page.goto('/#/dashboard?x=1');
  await page.getByLabel('Identifiant', { exact: true }).fill('10000011');
  await press(page, 'Continuer');

  await typePassword('654321');
  await look('password');
  await connect(page);
  await expect(page.getByRole('dialog')).toContainText('ne correspond pas');
  await look('password-refused');
  await press(page, 'Réessayer');
  await expect(page.getByLabel('Composez votre mot de passe')).toBeFocused();
  await typePassword();
  await connect(page);
  await expect(page).toHaveURL(/#\/dashboard\?x=1$/);
});

road('after three wrong passwords no other one is sent', async ({ page, typePassword }) => {
  await identify(page, '10000001');
  for (let attempt = 0; attempt < 3; attempt++) {
    await typePassword('000000');
    await connect(page);
    await press(page, 'Réessayer');
  }
  await typePassword();
  const sent: string[] = [];
  page.on('request', request => sent.push(request.method()));
  await connect(page);
  await press(page, 'Choisir un nouveau mot de passe');
  expect(sent).not.toContain('POST');
  await expect(page).toHaveURL(/password-recovery$/);
});

road('three wrong passwords lead a signed-in saver to a new one', async ({ page, backEnd, typePassword }) => {
  await backEnd.signIn('10000001');
  await page.goto('/#/profil/mot-de-passe');
  for (let attempt = 0; attempt < 3; attempt++) {
    for (const password of ['000000', '246810', '246810']) await typePassword(password);
    await page.getByRole('button', { name: 'Enregistrer' }).click();
    await press(page, attempt < 2 ? 'Réessayer' : 'Choisir un nouveau mot de passe');
  }
  await expect(page).toHaveURL(/password-recovery/);
});

road('a saver gives a code, at the second try', async ({ page, backEnd, look, typePassword }) => {
  // Each attempt needs a solution that never served.
  await backEnd.turn({ config: { recaptchaEnabled: true, recaptchaPublicKey: 'local' } });
  const sent: string[] = [];
  page.on('request', request => request.method() === 'POST' && sent.push(request.url()));
  await identify(page, '10000002');
  await typePassword();
  await page.getByRole('button', { name: 'Me connecter' }).dblclick();
  await expect(page.getByRole('dialog')).toContainText('06••••••02');
  expect(sent).toHaveLength(1);
  await look('code');
  await code(page).fill('000000');
  await press(page, 'Confirmer');
  await expect(page.getByRole('alert').getByText('Ce code ne correspond pas')).toBeVisible();

  await connect(page);
  await expect(code(page)).toBeVisible();
  // The keypad behind is drawn anew; the code still goes with what was typed on the one before.
  await page.clock.fastForward('10:00');
  await code(page).fill('111111');
  await press(page, 'Confirmer');
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road('a right code for a saver who has died says so', async ({ page, backEnd, typePassword }) => {
  await identify(page, '10000002');
  await typePassword();
  await connect(page);
  await expect(code(page)).toBeVisible();
  await backEnd.turn({ failures: [{ path: PATHS.loginVirtualKeyboard, status: 406 }] });
  await code(page).fill('111111');
  await press(page, 'Confirmer');
  await expect(page.getByRole('dialog')).toContainText('Si vous êtes un proche ou le notaire');
});

road('a challenge by SMS: code refused, code sent anew, phone lost', async ({ page, look, typePassword }) => {
  await identify(page, '10000003');
  await typePassword();
  await connect(page);
  await code(page).fill('000000');
  await press(page, 'Confirmer');
  await expect(page.getByRole('alert').getByText('Ce code ne correspond pas')).toBeVisible();
  await look('challenge');
  await press(page, 'Recevoir un nouveau code');
  await expect(page.getByText('Ce code ne correspond pas')).toHaveCount(0);
  await press(page, 'Je n’ai plus ce téléphone');
  await expect(page).toHaveURL(/mobile-recovery$/);

  await identify(page, '10000003');
  await typePassword();
  await connect(page);
  await code(page).fill('111111');
  await press(page, 'Confirmer');
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road('a challenge by password has a keypad of its own', async ({ page, look, typePassword }) => {
  await identify(page, '10000004');
  await typePassword();
  await connect(page);
  await expect(page.getByRole('dialog')).toContainText('Confirmez avec votre mot de passe');
  await typePassword();
  await look('challenge-password');
  await press(page, 'Confirmer');
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road('who comes with too many others is asked to try again', async ({ page, backEnd, typePassword }) => {
  const tooMany = { code: 429, message: 'Trop de demandes.' };
  await backEnd.turn({
    failures: [{ path: PATHS.loginVirtualKeyboard, status: 429, body: tooMany, times: 1 }],
  });
  await identify(page, '10000004');
  await typePassword();
  await connect(page);
  await expect(page.getByRole('alert')).toContainText('Merci de réessayer');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await typePassword();
  await connect(page);
  await expect(page.getByRole('dialog')).toContainText('Confirmez avec votre mot de passe');
});

road('nobody enters for a saver who has died', async ({ page, typePassword }) => {
  const notice = page.getByRole('dialog').getByText('Si vous êtes un proche');
  await identify(page, '10000006');
  await typePassword();
  await connect(page);
  await expect(notice).toBeVisible();

  await identify(page, 'A1234');
  await page.getByLabel('Mot de passe').fill('123456');
  await connect(page);
  await page.getByLabel('Identifiant de l’épargnant').fill('10000006');
  await connect(page);
  await expect(notice).toBeVisible();
  await page.goto('/#/dashboard');
  await expect(page).toHaveURL(/#\/connexion$/);
});

road('an adviser signs in for a saver whom he names', async ({ page, look }) => {
  await identify(page, 'A1234');
  await page.getByLabel('Mot de passe').fill('123456');
  await connect(page);
  const saver = page.getByLabel('Identifiant de l’épargnant');
  await saver.fill('99999999');
  await connect(page);
  await expect(page.getByRole('alert').getByText('La connexion est refusée')).toBeVisible();
  await expect(saver).toHaveValue('');
  await look('adviser');
  // Terms, password and contact details are due to him: they are not the adviser's to give.
  await saver.fill('10000010');
  await connect(page);
  await expect(page.getByRole('heading', { name: 'Bonjour Yanis' })).toBeVisible();
  await page.goto('/#/accueil/cgu');
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road('a saver refuses a sign-in on her phone, then approves it', async ({ page, look, typePassword }) => {
  const answer = async (valid: boolean) => {
    const { jti } = await (await page.request.get('/local/push?login=10000005')).json();
    await page.request.post(`/local/push/${jti}`, { data: { valid } });
  };
  await identify(page, '10000005');
  await typePassword();
  await connect(page);
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText('Téléphone d’Inès');
  await look('approval');
  await answer(false);
  await expect(dialog).toContainText('La connexion a été refusée');

  await press(page, 'Renvoyer la demande');
  await expect(dialog).toContainText('Une nouvelle demande a été envoyée');
  await expect(dialog.getByRole('button', { name: 'Renvoyer la demande' })).toBeDisabled();
  await page.clock.fastForward('00:20');
  await expect(dialog).not.toContainText('Une nouvelle demande a été envoyée');
  await answer(true);
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road('who no longer has her phone gets on without it', async ({ page, look, typePassword }) => {
  await identify(page, '10000005');
  await typePassword();
  await connect(page);
  await page.getByText('Je ne reçois rien').click();
  await look('approval-silent');
  await press(page, 'Je n’ai plus ce téléphone');
  await expect(page).toHaveURL(/multifactor-recovery$/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

road('a keypad lives ten minutes, and what was typed on it no longer', async ({ page, typePassword }) => {
  await identify(page, '10000011');
  await typePassword('123');
  const field = page.getByLabel('Composez votre mot de passe');
  await expect(field).toHaveValue('•••');
  await page.clock.fastForward('10:00');
  await expect(field).toHaveValue('');
  await typePassword();
  await connect(page);
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road('a saver has her identifier sent to her', async ({ page, look }) => {
  await page.goto('/#/connexion');
  await press(page, 'Identifiant oublié ou première visite ?');
  await look('help');
  await press(page, 'Le recevoir par e-mail');
  await page.getByLabel('Adresse e-mail').fill(' Camille.Verrier@Exemple.fr ');
  await press(page, 'Envoyer mon identifiant');
  await expect(page.getByRole('dialog')).toContainText('Si cette adresse est celle de votre compte');
  await look('help-sent');
  // The notice hasn't waited for it.
  const mails = async () => (await page.request.get('/local/messages?login=10000001')).text();
  await expect.poll(mails).toContain('10000001');
});

road('the sign-in is closed while nobody can count failures', async ({ page, backEnd, typePassword }) => {
  await backEnd.turn({ failures: [{ path: '/public/login/echecs', status: 503, times: 1 }] });
  await identify(page, '10000001');
  await typePassword();
  await connect(page);
  await expect(page.getByText('Service indisponible')).toBeVisible();
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByLabel('Identifiant', { exact: true })).toBeVisible();
});

phoneRoad('an application that is too old lets nobody in', async ({ backEnd, look, phone: { page } }) => {
  await backEnd.turn({ config: { appVersionMin: '99.0.0' } });
  await page.goto('/');
  await expect(page.getByRole('dialog')).toContainText('Mettez l’application à jour');
  await look('obsolete', page);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeVisible();
});
