/*
 * Follows savers who lost what they sign in with: identifier, password, trusted device or mobile
 * number. Forms are filled by their visible labels, first with something wrong to see the refusal,
 * then with just that field corrected, so what the form keeps or clears between tries is checked
 * as well. Links and posted codes are fetched from the back end's messages, while codes by text
 * message are fixed. The roads mostly end on the sign-in page; the last starts signed in and must
 * remain so.
 */
import type { Page } from '@playwright/test';
import { PATHS } from '@zuv/models';
import { expect, road } from './road';

/**
 * The match has to be exact: by default a label is found by any part of it, whatever the case, and
 * Nom would also find Prénom.
 */
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });
/**
 * Unlike a press that picks the last match, this one fails where two buttons bear the same name,
 * so a dialog may not repeat a name from the page while both can be reached.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/**
 * Turned on before a road's first goto, so that the application starts with it.
 */
const withCaptcha = { config: { recaptchaEnabled: true, recaptchaPublicKey: 'local' } };

/**
 * Fills the fields one after the other, since each fill moves the focus. Fields not named keep
 * what they hold, which lets a road correct a single value after a refusal.
 */
async function fill(page: Page, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) await field(page, name).fill(value);
}

road('a saver finds her identifier, at the second try', async ({ page, backEnd, look }) => {
  await backEnd.turn(withCaptcha);
  await page.goto('/#/connexion/login-recovery');
  await press(page, 'Où trouver le numéro de sécurité sociale ?');
  await expect(page.getByRole('dialog')).toContainText('carte Vitale');
  await page.keyboard.press('Escape');

  // The postcode doesn't go with this number. After the refusal it is emptied, so the next try has
  // to give it again.
  await fill(page, { 'Numéro de sécurité sociale': '1840544109001', 'Code postal': '75001' });
  await press(page, 'Retrouver mon identifiant');
  await expect(page.getByRole('dialog')).toContainText('Nous n’avons pas trouvé');
  await press(page, 'Fermer');
  await expect(field(page, 'Code postal')).toHaveValue('');
  await look('login-recovery');

  // The number comes with a space on either side, as when pasted, and must be found all the same.
  await fill(page, {
    'Numéro de sécurité sociale': ' 1840544109001 ',
    'Code postal': '44000',
    'IBAN (facultatif)': 'FR7699999000440000001000122',
  });
  await press(page, 'Retrouver mon identifiant');
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText('10000001');
  await page.keyboard.press('Escape');
  await look('login-found');
  await press(page, 'Revenir à la connexion');
  await expect(page).toHaveURL(/#\/connexion$/);

  await page.goto('/#/connexion/login-recovery');
  // Waits until the form is there. Without this, the check that no dialog is left could pass
  // before the page has drawn anything.
  await expect(field(page, 'Code postal')).toBeVisible();
  await expect(dialog).toHaveCount(0);
});

road('a saver who forgot her password chooses a new one', async ({ page, backEnd, look }) => {
  await backEnd.turn(withCaptcha);
  await page.goto('/#/connexion/password-recovery');
  // Sent empty, the form puts the focus on the first field to fill.
  await press(page, 'Continuer');
  await expect(field(page, 'Identifiant')).toBeFocused();
  await fill(page, {
    Identifiant: '10000001',
    'Adresse e-mail': 'Camille.Verrier@exemple.fr',
    'Téléphone mobile': '05 12 34 56 78',
  });
  await press(page, 'Continuer');
  await expect(page.getByText('Saisissez un numéro de mobile complet')).toBeVisible();
  await look('password-recovery');
  // Another country makes the complaint about the number go away, since it was judged by French
  // rules; the road then returns to France to go on.
  await field(page, 'Indicatif du pays').selectOption('Belgique (+32)');
  await expect(page.getByText('Saisissez un numéro de mobile complet')).toHaveCount(0);
  await field(page, 'Indicatif du pays').selectOption('France (+33)');
  // The number is now a good one and the identifier unknown, so the refusal comes from the back
  // end and no longer from the form.
  await fill(page, { Identifiant: '99999999', 'Téléphone mobile': '06 12 34 56 78' });
  await press(page, 'Continuer');
  // The spaces are gone from the field: 06 12 34 56 78 has become 0612345678.
  await expect(field(page, 'Téléphone mobile')).toHaveValue('0612345678');
  await expect(page.getByRole('alert')).toContainText('Nous n’avons pas trouvé');
  await fill(page, { Identifiant: '10000001' });
  await press(page, 'Continuer');
  // The address was typed with capitals and still fits the account. The answer shows just enough
  // of address and number to recognise them.
  await expect(page.getByRole('status').filter({ hasText: 'c•••@exemple.fr' })).toContainText('06••••••78');
  await look('password-link-sent');

  // lastLink gives the part from the # on, hence the slash in front.
  await page.goto(`/${await backEnd.lastLink()}`);
  // Typed key by key, so that the field can drop what is no digit: of 11a1 111 the letter and the
  // space go, and six digits remain.
  await field(page, 'Nouveau mot de passe').pressSequentially('11a1 111');
  await expect(field(page, 'Nouveau mot de passe')).toHaveValue('111111');
  await fill(page, { 'Confirmez le mot de passe': '222222' });
  await press(page, 'Enregistrer le mot de passe');
  await expect(page.getByText('Les deux saisies sont différentes.')).toBeVisible();
  // Both entries now agree, so the form lets them through; this time the password itself is
  // refused.
  await fill(page, { 'Confirmez le mot de passe': '111111' });
  await press(page, 'Enregistrer le mot de passe');
  await expect(page.getByRole('alert')).toContainText('n’est pas accepté');
  await look('password-reset');
  await fill(page, { 'Nouveau mot de passe': '284617', 'Confirmez le mot de passe': '284617' });
  await press(page, 'Enregistrer le mot de passe');
  // The new password signs the saver in at once, with no detour by the sign-in page.
  await expect(page.getByRole('heading', { name: 'Bonjour' })).toBeVisible();

  // The same link again, now used. It still opens the form, and is turned down only when the new
  // password is sent.
  await page.goto(`/${await backEnd.lastLink()}`);
  await fill(page, { 'Nouveau mot de passe': '284618', 'Confirmez le mot de passe': '284618' });
  await press(page, 'Enregistrer le mot de passe');
  await expect(page.getByRole('dialog')).toContainText('Ce lien n’est plus valable');
  await press(page, 'OK');
  await expect(page).toHaveURL(/#\/connexion$/);
});

road('a link that says itself that it has expired leads back', async ({ page }) => {
  // The middle part is the Base64 of a JSON text whose exp is 1, one second after the start of
  // 1970, in the shape of a JSON Web Token. The dialog comes without any password being typed.
  await page.goto(`/#/connexion/password-reset/a.${btoa('{"exp":1}')}.c`);
  await expect(page.getByRole('dialog')).toContainText('Ce lien n’est plus valable');
  // Escape must not close this dialog: the OK pressed next has to be there still.
  await page.keyboard.press('Escape');
  await press(page, 'OK');
  await expect(page).toHaveURL(/#\/connexion$/);
});

road('a password comes by post', async ({ page, backEnd, look }) => {
  await backEnd.turn(withCaptcha);
  await page.goto('/#/connexion/password-recovery');
  // The number lacks its leading zero, nine digits instead of ten, and the form accepts it: the
  // refusal that follows is about the account.
  await fill(page, {
    Identifiant: '99999999',
    'Adresse e-mail': 'ancienne@exemple.fr',
    'Téléphone mobile': '698765432',
  });
  await press(page, 'Continuer');
  await expect(page.getByRole('alert')).toContainText('Nous n’avons pas trouvé');
  await look('password-no-link');
  // The first press leads to the form for a letter, which explains that no link was sent. The
  // button of the same name there sends the search.
  await press(page, 'Recevoir un courrier');
  await expect(page.getByText('Aucun lien n’a été envoyé')).toBeVisible();
  await fill(page, { 'Code postal': '44000' });
  await press(page, 'Recevoir un courrier');
  await expect(page.getByRole('alert')).toContainText('Nous n’avons pas trouvé');
  await look('password-letter');
  await fill(page, { Identifiant: '10000001' });
  await press(page, 'Recevoir un courrier');
  await expect(page.getByText('12 rue •••, 44000 NANTES')).toBeVisible();
  await look('password-by-post');
  // Cancelling returns to the form with the identifier kept. Nothing is sent before Envoyer le
  // courrier.
  await press(page, 'Annuler');
  await expect(field(page, 'Identifiant')).toHaveValue('10000001');
  await fill(page, { 'Code postal': '44000' });
  await press(page, 'Recevoir un courrier');
  await press(page, 'Envoyer le courrier');
  // This is TODAY from road.ts, to which the browser's clock and the back end are both set, so the
  // date holds whenever the road runs.
  await expect(page.getByRole('status').filter({ hasText: '14/03/2026' })).toBeVisible();
  expect(await backEnd.lastCode()).toMatch(/^\d{6}$/);
});

/**
 * The keys are the French labels of the fields, ready for fill. A road that changes the language
 * has to fill these in beforehand.
 */
const INES = {
  Identifiant: '10000005',
  Nom: 'Kervadec',
  Prénom: 'Inès',
  Jour: '17',
  Mois: '5',
  Année: '1984',
};

road('a saver who lost her trusted device signs in without', async ({ page, look }) => {
  await page.goto('/#/connexion/multifactor-recovery');
  // The mobile number ends in 06 where the account's ends in 05; that one digit is enough for the
  // refusal below.
  await fill(page, { ...INES, 'Code postal': '44000', 'Téléphone mobile': '0612345606' });
  // A foreign country disables the postcode and drops its value. Back in France the field is
  // empty, so it must be filled again before going on.
  await field(page, 'Pays de résidence').selectOption('Belgique');
  await expect(field(page, 'Code postal')).toBeDisabled();
  await field(page, 'Pays de résidence').selectOption('France');
  await expect(field(page, 'Code postal')).toHaveValue('');
  await fill(page, { 'Code postal': '44000' });
  await press(page, 'Continuer');
  // The refusal doesn't tell which detail was wrong, and points to customer service instead.
  await expect(page.getByRole('alert')).toContainText('ne permettent pas de vous reconnaître');
  await expect(page.getByText('Le service client de Brimora peut aussi vous aider')).toBeVisible();
  await look('device-recovery');

  await fill(page, { 'Téléphone mobile': '0612345605' });
  await press(page, 'Continuer');
  await expect(field(page, 'Code reçu par SMS')).toBeFocused();
  await fill(page, { 'Code reçu par SMS': '000000' });
  await press(page, 'Confirmer');
  await expect(page.getByRole('alert')).toContainText('incorrect');
  await look('device-recovery-code');
  await fill(page, { 'Code reçu par SMS': '111111' });
  await press(page, 'Confirmer');
  await expect(page.getByRole('dialog')).toContainText('Double authentification réinitialisée');
  await press(page, 'Fermer');
  // This recovery doesn't sign the saver in: it ends on the sign-in page, to start afresh.
  await expect(page).toHaveURL(/#\/connexion\?logout=true$/);
});

road('a saver has a new mobile number', async ({ page, backEnd, look }) => {
  await backEnd.turn(withCaptcha);
  await page.goto('/#/connexion/mobile-recovery');
  // Nom stands after the spread, so the misspelt name replaces the right one; placed before it, it
  // would be overwritten.
  await fill(page, { ...INES, 'Code postal': '44000', 'Téléphone mobile': '0698765432', Nom: 'Kervadek' });
  await press(page, 'Continuer');
  await expect(page.getByRole('alert')).toContainText('ne permettent pas de vous reconnaître');
  await fill(page, { Nom: 'Kervadec' });
  // Changing the language mid-form must lose nothing: the year typed under Année is still there
  // under Year.
  await field(page, 'Langue').selectOption('English');
  await expect(field(page, 'Year')).toHaveValue('1984');
  await press(page, 'Continue');
  await expect(field(page, 'Code received by text message')).toBeFocused();
  await field(page, 'Language').selectOption('Français');
  for (let attempt = 0; attempt < 5; attempt++) {
    // The wait is set up before the press, so a quick answer isn't missed. It is needed because
    // the alert of the attempt before still reads the same, and would let the loop run on before
    // the new code was judged.
    const answer = page.waitForResponse(`**${PATHS.mobileRecoveryConfirm}`);
    await fill(page, { 'Code reçu par SMS': `00000${attempt}` });
    await press(page, 'Confirmer');
    await answer;
    await expect(page.getByRole('alert')).toContainText('incorrect');
  }
  // After five refusals, from 000000 to 000004, the road asks for another code and can still
  // finish.
  await press(page, 'Recevoir un nouveau code');
  await expect(page.getByText('Un nouveau code vient')).toBeVisible();
  await fill(page, { 'Code reçu par SMS': '111111' });
  await look('mobile-recovery-code');
  await press(page, 'Confirmer');
  await expect(page).toHaveURL(/#\/connexion\?logout=true$/);
  await expect(page.getByText('Votre nouveau numéro est enregistré')).toBeVisible();
});

road(
  'who loses his mobile on the first steps behind the sign-in stays signed in',
  async ({ page, backEnd }) => {
    await backEnd.signIn('10000011');
    await page.goto('/#/accueil/mobile-recovery');
    await fill(page, {
      Identifiant: '10000011',
      Nom: 'FONTANEL',
      Prénom: 'Clara',
      Jour: '17',
      Mois: '5',
      Année: '1984',
      'Code postal': '44000',
      'Téléphone mobile': '+44 (0)7700 900123',
    });
    // The prefix typed with the number moves to the country field. The trunk zero in brackets is
    // dropped too: +44 (0)7700 900123 is saved as +447700900123.
    await expect(field(page, 'Indicatif du pays')).toHaveValue('+44');
    await press(page, 'Continuer');
    // A code typed with a space in the middle is accepted.
    await fill(page, { 'Code reçu par SMS': '111 111' });
    await press(page, 'Confirmer');
    await expect(page).toHaveURL(/#\/accueil\/mobile$/);
    // Reads the saver through the page's own session, which shows both that the number was saved
    // and that the session outlived the change.
    const saver = await page.request.get(PATHS.individu);
    expect(await saver.json()).toMatchObject({ individuProfilDto: { telPortable: '+447700900123' } });
  },
);
