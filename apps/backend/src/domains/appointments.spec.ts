/*
 * Checks how call-backs are moved and cancelled, and who may do so. The expected answers rest on
 * the seeded slots, which count working days from the run's today.
 */
import { expect, it } from 'vitest';
import { visit } from '../../testing/visit';

it('moves a call-back to a free slot, and says when the slot is taken', async () => {
  const { ask, get, become } = await visit();
  const move = async (date: string, numCreneau: number) =>
    (await ask('PUT', '/api/modifierRdv/RDV-1', { date, numCreneau, action: 'modifier' })).body;
  // This afternoon is the slot that starts full, 4 of 4. The one on the 17th starts at 3 of 4, so
  // the first move there fills it and the repeat succeeds because the place is already his.
  expect(await move('16/03/2026', 1)).toEqual({ success: false });
  expect(await move('18/03/2026', 1)).toEqual({ success: true });
  // The last place of that afternoon, asked for by a telephone that sends twice.
  expect([await move('17/03/2026', 1), await move('17/03/2026', 1)]).toEqual([
    { success: true },
    { success: true },
  ]);
  expect(await move('18/03/2026', 1)).toEqual({ success: true });
  expect(await get('/api/rdv?id=RDV-1')).toMatchObject([{ jourRdv: '2026-03-18', numeroCreneau: 1 }]);
  become('10000002');
  expect((await ask('DELETE', '/api/deleteRdv/RDV-1?canalAnnulation=ANNULE')).status).toBe(404);
});

it('changes nothing that the call centre has taken over, and nothing for an adviser', async () => {
  const { ask, become } = await visit('10000091');
  expect((await ask('DELETE', '/api/deleteRdv/RDV-3')).status).toBe(409);
  become('10000001', { permissions: [] });
  expect((await ask('PUT', '/api/modifierRdv/RDV-2', { date: '18/03/2026', numCreneau: 1 })).status).toBe(
    403,
  );
});
