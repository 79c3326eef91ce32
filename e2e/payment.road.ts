import { PATHS, VERSEMENT_PATHS } from '@zuv/models';
import { paying } from './paying';
import { expect, road } from './road';

const RETIREMENT = 'réduire mon impôt';
const pdf = { name: 'origine.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };

road('a saver pays what earns all her matching, once', async ({ page, backEnd, look, atRest }) => {
  const { press, asks, amount, outcome, goOn, typeCode, posts } = paying(page);
  const posted = posts();
  await backEnd.signIn();
  await page.goto('#/versement');
  await press('Profiter de l’abondement');
  await look('payment-goal');
  await backEnd.turn({ failures: [{ path: '/api/individu/abondement/*', status: 503 }] });
  await goOn('Combien voulez-vous');
  await expect(page.getByRole('button', { name: 'Réessayer' })).toBeVisible();
  await backEnd.turn({ failures: [] });
  await press('Réessayer');
  await press('Remplir ces montants');
  await expect(amount(0)).toHaveValue('300,00');
  await expect(amount(1)).toHaveValue('500,00');
  await page.getByText('Déduire', { exact: true }).click();
  await expect(outcome('Frais : 1,50 €')).toBeVisible();
  await look('payment-amounts');

  await goOn('placer vos 300,00 €');
  await press('Répartir comme mon épargne');
  await expect(page.getByRole('textbox', { name: 'Orvane Actions Monde' })).toHaveValue('122,38');
  await expect(page.getByRole('textbox', { name: 'Profil Équilibre' })).toHaveValue('91,72');
  await atRest();
  await look('payment-split');
  await goOn('placer vos 500,00 €');
  await expect(page.locator('app-match')).toContainText('640,00 €');
  await goOn('Comment voulez-vous payer');
  await press('Prélèvement');
  await look('payment-mode');

  await goOn('Tout est-il exact');
  await expect(page.locator('app-recap-plan').last()).toContainText('498,50 €');
  await expect(page.getByRole('main')).toContainText('Votre entreprise ajoute 640,00 €');
  await press('Confirmer');
  await expect(page.getByRole('checkbox')).toBeFocused();
  await look('payment-recap');
  await page.getByRole('checkbox').check();
  await press('Confirmer');
  await asks('Avant de confirmer');
  await look('payment-pact');
  await press('J’ai compris');
  await typeCode('000000');
  await expect(page.getByText('Ce code ne correspond pas')).toBeVisible();
  await look('payment-code');
  await typeCode();
  await page.keyboard.press('Enter');
  await asks('Votre versement est enregistré');
  await look('payment-done');

  await page.goBack();
  await asks('Quel est votre objectif');
  await expect(page.getByRole('button', { name: 'Épargner pour' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Profiter de l’abondement' })).toHaveCount(0);
  expect(posted).toHaveLength(2);
});

road('a payment outlives its scripts', async ({ page, backEnd }) => {
  const { asks, toMode, toRecap, confirm } = paying(page);
  const arrived: string[] = [];
  page.on('requestfinished', request => arrived.push(request.url()));
  await backEnd.signIn();
  await page.goto('#/versement');
  await asks('Quel est votre objectif');
  const late = await page.evaluate(() =>
    (globalThis as { lateFiles?: Record<string, string[]> }).lateFiles!['versement']!.map(
      file => new URL(file, document.baseURI).href,
    ),
  );
  await expect.poll(() => late.filter(file => !arrived.includes(file))).toEqual([]);
  await backEnd.turn({ failures: [{ path: '/chunk-*', status: 404 }] });
  await toMode('200');
  await toRecap('Prélèvement');
  await confirm();
  await asks('Votre versement est enregistré');
});

road('a payment needs no matching, no schedules and no contracts', async ({ page, backEnd, look }) => {
  const { press, asks, amount, goOn, toRecap, confirm } = paying(page);
  const paths = ['/api/individu/abondement/*', VERSEMENT_PATHS.programmes, PATHS.perContrats];
  await backEnd.signIn();
  await backEnd.turn({ failures: paths.map(path => ({ path, status: 503 })) });
  await page.goto('#/versement');
  await press('Épargner pour');
  await goOn('À quel rythme');
  await press('Verser régulièrement');
  await expect(page.getByText('le nouveau s’y ajoute')).toBeVisible();
  await look('payment-schedules-unknown');
  await press('Verser une fois');
  await goOn('Combien voulez-vous');
  await amount().fill('100');
  await goOn('Sur quels fonds');
  await press('Répartir comme mon épargne');
  await goOn('Comment voulez-vous payer');
  await toRecap('Chèque');
  await confirm();
  await asks('Votre versement est enregistré');
});

road('a large payment waits for its amount and its proofs', async ({ page, backEnd, look }) => {
  const { press, asks, amount, goOn, toAmounts, toRecap } = paying(page);
  await backEnd.signIn();
  await toAmounts('Épargner pour');
  for (const [typed, fault] of [
    ['10', 'Versez au moins 15,00 €'],
    ['60000', 'Versez au plus 50 000,00 €'],
  ] as const) {
    await amount().fill(typed);
    await amount().blur();
    await expect(page.getByText(fault)).toBeVisible();
  }
  await amount().fill('800');
  await amount().pressSequentially('0\n');
  await expect(page).toHaveURL(/pieces-justifs/);

  await page.locator('input[type=file]').setInputFiles(pdf);
  await backEnd.turn({ failures: [{ path: '/api/individu/telecharger/*', status: 503, times: 1 }] });
  await press('Continuer');
  await expect(page.getByText('n’ont pas pu être envoyés')).toBeVisible();
  await look('payment-proofs');
  await goOn('placer vos 8 000,00 €');
  await press('Répartir comme mon épargne');
  await goOn('Comment voulez-vous payer');
  await toRecap('Prélèvement');
  await expect(page.getByRole('checkbox')).toHaveCount(2);

  await page.goto('#/versement/versement-dispositif');
  await amount().fill('30000');
  await press('Continuer');
  await expect(page.locator('input[type=file]')).not.toHaveCount(0);

  await page.reload();
  await asks('Quel est votre objectif');
  await expect(page.getByText('Votre saisie n’a pas été conservée')).toBeVisible();
});

road('a journey that is left starts empty', async ({ page, backEnd }) => {
  const { press, asks, amount, goOn, toAmounts } = paying(page);
  await page.setViewportSize({ width: 320, height: 640 });
  await backEnd.signIn();
  await toAmounts('Épargner pour');
  await amount().pressSequentially('750\n');
  await page.getByRole('textbox', { name: 'Orvane Actions Monde' }).pressSequentially('900\n');
  await asks('Comment voulez-vous payer');
  await page.goBack();
  await expect(page.getByRole('textbox', { name: 'Orvane Actions Monde' })).toHaveValue('750,00');
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(320);

  await page.goto('#/versement/frequence-versement');
  await press('Verser une fois');
  await goOn('Combien voulez-vous');
  await expect(amount()).toHaveValue('');

  await press('Quitter');
  await press('Poursuivre ma saisie');
  await press('Quitter');
  await page.getByRole('dialog').getByRole('button', { name: 'Quitter' }).click();
  await asks('Votre abondement vous attend');
  await press('Fermer');
  await page.goto('#/versement/mode-reglement');
  await asks('Quel est votre objectif');
  await expect(page.getByText('Choisissez un objectif')).toBeVisible();
});

road('a payment goes to the employer that was chosen', async ({ page, backEnd, look }) => {
  const { press, asks, amount, goOn, toRecap } = paying(page);
  // Both employers call their plan the same.
  await page.route(`**${PATHS.dispositifs}?*`, async route => {
    const plans = await (await route.fetch()).text();
    const body = plans.replaceAll('Épargne long terme', 'Épargne groupe');
    await route.fulfill({ body, contentType: 'application/json' });
  });
  const chosen = page.getByRole('group', { name: 'Épargne groupe (Verlanne)' });
  await backEnd.signIn('10000034');
  await page.goto('#/versement');
  await press('Épargner pour');
  await goOn('À quel rythme');
  await page.getByLabel('Entreprise').selectOption('Verlanne');
  await press('Verser une fois');
  await look('payment-employer');
  await goOn('Combien voulez-vous');
  await expect(chosen).toBeVisible();

  await page.goto('#/versement/abondement/PEG');
  await page.getByLabel('Entreprise').selectOption('Verlanne');
  await page.getByRole('main').getByRole('button', { name: 'Verser' }).click();
  await asks('Combien voulez-vous');
  await page.goBack();
  await expect(page.getByLabel('Entreprise').locator(':checked')).toHaveText('Verlanne');
  await page.getByRole('main').getByRole('button', { name: 'Verser' }).click();
  await asks('Combien voulez-vous');
  await press('Étape précédente');
  await goOn('Combien voulez-vous');
  await amount().fill('300');
  await goOn('Sur quels fonds');
  await page.getByRole('textbox').first().fill('300');
  await goOn('Comment voulez-vous payer');
  await toRecap('Prélèvement');
  await expect(chosen).toBeVisible();
});

road('a card is refused, given up, and at last pays', async ({ page, backEnd, look }) => {
  const { press, asks, goOn, toMode, toRecap, confirm, posts } = paying(page);
  const posted = posts();
  await backEnd.signIn();
  await toMode('200');
  await toRecap('Carte bancaire');
  await backEnd.turn({ failures: [{ path: VERSEMENT_PATHS.prestaCb, status: 503, times: 1 }] });
  await confirm();
  await expect(page.getByText('Notre prestataire de paiement n’a pas répondu')).toBeVisible();
  await press('Payer par carte');
  await asks('Paiement de 200,00 €');
  expect(posted).toHaveLength(1);

  await press('Refuser');
  await expect(page.getByRole('main')).toContainText('Échec de votre paiement');
  await look('payment-card-refused');
  await goOn('Tout est-il exact');
  await confirm();
  await asks('Paiement de 200,00 €');
  await page.goBack();
  await expect(page.getByRole('main')).toContainText('Le paiement est annulé');

  await goOn('Tout est-il exact');
  await confirm();
  await asks('Paiement de 200,00 €');
  await press('Payer');
  await asks('Votre versement est enregistré');
  await page.reload();
  await asks('Votre versement est enregistré');
  // The recap that the browser's button leads to, behind the provider's page, must not offer to pay again.
  await page.goBack();
  await page.goBack();
  await asks('Votre versement est enregistré');
  await expect(page.getByRole('main')).toContainText(/Total\s200,\s?00/);
});

road('who turns back before the card provider’s page has paid nothing', async ({ page, backEnd }) => {
  const { press, toMode, toRecap, confirm } = paying(page);
  await backEnd.turn({ parametres: { PRESTA_CB: 'ATOS' } });
  await backEnd.signIn();
  await toMode('200');
  await toRecap('Carte bancaire');
  await confirm();
  await press('Annuler le paiement');
  await expect(page.getByRole('main')).toContainText(
    /Le paiement est annulé\s*Votre carte n’a pas été débitée/,
  );
});

road(
  'a card that has paid is never told as refused, however late its notice',
  async ({ page, backEnd, look }) => {
    const { press, asks, toMode, toRecap, confirm, posts } = paying(page);
    const posted = posts();
    await backEnd.turn({ cardNotices: 'held' });
    await backEnd.signIn();
    await toMode('200');
    await toRecap('Carte bancaire');
    await confirm();
    await asks('Paiement de 200,00 €');
    await press('Payer');
    await expect(async () => {
      await page.clock.runFor(2000);
      await expect(page.getByText('Nous n’avons pas pu vérifier votre paiement')).toBeVisible({
        timeout: 500,
      });
    }).toPass();
    await look('payment-card-unknown');

    const asked = () => page.waitForResponse(/\/paiementCb\/OI-/);
    await Promise.all([asked(), press('Réessayer')]);
    // The provider's page lies between the recap and this one.
    await page.goBack();
    await Promise.all([asked(), page.goBack()]);
    await backEnd.turn({ cardNotices: 'sent' });
    await asks('Votre versement est enregistré');
    expect(posted).toHaveLength(1);
  },
);

road('a saver pays into his contract every month', async ({ page, backEnd, look }) => {
  const { press, asks, amount, outcome, goOn, toAmounts, confirm } = paying(page);
  await backEnd.signIn('10000030');
  await toAmounts(RETIREMENT, 'Verser régulièrement');
  await amount().fill('40000');
  await expect(outcome('Ce montant ne peut pas être versé en ligne')).toBeVisible();
  await amount().fill('1000');
  await goOn('placer vos 970,00 €');
  await expect(page.getByRole('textbox').last()).toHaveValue('323,40');
  await look('payment-contract');
  await goOn('Comment voulez-vous payer');
  await press('Prélèvement');
  await page.getByLabel('Jour du prélèvement').selectOption('15');
  await look('payment-contract-mode');
  await goOn('Tout est-il exact');
  await page.goBack();
  await asks('Comment voulez-vous payer');
  await expect(page.getByText('Choisissez un moyen de paiement')).toBeVisible();
  await press('Prélèvement');
  await goOn('Tout est-il exact');
  await confirm({ isWarned: true });
  await asks('Votre versement programmé est enregistré');
  await expect(page.getByRole('main')).toContainText('15/04/2026');
});

road('a compartment is paid once, as it is invested', async ({ page, backEnd, look }) => {
  const { press, asks, goOn, toAmounts, toRecap, confirm, posts } = paying(page);
  const posted = posts();
  await backEnd.signIn('10000032');
  await toAmounts(RETIREMENT);
  const insured = page.locator('app-montant-dispositif', { hasText: 'Retraite assurée' });
  await insured.getByRole('textbox').fill('1000');
  await goOn('placer vos 980,00 €');
  await press('Appliquer ma répartition actuelle');
  await look('payment-compartment');
  await goOn('Comment voulez-vous payer');
  await toRecap('Chèque');
  await expect(page.locator('app-recap-plan')).toContainText('588,00 €');
  await confirm({ isWarned: true });
  await asks('Votre versement est enregistré');
  expect(posted).toMatchObject([{ instructions: [{ valeur: 1000 }] }]);

  const download = page.waitForEvent('download');
  await press('Télécharger le bordereau');
  expect((await download).suggestedFilename()).toMatch(/\.pdf$/);
});

road('a saver reads the matching received, and its rules', async ({ page, backEnd, look }) => {
  const { press, asks } = paying(page);
  await backEnd.signIn();
  await page.goto('#/versement/abondement/PEG');
  await expect(page.getByRole('main')).toContainText(/reçu\s1\s260,.*possible\s640,/);
  await look('matching');
  await press('Règles');
  await expect(page.getByRole('dialog')).toContainText('Votre entreprise ajoute 100 %');
  await look('matching-rules');
  await page.keyboard.press('Escape');
  await page.getByRole('main').getByRole('button', { name: 'Verser' }).click();
  await asks('Combien voulez-vous');
});

road(
  'a first bank account waits for its approval, and a cheque pays meanwhile',
  async ({ page, backEnd, look }) => {
    const { press, asks, toMode, toRecap, typeCode, confirm } = paying(page);
    await backEnd.signIn('10000025');
    await toMode('100');
    await press('Prélèvement');
    await press('Ajouter un compte');
    await page.getByLabel('IBAN').fill('FR7699999000440000060000954');
    await page.getByLabel('BIC').fill('XIQBFRPPXXX');
    const dialog = page.getByRole('dialog');
    await dialog.getByRole('button', { name: 'Continuer' }).click();
    await page.getByLabel('J’ai lu ce mandat').check();
    await press('Signer le mandat');
    await typeCode();
    await expect(page.getByText('choisissez un autre moyen de paiement')).toBeVisible();
    await expect(page.getByText('pas encore de compte')).toHaveCount(0);
    await look('payment-account-awaited');

    await toRecap('Chèque');
    await confirm();
    await asks('Votre versement est enregistré');
  },
);

road(
  'a saver is told that her matching went to another payment meanwhile',
  async ({ page, backEnd, look }) => {
    const { asks, toMode, toRecap, confirm, payElsewhere } = paying(page);
    await backEnd.signIn();
    await toMode('300');
    await toRecap('Prélèvement');
    await expect(page.getByRole('main')).toContainText('Votre entreprise ajoute 300,00 €');
    await payElsewhere({ idDispositif: 'S101', idFonds: 'F01', valeur: 300 });
    await confirm();
    await asks('Votre versement est enregistré');
    await expect(page.getByRole('main')).toContainText(
      'L’abondement brut est de 0,00 €, au lieu des 300,00 € annoncés',
    );
    await look('payment-unmatched');
  },
);

road('a fund that has closed meanwhile is named, and offered no more', async ({ page, backEnd, look }) => {
  const { asks, amount, goOn, toAmounts, toRecap, confirm } = paying(page);
  const closed = page.getByRole('textbox', { name: 'Doravie Immobilier' });
  // The plans are read before it closes.
  await page.route(
    `**${PATHS.dispositifs}?*`,
    async route => {
      const plans = await (await route.fetch()).text();
      const body = plans
        .replaceAll('"fondsVerrouille":true', '"fondsVerrouille":false')
        .replaceAll('"vvautoriseC":false', '"vvautoriseC":true');
      await route.fulfill({ body, contentType: 'application/json' });
    },
    { times: 1 },
  );
  await backEnd.signIn();
  await toAmounts(RETIREMENT);
  await amount().fill('100');
  await page.getByText('Ne pas déduire', { exact: true }).first().click();
  await goOn('placer vos 100,00 €');
  await closed.fill('100');
  await goOn('Comment voulez-vous payer');
  await toRecap('Prélèvement');
  await confirm({ isWarned: true });
  await expect(page.getByRole('dialog')).toContainText('Doravie Immobilier n’est plus proposé');
  await look('payment-closed-fund');

  await page.keyboard.press('Escape');
  await asks('Combien voulez-vous');
  await goOn('placer vos 100,00 €');
  await expect(page.getByRole('textbox', { name: 'Brisac Équilibre' })).toBeVisible();
  await expect(closed).toHaveCount(0);
});
