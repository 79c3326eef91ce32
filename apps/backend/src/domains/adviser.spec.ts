/*
 * Checks what an adviser session can and cannot do in a saver's account. Each test opens a saver's
 * session, switches it with `become` to an adviser on the same login, and often switches back to
 * compare. The first group covers the ways into the account: contacts, devices and push approval.
 * The second covers the marks that a saver leaves by reading.
 */
import { describe, expect, it } from 'vitest';
import { ADVISER_PERMISSIONS } from '../run/session';
import { type Method, visit } from '../../testing/visit';

const INES = '10000005';

async function adviser() {
  const browser = await visit(INES);
  browser.become(INES, { agentCloneur: true, permissions: ADVISER_PERMISSIONS });
  return { ...browser, phone: browser.run.saver(INES)!.devices[0]! };
}

describe('an adviser leaves himself no way into the account', () => {
  it.each([
    ['majEmail?email=a@exemple.fr', 'idPcoEmail', { mail: 'a@exemple.fr' }],
    ['majTelPortable?telPortable=0698765432', 'idPcoTelPortable', { mobile: '+33698765432' }],
  ])('%s gets a reset link only once the saver has entered it herself', async (change, pco, contact) => {
    const { ask, get, become } = await adviser();
    // Enters the contact, takes its pending identifier from the profile, validates it with the
    // code, then asks for a reset link. The 204 in the middle shows that the change itself went
    // through, so the last status depends on who entered it.
    const setAndReset = async () => {
      await ask('PUT', `/api/individu/${change}`);
      const idPco: string = (await get('/api/individu')).individuProfilDto[pco];
      expect((await ask('PUT', `/api/individu/validateOperation?idPco=${idPco}&code=111111`)).status).toBe(
        204,
      );
      return (await ask('POST', '/public/resetPassword', { login: INES, ...contact })).status;
    };
    // The same value is entered twice. An adviser's entry puts it in force but unproven, hence
    // 404; the saver's own entry lifts that mark.
    expect(await setAndReset()).toBe(404);
    become(INES);
    expect(await setAndReset()).toBe(200);
  });

  it.each<[Method, string, object?]>([
    ['DELETE', 'push/tel-0005'],
    ['DELETE', 'devices/ID'],
    ['PUT', 'devices/ID', { nomTerminal: 'Portable' }],
    ['PUT', 'devices/ID', { is2FAActive: false }],
    ['PUT', 'devices/ID', { isConfiance: false }],
    ['PUT', 'devices/ID', { fcmToken: '' }],
    ['PUT', 'devices/ID', { type2FA: 'NONE' }],
  ])('%s %s %j is not for him', async (method, path, body = undefined) => {
    // `ID` in a path stands for the saver's real telephone, so the 403 comes for a device that
    // exists.
    const { ask, phone } = await adviser();
    expect((await ask(method, `/api/individu/${path.replace('ID', phone.id)}`, body)).status).toBe(403);
  });

  it('never reads the `uuid` that skips push approval', async () => {
    const { get, phone } = await adviser();
    const seen = JSON.stringify(await get('/api/individu/devices'));
    expect(seen).toContain(phone.id);
    expect(seen).not.toContain(phone.uuid);
  });
});

describe('an adviser uses up nothing that is meant for the saver', () => {
  it.each<[string, Method, string, object, string]>([
    ['10000009', 'POST', 'alertes/acquittables', { ids: ['AQ-1'] }, 'alertes/acquittables'],
    ['10000001', 'POST', 'alertes/vues', { ids: ['AL-8'] }, 'alertes'],
    ['10000001', 'PUT', 'alertes/eteindre', {}, 'alertes'],
    ['10000001', 'PUT', 'individu/derniereActualite', { date: '2026-03-14T09:00:00+01:00' }, 'individu'],
    [
      '10000001',
      'POST',
      'individu/connexionReussie',
      { details: { Partenaire: 'ZERE' } },
      'individu/connexions',
    ],
  ])('of %s by %s %s %j', async (login, method, path, body, read) => {
    const { ask, get, become } = await visit(login);
    const report = async () => (await ask(method, `/api/${path}`, body)).status;
    const before = await get(`/api/${read}`);
    become(login, { agentCloneur: true, permissions: ADVISER_PERMISSIONS });
    expect(await report()).toBe(204);
    become(login);
    expect(await get(`/api/${read}`)).toEqual(before);
    // Sent by the saver, the same report must change the answer. Without this, a report that never
    // had an effect would pass too.
    await report();
    expect(await get(`/api/${read}`)).not.toEqual(before);
  });
});
