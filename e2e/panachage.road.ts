import type { Page } from '@playwright/test';
import { paying } from './paying';
import { expect, road } from './road';

const RETIREMENT = 'réduire mon impôt';
const share = (page: Page, name: string) => page.getByRole('textbox', { name });
const rows = (page: Page) => page.locator('app-repartition-table tbody tr');

road.beforeEach(({ backEnd }) => backEnd.turn({ edition: 'jyx' }));

road('a saver looks into her contract and changes its profile', async ({ page, backEnd, look }) => {
  const { press, asks, typeCode } = paying(page);
  await backEnd.signIn('10000045');
  await page.goto('#/dashboard');
  await page.getByRole('link', { name: /Contrat de retraite/ }).click();
  await expect(page).toHaveURL(/#\/panachage\/48213045$/);
  await expect(page.locator('.amt-xl')).toHaveText(/12\s000,\s?00/);
  await expect(page.locator('app-plan-history app-chart')).toBeVisible();
  await expect(page.locator('.gain')).toHaveCount(0);

  await page.getByRole('link', { name: 'D’où vient cet argent' }).click();
  const detail = page.getByRole('link', { name: 'Voir le détail' });
  await expect(detail.first()).toBeVisible();
  await look('contract-origins');
  await detail.nth(1).click();
  await asks('Gestion libre de votre ART 83');
  await expect(page.locator('app-support-shares')).toContainText(/75\s%.*25\s%/);
  await page.goBack();
  await detail.first().click();
  await asks('Équilibre');

  await press('Modifier');
  const dialog = page.getByRole('dialog');
  const save = dialog.getByRole('button', { name: 'Enregistrer ce profil' });
  await expect(save).toBeDisabled();
  await dialog.getByLabel('Profil de risque').selectOption('Prudent');
  await expect(dialog.getByRole('slider', { name: /Actions 50/ })).toBeVisible();
  await expect(page.locator('.path h2')).toHaveText('Équilibre');
  await look('contract-profile');
  await save.click();
  await typeCode('000000');
  await expect(page.getByText('Ce code ne correspond pas')).toBeVisible();
  await typeCode();
  await expect(dialog).toHaveCount(0);
  await asks('Prudent');
  await page.goBack();
  await detail.first().click();
  await asks('Prudent');
});

road('a saver spreads a compartment anew, once', async ({ page, backEnd, look }) => {
  const { press, asks, goOn, confirm } = paying(page);
  await backEnd.signIn('10000045');
  await page.goto('#/arbitrage');
  await page.getByRole('radio', { name: /Contrat de retraite/ }).click();
  await goOn('Que voulez-vous répartir');
  await press('Mon épargne actuelle');
  await look('contract-scope');
  await goOn('Comment répartir votre épargne');

  await share(page, 'Gestion pilotée').fill('20');
  await share(page, 'Brisac').fill('10');
  await expect(page.locator('app-complement')).toContainText(/60\s%.*Brisac/);
  await look('contract-split');
  await press('Euros');
  await share(page, 'Gestion pilotée').fill('5000');
  await share(page, 'Brisac').fill('2500');
  // Enter comes before the field shows its cap.
  await share(page, 'Hestrel').fill('9000');
  await page.keyboard.press('Enter');
  await expect(rows(page)).toHaveText([/Équilibre.*50,00.*5\s000/, /25,00/, /25,00.*2\s500/, /100,00/]);
  await look('contract-switch-recap');
  const refusal = { code: 422, message: 'Hestrel Diversifié n’est plus proposé.' };
  const path = '/api/individu/affiliations/*';
  await backEnd.turn({ failures: [{ method: 'POST', path, status: 422, body: refusal, times: 1 }] });
  await confirm();
  await expect(page.getByRole('dialog')).toContainText(refusal.message);
  await page.keyboard.press('Escape');
  await asks('Que voulez-vous répartir');
  await goOn('Comment répartir votre épargne');
  await goOn('Tout est-il exact');
  await confirm();
  await asks('Votre changement est enregistré');
  await look('contract-switch-done');

  await page.goBack();
  await expect(page.getByText('Une opération est en cours sur ce compartiment')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Continuer' })).toHaveCount(0);
});

road('a saver signs a mandate and pays a large amount by direct debit', async ({ page, backEnd, look }) => {
  const { press, asks, amount, goOn, toAmounts, typeCode, confirm, posts } = paying(page);
  const posted = posts();
  await backEnd.signIn('10000046');
  await toAmounts(RETIREMENT);
  await amount().fill('6000');
  await page.getByText('Déduire', { exact: true }).click();
  await goOn('placer vos 5 880,00 €');
  await share(page, 'Gestion pilotée').fill('50');
  await look('contract-payment-split');
  await goOn('Comment voulez-vous payer');
  await press('Prélèvement');
  await expect(page.getByRole('button', { name: 'Continuer' })).toHaveAttribute('aria-disabled', 'true');

  const dialog = page.getByRole('dialog');
  await press('Ajouter');
  await dialog.getByLabel('IBAN').fill('FR7699999000440000060000954');
  await dialog.getByLabel('BIC').fill('XIQBFRPPXXX');
  await dialog
    .locator('input[type=file]')
    .setInputFiles({ name: 'rib.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await dialog.getByRole('button', { name: 'Continuer' }).click();
  await dialog.getByRole('checkbox').check();
  await dialog.getByRole('button', { name: 'Signer' }).click();
  await expect(dialog.getByLabel(/code/i).first()).toBeVisible();
  await typeCode();
  await expect(page.getByText('Le mandat de prélèvement de ce contrat est actif')).toBeVisible();
  await look('contract-payment-mode');

  await goOn('Tout est-il exact');
  await expect(page.getByRole('main')).toContainText('FR76 9999 9000 4400 0006 0000 954');
  await press('Confirmer');
  await expect(page.getByRole('checkbox')).toBeFocused();
  await look('contract-payment-recap');
  await confirm({ isWarned: true });
  await asks('Votre versement est enregistré');
  expect(posted).toMatchObject([
    {
      montantVersement: 6000,
      isVersementUnique: true,
      perimetre: 'FLUX',
      investissementAHorizon: { pourcentage: 50 },
      investissementsLibres: [{ pourcentage: 30 }, { pourcentage: 20 }],
    },
  ]);
});

road('the allocation in force outlives a refused card', async ({ page, backEnd }) => {
  const { press, asks, amount, goOn, toAmounts, toRecap, confirm, posts } = paying(page);
  const posted = posts();
  await backEnd.signIn('10000045');
  await toAmounts(RETIREMENT);
  await amount().fill('1000');
  await goOn('placer vos 980,00 €');
  await press('Appliquer ma répartition actuelle');
  await goOn('Comment voulez-vous payer');
  await toRecap('Carte bancaire');
  await confirm({ isWarned: true });
  await asks('Paiement de 1 000,00 €');
  await press('Refuser');
  await expect(page.getByRole('main')).toContainText('Échec de votre paiement');

  await toRecap('Chèque');
  await expect(rows(page)).toHaveText([/60,00.*588,00/, /30,00/, /10,00/, /980,00/]);
  await confirm({ isWarned: true });
  await asks('Votre versement est enregistré');
  const download = page.waitForEvent('download');
  await press('Télécharger le bordereau');
  expect((await download).suggestedFilename()).toMatch(/\.pdf$/);
  const inForce = { investissementAHorizon: { pourcentage: 60 }, investissementsLibres: [{}, {}] };
  expect(posted).toMatchObject([inForce, inForce]);
  expect(posted.some(({ perimetre }) => perimetre)).toBe(false);

  // The payment is recorded: the browser's button finds nothing that was lost.
  await page.getByRole('link', { name: 'Accueil', exact: true }).click();
  await expect(page).toHaveURL(/dashboard$/);
  await page.goBack();
  await expect(page).toHaveURL(/dashboard$/);
  await page.goBack();
  await asks('Quel est votre objectif');
  await expect(page.getByRole('main')).not.toContainText('n’a pas été conservée');
});

road(
  'a fund opened by its address shows gains only where its plan does',
  async ({ page, backEnd, atRest }) => {
    const gains = page.locator('app-fiche-fond dt', { hasText: /value/i });
    await backEnd.signIn('10000048');
    await page.goto('#/dispositif/48213048/F09');
    await expect(page.locator('app-fiche-fond')).toContainText('Nombre de parts');
    await atRest();
    await expect(gains).toHaveCount(0);

    // This edition shows the contract as any other plan.
    await backEnd.turn({ edition: 'xiq' });
    await page.reload();
    await expect(gains).toHaveCount(1);
  },
);
