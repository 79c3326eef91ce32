/*
 * Leads one saver, whose data has gaps, through her pages, a payment and a switch. The checks are
 * mostly for what must be absent: made-up zeros, raw keys and promises about dates. An absence is
 * true of an empty page as well, so something that must be there is awaited first.
 */
import { paying } from './paying';
import { expect, road } from './road';

/** The answers to her leave out what may be absent, and have codes without a text. */
const OMBLINE = '10000017';

road('plans, history and profile tell what is known, and no more', async ({ page, backEnd, look }) => {
  await backEnd.signIn(OMBLINE);
  await page.goto('#/dashboard');
  await expect(page.getByText('Bonjour Ombline')).toBeVisible();
  await look('terse-home');

  await page.goto('#/dispositif/PEG');
  const fund = page.getByRole('row', { name: /Orvane Actions Monde/ });
  await expect(fund).toContainText(/-\s*5\s241,00\s€/);
  // One match is the heading; a second would be a gain shown without being known.
  await expect(page.getByText(/plus-value/i)).toHaveCount(1); // the column's name
  await look('terse-plan');
  await page.goto('#/dispositif/PERCOL/origine');
  await expect(page.getByText(/TERRAIN/)).toBeVisible();
  // The start or space before the zero lets amounts such as 10,00 € pass, which end in the same
  // characters.
  await expect(page.getByText(/(^|\s)0,00\s€/)).toHaveCount(0);
  await look('terse-origins');

  await page.goto('#/journal');
  await page.locator('label').getByText('Opérations', { exact: true }).click();
  // Waits for a first operation, since the count of 0 below would hold at once on a list that
  // hasn't loaded.
  await expect(page.locator('main .op').first()).toBeVisible();
  await expect(page.getByText('codeLibelleComm')).toHaveCount(0);
  await look('terse-history');
  await page
    .getByRole('button', { name: /Terminée/ })
    .first()
    .click();
  await expect(page.getByRole('dialog')).toContainText('Orvane Actions Monde');
  // `\b` does the same here: in 150,00 € no word begins at the last zero before the comma.
  await expect(page.getByRole('dialog')).not.toContainText(/\b0,00\s[€%]/);
  await look('terse-operation');
});

road('a payment and a switch promise nothing that is not known', async ({ page, backEnd, look }) => {
  const { press, amount, toAmounts, toRecap, confirm, asks, goOn } = paying(page);
  await backEnd.signIn(OMBLINE);
  await toAmounts('Épargner pour');
  await amount().fill('150');
  await goOn('Sur quels fonds');
  await page.getByLabel('Montant sur Hestrel Diversifié').fill('150');
  await goOn('Comment voulez-vous payer');
  await toRecap('Prélèvement');
  await expect(page.getByText(/blocage|10 ans/)).toHaveCount(0);
  await look('terse-payment');
  await confirm();
  await asks('Votre versement est enregistré');
  await look('terse-payment-confirmation');

  await page.goto('#/arbitrage');
  // The plan is named with its code, as there's no text for it.
  await expect(page.getByRole('radio', { name: /^Retraite collective.*TERRAIN/ })).toBeVisible();
  await page.getByRole('radio', { name: /^Épargne groupe/ }).click();
  await look('terse-switch');
  await press('Continuer');
  await page.getByRole('radio', { name: /Orvane Actions Monde/ }).click();
  await page.getByLabel('Montant à déplacer').fill('1000');
  await press('Continuer');
  await page.getByLabel('Montant sur Épargne groupe').fill('1000');
  await press('Continuer');
  await page.getByLabel('Montant sur Hestrel Diversifié').fill('1000');
  await goOn('Tout est-il exact');
  await press('Continuer');
  await press('Confirmer');
  await confirm();
  await asks('Votre changement est enregistré');
  // Read after the confirmation is there; no comparison with an earlier number may appear.
  await expect(page.getByText(/au lieu de/)).toHaveCount(0);
  await look('terse-switch-confirmation');
});
