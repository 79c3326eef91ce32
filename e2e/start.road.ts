import { expect, road } from './road';

road('somebody who is signed out comes to the sign-in, whatever page he asks for', async ({ page, look }) => {
  await page.goto('/#/dashboard');
  await expect(page).toHaveURL(/#\/connexion/);
  await look('identifier');
});

road('a saver stays signed in when the page is loaded anew', async ({ page, backEnd, look }) => {
  await backEnd.signIn();
  await page.goto('/');
  await expect(page).toHaveURL(/#\/dashboard/);
  await page.reload();
  await expect(page).toHaveURL(/#\/dashboard/);
  await look('home');
});

road('without a configuration, savers read that the service is closed', async ({ page, backEnd, look }) => {
  await backEnd.turn({ failures: [{ path: '/public/config', status: 503 }] });
  await page.goto('/');
  await expect(page.getByText('Service indisponible')).toBeVisible();
  await look('closed');
});
