import { expect, road } from './road';

// Hours behind France: a day read in the device's zone would be the one before.
road.use({ timezoneId: 'America/Guadeloupe' });

road('a saver books a call, loses a slot to somebody else, and cancels', async ({ page, backEnd, look }) => {
  const choose = async (name: string) => {
    await page.getByRole('radio', { name }).press('Space');
    await page.getByRole('checkbox').check();
    await page.getByRole('button', { name: 'Valider ce créneau' }).click();
  };
  await backEnd.signIn();
  await page.goto('/#/call-back/RDV-2');
  await expect(page.getByRole('radio', { name: 'vendredi 20 mars Matin' })).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Quand puis-je disposer' })).toBeVisible();
  await look('call-back');
  await choose('mercredi 18 mars Matin');
  await look('call-back-confirm');
  await page.getByRole('button', { name: 'Prendre le rendez-vous' }).click();
  await expect(page).toHaveURL(/dashboard$/);

  await page.goto('/#/call-back/RDV-2');
  await page.reload();
  await expect(page.locator('app-creneau').first()).toHaveText(/mercredi 18 mars, Matin/);
  await choose('mardi 17 mars Après-Midi');
  const lastPlace = { date: '17/03/2026', numCreneau: 1, action: 'modifier' };
  await page.request.put('/api/modifierRdv/RDV-1', { data: lastPlace });
  await page.getByRole('button', { name: 'Déplacer le rendez-vous' }).click();
  await page.getByRole('button', { name: 'Voir les créneaux libres' }).click();
  await expect(page.getByRole('radio', { name: 'mardi 17 mars Après-Midi' })).toBeDisabled();
  await look('call-back-booked');

  await page.getByRole('button', { name: 'Annuler le rendez-vous' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Annuler le rendez-vous' }).click();
  await expect(page).toHaveURL(/dashboard$/);
  await page.goto('/#/call-back/RDV-2');
  await expect(page.getByText('Ce rendez-vous est introuvable')).toBeVisible();
});
