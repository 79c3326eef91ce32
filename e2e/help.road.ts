import { expect, road } from './road';

road('a saver looks for an answer, then for an adviser', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/#/help');
  await expect(page.getByRole('heading', { name: 'Questions fréquentes' })).toBeVisible();
  await expect(page.locator('app-contact')).toHaveCount(0);

  const search = page.getByRole('searchbox');
  const results = page.locator('app-help-search');
  await search.fill('epargne');
  await search.press('Enter');
  await results.getByRole('button', { name: 'Suivant' }).click();
  await expect(results).toContainText('11-13');
  await expect(page.locator('app-contact')).toContainText('02 40 00 01 00');
  await look('help-home');
  await page.getByLabel('Filtrer').selectOption('ezq');
  await expect(results).toContainText('Comment demander ma rente');
  await search.fill('zzz');
  await search.press('Enter');
  await expect(results).toContainText('Aucun résultat');

  await page.getByRole('button', { name: 'Que fait la gestion pilotée' }).click();
  const article = page.getByRole('dialog');
  await expect(article.locator('#video6001')).toHaveAttribute('src', /clip\.webm$/);
  await expect(article).toContainText('contrats de retraite vous répond');
  await look('help-article');
  await article.getByRole('button', { name: 'Comment passer d’un fonds' }).click();
  await expect(article.getByRole('heading', { level: 1 })).toHaveText(/Comment passer d’un fonds/);
});

road('a saver goes down the topics, and back up one at a time', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/#/help');
  await page.getByRole('button', { name: 'Toutes les questions' }).click();
  await page.getByRole('button', { name: 'Voir plus de thèmes' }).click();
  await expect(page.getByRole('button', { name: 'Se connecter' })).toBeVisible();
  await look('help-topics');
  for (const name of ['Retirer', 'Les retraits anticipés', 'Mariage et Pacs']) {
    await page.getByRole('button', { name }).click();
  }
  await expect(page.getByRole('button', { name: 'pour un mariage' })).toBeVisible();
  for (const title of ['Les retraits anticipés', 'Retirer', 'Toutes les questions', 'Bonjour Camille']) {
    await page.getByRole('button', { name: 'Retour' }).click();
    await expect(page.getByRole('heading', { level: 1 })).toContainText(title);
  }

  await page.getByRole('link', { name: 'Fiches et vidéos' }).click();
  await expect(page.getByRole('link', { name: 'Fiche', exact: true }).first()).toHaveAttribute(
    'href',
    /verser\.pdf\?subject=1&locale=fr-FR&case=ZUV_PER$/,
  );
  await look('help-tutorials');
});

road(
  'while the knowledge base is closed, the contact details and alerts stay',
  async ({ page, backEnd, look }) => {
    await backEnd.signIn('10000092');
    await backEnd.turn({ failures: [{ path: '/api/kb/*', status: 503 }] });
    await page.goto('/#/help');
    await expect(page.getByText('La recherche et les questions fréquentes ne sont pas')).toBeVisible();
    await page.getByRole('button', { name: 'Joindre un conseiller' }).click();
    await expect(page.locator('app-contact')).toContainText('plateforme dédiée à votre entreprise');
    await look('help-closed');

    await page.getByRole('link', { name: 'Voir les documents' }).click();
    await page.getByRole('link', { name: 'Le calendrier de l’année' }).click();
    await expect(page.getByText('En avril')).toBeVisible();
    await page.goto('/#/documents-brenn/inconnu');
    await expect(page.getByText('Cette page est introuvable')).toBeVisible();
  },
);

road('a visitor reads the release cases and how to get in touch', async ({ page, backEnd, look }) => {
  await backEnd.turn({ failures: [{ path: '/public/external/contact', status: 503, times: 1 }] });
  await page.goto('/#/connexion');
  await page.getByRole('link', { name: 'Nous contacter' }).click();
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByRole('heading', { name: 'Par téléphone' })).toBeVisible();
  await look('contact');

  await page.goto('/#/infos/deblocages');
  const marriage = page.getByRole('cell', { name: 'Mariage ou Pacs' });
  await expect(marriage).toBeVisible();
  await page.getByText('Perco', { exact: true }).click();
  await expect(marriage).toBeHidden();

  // Signed in, the page waits for the record: this saver also has contracts.
  await backEnd.signIn();
  await page.reload();
  await page.getByRole('button', { name: 'Contrats de retraite' }).click();
  await expect(page.getByRole('cell', { name: 'PER entreprise', exact: true })).toBeVisible();
  await look('infos-deblocages');
});
