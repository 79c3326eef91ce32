import { PATHS } from '@zuv/models';
import type { Page } from '@playwright/test';
import { paying } from './paying';
import { phoneRoad as road } from './phone';
import { expect } from './road';

for (const platform of ['android', 'ios'] as const) {
  road(`${platform}: a saver sends a document`, async ({ look, phone: { page, shell, signIn } }) => {
    shell.platform = platform;
    await signIn('10000078');
    await page.goto('#/profil/coordonnees');
    await page.getByRole('link', { name: 'Envoyer mes justificatifs' }).click();
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Ajouter un fichier' }).click();
    await shell.leaveFor('02:00');
    await shell.leaveFor('02:00'); // Android's choice has no camera
    const name = 'Relevé d’avril, Kovačević.pdf';
    const file = { name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
    await (await chooser).setFiles(file);
    await page.getByRole('button', { name: 'Envoyer mes documents' }).last().click();
    await expect(page.getByRole('heading', { name: /Vos documents sont envoyés/ })).toBeVisible();
    await look(`phone-document-${platform}`, page);
    await shell.leaveFor('01:00');
    await expect(page.getByText('Votre session est terminée')).toBeVisible();
  });

  road(`${platform}: a saver rebalances her funds`, async ({ phone: { page, shell, signIn } }) => {
    shell.platform = platform;
    await signIn('10000081');
    await page.goto('#/dashboard');
    await page.getByText('Votre répartition s’est éloignée de sa cible').click();
    await page.getByRole('link', { name: 'Consulter mon projet' }).click();
    await page.getByRole('button', { name: 'Rééquilibrer mes fonds' }).click();
    await expect(page.getByText(/^Total/)).toBeVisible();
    for (const box of await page.getByRole('checkbox').all()) await box.check();
    await page.getByRole('button', { name: 'Confirmer' }).click();
    const code = page.getByRole('dialog').getByRole('textbox');
    await expect(code).toBeVisible();
    await shell.leaveFor('05:00'); // to read it in the messages
    await code.fill('111111');
    await page.keyboard.press('Enter');
    await expect(page.getByRole('heading', { name: 'Votre projet est enregistré' })).toBeVisible();
    if (platform === 'ios') return;
    await shell.pressBack(page);
    await expect(page).toHaveURL(/#\/dashboard$/);
    await shell.pressBack(page);
    await expect.poll(() => shell.isMinimized).toBe(true);
  });

  road(`${platform}: a saver pays by card`, async ({ backEnd, phone: { page, shell, signIn } }) => {
    const { asks, goOn, toMode, toRecap, confirm } = paying(page);
    shell.platform = platform;
    await backEnd.turn({
      parametres: { PRESTA_CB: 'ATOS', VV_CB_WUZ_VANTREL_V_3_0: 'Y' },
      config: { vantrelUrl: `${shell.backEnd}/public/paiement` },
    });
    await signIn('10000001');
    shell.launchUrl = 'xiq://#/versement';
    await page.goto('');
    await asks('Quel est votre objectif');
    await toMode('200');
    await toRecap('Carte bancaire');
    await confirm();
    // the recap's "Payer par carte" shows until the form comes
    const pay = page.getByRole('button', { name: 'Payer', exact: true });
    await expect(pay).toBeVisible();
    if (platform === 'android') {
      await shell.pressBack(page);
      await goOn('Tout est-il exact');
      await confirm();
      await expect(pay).toBeVisible();
    }
    await shell.leaveFor('05:00'); // to approve it in her bank's application
    await pay.click();
    await asks('Votre versement est enregistré');
  });
}

road(
  'a saver keeps her documents on her phone, and calls the helpline',
  async ({ phone: { page, shell, signIn } }) => {
    await signIn('10000066');
    await page.goto('#/profil/documents-per');
    const notices = page.getByRole('button', { name: /Notice/ });
    await expect(notices).toHaveCount(2);
    const notice = notices.last();
    await notice.click();
    await expect(page.getByText('« Notice 48213166.pdf » est enregistré dans le dossier')).toBeVisible();
    await notice.click();
    await expect(page.getByText('« Notice 48213166 (2).pdf » est enregistré')).toBeVisible();
    shell.documents = undefined;
    await notice.click();
    await expect.poll(() => shell.shared).toBe('Notice 48213166.pdf');

    await page.goto('#/help');
    await page.getByRole('button', { name: 'Nous contacter' }).click();
    const call = page.getByRole('link', { name: 'Appeler' });
    await call.click();
    await shell.leaveFor('05:00');
    await expect(call).toBeVisible();
  },
);

/** What a finger should reach, and finds under the clock of a phone whose notch is that high. */
const underClock = (page: Page, height: number) =>
  page.evaluate(height => {
    const isReached = (element: Element) => {
      const { left, top, width, bottom } = element.getBoundingClientRect();
      const found = document.elementFromPoint(left + width / 2, Math.max(0, (top + bottom) / 2));
      return top < height && element.contains(found);
    };
    return Array.from(document.querySelectorAll('a, button, input'))
      .filter(isReached)
      .map(({ outerHTML }) => outerHTML);
  }, height);

road(
  'a phone with a notch: all can be pressed, and the back button closes a dialog alone',
  async ({ phone }) => {
    const { page, shell, signIn } = phone;
    const notch = 59;
    const window = await page.context().newCDPSession(page);
    await window.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: notch, topMax: notch } });
    await page.goto('/');
    await expect(page.getByLabel('Identifiant', { exact: true })).toBeVisible();
    expect(await underClock(page, notch), 'sign-in').toEqual([]);
    await page.goto('#/infos/deblocages');
    const scrollToTop = (button: Element) => {
      scrollBy(0, button.getBoundingClientRect().top);
      return button.getBoundingClientRect().top;
    };
    const back = page.getByRole('button', { name: 'Retour' });
    await expect.poll(() => back.evaluate(scrollToTop), 'the text is there').toBeLessThan(10);
    expect(await underClock(page, notch), 'information').toEqual([]);

    await signIn('10000025', 'new');
    await page.goto('#/dashboard');
    await page.reload();
    const later = page.getByRole('button', { name: 'Plus tard' });
    await expect(later).toBeVisible();
    expect(await underClock(page, notch), 'first sign-in').toEqual([]);
    await later.click();
    await page.getByRole('link', { name: 'Historique' }).click();
    await page.locator('main .op').first().click();
    const dialog = page.getByRole('dialog');
    await expect(dialog.getByRole('heading', { level: 1 })).toBeVisible();
    expect(await underClock(page, notch), 'operation').toEqual([]);
    await shell.pressBack(page);
    await expect(dialog).toHaveCount(0);
    await expect(page).toHaveURL(/#\/journal/);
    expect(await underClock(page, notch), 'history').toEqual([]);
    await shell.pressBack(page);
    await expect(page).toHaveURL(/#\/dashboard/);

    const menu = page.getByRole('navigation', { name: 'Menu' });
    await shell.tell('Keyboard', 'keyboardWillShow', { keyboardHeight: 300 });
    await expect(menu).toBeHidden();
    await shell.tell('Keyboard', 'keyboardDidHide', {});
    await expect(menu).toBeVisible();
  },
);

road(
  'the expert’s check is paid on the provider’s page where the telephone may open it',
  async ({ phone: { page, shell, signIn } }) => {
    await signIn('10000086');
    await page.goto('#/simuler-retraite/optimisation-er');
    await expect(page.getByText('se paie sur notre site')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Payer par carte' })).toHaveCount(0);

    shell.allowNavigation = [new URL(shell.backEnd).hostname];
    await page.reload();
    await page.getByRole('checkbox').check();
    await page.getByRole('button', { name: 'Payer par carte' }).click();
    await page.getByRole('button', { name: 'Payer', exact: true }).click();
    await expect(page.getByRole('button', { name: 'Ouvrir mon bilan' })).toBeVisible();
    expect(shell.overlay).toContain('/public/sapiendo');
  },
);

road('a saver is warned before she pays in or asks for advice', async ({ backEnd, phone }) => {
  const { page, signIn } = phone;
  const danger = (categorie: string) => ({
    id: categorie,
    code: 'DELAIS',
    codeMaquetteAlerte: 'none',
    categorie,
    type: 'DANGER',
    title: 'Versements suspendus ce soir',
    body: '<div>Ils reprendront demain.</div>',
  });
  const alertes = ['VERSEMENT_ACCUEIL_ALERTE', 'ROBOT_ACCUEIL_ALERTE'].map(danger);
  await backEnd.turn({
    failures: [{ method: 'GET', path: PATHS.alertes, status: 200, body: { alertes } }],
  });
  await signIn('10000080');
  for (const area of ['versement', 'wexil']) {
    await page.goto(`#/${area}`);
    await expect(page.getByText('Versements suspendus ce soir')).toBeVisible();
  }
});
