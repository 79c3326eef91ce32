/*
 * Checks the alerts from the routes down to their texts. The first group asks for them as a saver
 * would: by category, after reading, after acknowledging, and with the pictures they point to. The
 * second holds the seeded alerts against the translation files and checks how values are written
 * in another language.
 */
import { readFileSync } from 'node:fs';
import type { Alerte } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { PEOPLE } from '../savers/people';
import { visit } from '../../testing/visit';

const codes = (alerts: Alerte[]) => alerts.map(({ code }) => code);

describe('alerts', () => {
  it('are chosen by category or by code', async () => {
    const { get } = await visit();
    const { alertes } = await get(
      '/api/alertes?lang=FRA&categories=ACCUEIL_PRIME,ACCUEIL_POPIN&codes=SMB_NON_LU',
    );
    expect(codes(alertes)).toEqual([
      'PRIME-A-CHOISIR',
      'PRIME-A-CHOISIR',
      'POPIN-ABONDEMENT',
      'POPIN-RELEVES',
      'SMB_NON_LU',
    ]);
    // `data` is JSON inside a string, so it is parsed first. The amount has no-break spaces, which
    // an ordinary space would not match.
    expect(JSON.parse(alertes[0].data)).toEqual({
      opeIndId: 'OI-5001',
      montant: '1\u00a0742,60\u00a0€',
      date: '2 avril',
    });
  });

  it('leave a pop-in out once it was seen', async () => {
    const { ask, get } = await visit();
    await ask('POST', '/api/alertes/vues', { ids: ['AL-8'] });
    expect(codes((await get('/api/alertes?categories=ACCUEIL_POPIN')).alertes)).toEqual(['POPIN-RELEVES']);
  });

  it('are acknowledged for good, each saver his own', async () => {
    const { ask, get, become } = await visit('10000009');
    const url = '/api/alertes/acquittables';
    expect(codes(await get(url))).toEqual(['REGLEMENT', 'REGLEMENT', 'TARIF', 'COMM-MESSAGERIE']);
    // Another saver sends `AQ-4` first. The last check shows that this took nothing from the first
    // saver's list, where `COMM-MESSAGERIE` remains.
    become('10000002');
    await ask('POST', url, { ids: ['AQ-4'] });
    become('10000009');
    await ask('POST', url, { ids: ['AQ-1', 'AQ-2', 'AQ-3'] });
    expect(codes(await get(url))).toEqual(['COMM-MESSAGERIE']);
  });

  it('point to pictures and documents that are there, but for one', async () => {
    const missing: string[] = [];
    for (const login of ['10000001', '10000009']) {
      const { ask, get } = await visit(login);
      const alerts: Alerte[] = [
        ...(await get('/api/alertes')).alertes,
        ...(await get('/api/alertes/acquittables')),
      ];
      // Takes each quoted address under `/public/` out of the alert's HTML; the skipped first
      // element is the whole match with its quotes.
      for (const [, url = ''] of alerts.flatMap(({ body }) => [...body.matchAll(/"(\/public\/[^"]+)"/g)])) {
        if ((await ask('GET', url)).status !== 200) missing.push(url);
      }
    }
    expect(missing).toEqual(['/public/resource/alertes/absente.svg']);
  });
});

describe('alerts in another language', () => {
  it.each(['fr-FR', 'en-GB'])('have a template in %s, whose places they fill', lng => {
    const file = new URL(`../../../qeb/texts/${lng}/vuxo-core/m_alertes.json`, import.meta.url);
    const templates: Record<string, string> = JSON.parse(readFileSync(file, 'utf8'));
    const all = PEOPLE.flatMap(({ alerts, notices }) =>
      [alerts, notices].flatMap(of => of?.('2026-03-14') ?? []),
    );
    // Gives one text per missing template or value, so a failure names the alert and the place.
    // `actionUrl` counts as a value because templates may use it too. Null and undefined are
    // faults, while an empty string or a zero fills its place.
    const faults = all.flatMap(({ codeMaquetteAlerte: code, data, actionUrl }) => {
      const template = templates[`alertes.${code}.content`];
      if (!template) return `${code} has no template`;
      const values = { ...JSON.parse(data ?? '{}'), actionUrl };
      const places = Array.from(template.matchAll(/\{\{(\w+)\}\}/g), ([, name]) => name!);
      return places.filter(name => values[name] == null).map(name => `${code} lacks ${name}`);
    });
    expect(faults).toEqual([]);
  });

  it('write their days and amounts in it', async () => {
    const { get } = await visit();
    const { alertes } = await get('/api/alertes?lang=en&categories=ACCUEIL_PRIME');
    expect(JSON.parse(alertes[0].data)).toEqual({
      opeIndId: 'OI-5001',
      montant: '1,742.60\u00a0€',
      date: '2 April',
    });
  });
});
