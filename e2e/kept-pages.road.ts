import { findWholeBrowser } from '../tools/browser.mjs';
import { paying } from './paying';
import { expect, road } from './road';

// Savers' browsers keep a page that is left, and "back" shows it as it was. The other roads' browser doesn't.
road.use({
  launchOptions: {
    executablePath: findWholeBrowser(),
    ignoreDefaultArgs: ['--disable-back-forward-cache'],
  },
});

const INTO_PLAN = { goal: 'Épargner pour', euros: '200', split: 'Répartir comme mon épargne' };
const INTO_CONTRACT = {
  goal: 'réduire mon impôt',
  euros: '1000',
  split: 'Appliquer ma répartition actuelle',
};

for (const [login, edition, { goal, euros, split }] of [
  ['10000001', 'xiq', INTO_PLAN],
  ['10000045', 'jyx', INTO_CONTRACT],
] as const) {
  road(`who has paid by card isn’t asked to pay again, in "${edition}"`, async ({ page, backEnd }) => {
    const { press, asks, amount, goOn, toAmounts, toRecap, confirm, posts } = paying(page);
    const posted = posts();
    const awaited = page.getByText('Ne payez pas une seconde fois');
    /** `goBack` waits for a page that loads. */
    const backTo = (address: RegExp) =>
      Promise.all([
        page.waitForEvent('framenavigated', frame => address.test(frame.url())),
        page.evaluate(() => history.back()),
      ]);
    await page.addInitScript(() =>
      addEventListener('pageshow', ({ persisted }) => persisted && sessionStorage.setItem('wasKept', 'yes')),
    );
    await backEnd.turn({ edition, cardNotices: 'held' });
    await backEnd.signIn(login);
    await toAmounts(goal);
    await amount().fill(euros);
    await goOn('Sur quels fonds');
    await press(split);
    await goOn('Comment voulez-vous payer');
    await toRecap('Carte bancaire');
    await confirm({ isWarned: edition === 'jyx' });
    await asks(/^Paiement de/);
    await press('Payer');
    await expect(awaited).toBeVisible();

    await backTo(/paiement\/page/);
    await backTo(/recap$/);
    await expect(awaited).toBeVisible();
    expect(await page.evaluate(() => sessionStorage.getItem('wasKept'))).toBe('yes');
    await backTo(/reglement$/);
    await expect(page).toHaveURL(/synthese/);
    await expect(awaited).toBeVisible();

    await backTo(/versement-support|versement.VVDF$/);
    await backTo(/versement-dispositif$/);
    await goOn('Sur quels fonds');
    await press(split);
    await press('Continuer');
    await expect(awaited).toBeVisible();

    await page.getByRole('link', { name: 'Accueil', exact: true }).click();
    await asks('Bonjour');
    await backTo(/synthese/);
    await expect(awaited).toBeVisible();
    await backEnd.turn({ cardNotices: 'sent' });
    await asks('Votre versement est enregistré');
    expect(posted).toHaveLength(1);
  });
}
