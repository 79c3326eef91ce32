import { expect, road } from './road';

const LEA = '10000009';

road('nobody passes by what he has to acknowledge', async ({ page, backEnd, look }) => {
  const next = page.getByRole('button', { name: /Continuer|Accéder à mon épargne/ });
  const tickAll = async () => {
    for (const box of await page.getByRole('checkbox').all()) {
      await expect(next).toBeDisabled();
      await box.check();
    }
  };

  await backEnd.signIn(LEA);
  await page.goto('/#/dashboard');
  await expect(page).toHaveURL(/#\/alertes\?etape=0$/);
  // Its picture is missing, it is there all the same.
  await expect(page.getByText('Le déblocage pour rénovation énergétique')).toBeVisible();
  await expect(page.getByRole('checkbox')).toHaveCount(3);
  await look('notices');

  await tickAll();
  await backEnd.turn({
    failures: [{ method: 'POST', path: '/api/alertes/acquittables', status: 503, times: 1 }],
  });
  await next.click();
  await expect(page.getByRole('alert')).toContainText('Réessayez');
  await look('notices-failed');
  await next.click();
  await expect(page.getByRole('heading', { name: 'Une question' })).toBeVisible();
  await look('notices-communication');

  // Half-way: the back end knows what is left, the address doesn't.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Une question' })).toBeVisible();
  await page.goto('/#/dashboard');
  await expect(page).toHaveURL(/#\/alertes/);

  await tickAll();
  await next.click();
  await expect(page).toHaveURL(/#\/dashboard$/);
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Bonjour Léa' })).toBeVisible();
  await page.goto('/#/alertes');
  await expect(page).toHaveURL(/#\/dashboard$/);
});

road(
  'notices that can not be loaded hold nobody back, and are asked for again',
  async ({ page, backEnd }) => {
    await backEnd.turn({ failures: [{ path: '/api/alertes/acquittables', status: 503, times: 1 }] });
    await backEnd.signIn(LEA);
    await page.goto('/#/dashboard');
    await expect(page.getByRole('heading', { name: 'Bonjour Léa' })).toBeVisible();
    await page.evaluate(() => (location.hash = '#/alertes'));
    await expect(page.getByRole('checkbox')).toHaveCount(3);
  },
);

road('a hostile notice covers nothing and asks for nothing', async ({ page, backEnd }) => {
  const body =
    '<div style="position: fixed; inset: 0; z-index: 9999; background: white">Votre session a expiré' +
    '<form action="https://thief.example"><input type="password"></form><svg><a href="/"></a><iframe></svg>' +
    '<img alt="" src="/public/sso/sso-10000001"></div>';
  await backEnd.turn({
    failures: [
      {
        method: 'GET',
        path: '/api/alertes/acquittables',
        status: 200,
        body: [{ id: 'AQ-9', code: 'X', title: 'Avis', body }],
      },
    ],
  });
  await backEnd.signIn(LEA);
  await page.goto('/#/dashboard');
  await page.getByRole('checkbox').check();
  await expect(page.getByText('Votre session a expiré')).toBeAttached();
  await expect(page.locator('input[type=password]')).toHaveCount(0);
  expect(await (await page.request.get('/api/session')).json()).toMatchObject({ login: LEA });
});
