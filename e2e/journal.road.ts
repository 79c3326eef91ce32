import type { Page } from '@playwright/test';
import { expect, road } from './road';

const rowsOf = (page: Page) => page.locator('main .op');
const choose = (page: Page, name: string) => page.locator('label').getByText(name, { exact: true }).click();

/** Scrolls until the list has that many rows, and no further page. */
async function scrollToEnd(page: Page, count: number): Promise<void> {
  await expect(async () => {
    await page.evaluate(() => scrollTo(0, document.body.scrollHeight));
    await expect(rowsOf(page)).toHaveCount(count, { timeout: 500 });
    await expect(page.locator('main .end, main .wait')).toHaveCount(0, { timeout: 500 });
  }).toPass();
}

road('a saver reads her history, opens a payment and exports a period', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await backEnd.turn({ failures: [{ path: '/api/individu/evenements', status: 503, times: 1 }] });
  await page.goto('#/journal');
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await scrollToEnd(page, 35);
  await look('journal');

  await choose(page, 'Opérations');
  await page.getByLabel('Type d’opération').selectOption('Versement ou prime');
  const payment = page.getByRole('button', { name: /Versement volontaire\s+600,/ }).first();
  await payment.click();
  const dialog = page.getByRole('dialog');
  await expect(dialog.locator('.figure')).toContainText(/1\s141,\s?80/);
  await expect(dialog.locator('app-plan-share .total')).toContainText(/1\s141,80/);
  await dialog.getByText('Orvane Actions Monde').click();
  await expect(dialog.getByText('Total des parts')).toBeVisible();
  await look('operation-payment');
  await page.mouse.click(20, 300);
  await expect(payment).toBeFocused();

  await page.getByRole('button', { name: 'Exporter' }).click();
  await page.getByLabel('Du', { exact: true }).click();
  const back = (await page.getByRole('button', { name: 'Mois précédent' }).boundingBox())!;
  for (const month of ['FÉVRIER 2026', 'JANVIER 2026']) {
    // the arrow stays where it is, whatever the month's weeks
    await page.mouse.click(back.x + back.width / 2, back.y + back.height / 2);
    await expect(page.locator('mat-calendar')).toContainText(month);
  }
  await page.keyboard.press('Escape');
  for (const [field, day] of [
    ['Du', /\b2 mars 2026/],
    ['Au', /13 mars 2026/],
  ] as const) {
    await page.getByLabel(field, { exact: true }).click();
    await page.getByRole('button', { name: day }).click();
    await expect(page.locator('mat-calendar')).toHaveCount(0);
  }
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Document PDF' }).click();
  expect((await download).suggestedFilename()).toBe('ExportOperations-02-03-2026-13-03-2026.pdf');
  await expect(dialog).toHaveCount(0);
});

road('a payment that may be held gets no day', async ({ page, backEnd }) => {
  await backEnd.signIn('10000029');
  await backEnd.turn({ failures: [{ path: '/api/salaries', status: 503 }] });
  await page.goto('/#/operation-en-cours/rachat');
  await expect(page.getByRole('article')).toContainText('Retrait d’épargne disponible');
  await expect(page.getByRole('article')).not.toContainText('Paiement prévu');
});

road('a saver follows her withdrawal, and cancels it', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await backEnd.turn({ failures: [{ path: '/api/salaries', status: 503 }] });
  await page.goto('#/journal?filter=RACH');
  await expect(rowsOf(page)).toHaveCount(2);
  await look('journal-operations');
  await page.getByRole('link', { name: 'Changements en cours' }).click();
  await expect(page.getByRole('article')).toContainText('Vente des parts prévue le');
  await look('switches-in-progress');
  await page.getByRole('button', { name: 'Retour' }).click();
  await page.getByRole('link', { name: 'Retraits en cours' }).click();
  await expect(page.getByRole('article')).toContainText('Retrait d’épargne disponible');
  await look('withdrawals-in-progress');

  await page.getByRole('button', { name: 'Voir le détail' }).click();
  await expect(page.getByRole('button', { name: 'Télécharger le bordereau' })).toBeVisible();
  await look('operation-withdrawal');
  await page.getByRole('button', { name: 'Annuler la demande' }).click();
  await page
    .getByRole('dialog', { name: /vraiment annuler/ })
    .getByRole('button', { name: 'Annuler la demande' })
    .click();
  await expect(page.getByText('Aucun retrait n’est en cours')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page.getByText('Votre retrait a été annulé.')).toBeVisible();
  await expect(page.getByRole('navigation', { name: 'Opérations en cours' }).getByRole('link')).toHaveText([
    'Changements en cours',
  ]);
});

road('the migrated operations of a contract follow its own', async ({ page, backEnd, look }) => {
  await backEnd.signIn('10000028');
  await page.goto('#/journal');
  await choose(page, 'Opérations');
  await scrollToEnd(page, 12 + 13);
  await page.getByRole('button', { name: /Versement\s+750,/ }).click();
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Bordereau de versement' }).click();
  expect((await download).suggestedFilename()).toBe('Bulletin versement.pdf');
  await look('operation-migrated');
});
