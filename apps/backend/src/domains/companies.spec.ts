/*
 * Checks what a saver is told about companies: which he may read, the plans on offer, the matching
 * still to be had and the organisation's parameters. Savers with different employers and holdings
 * are compared, since the same address answers differently for each.
 */
import { describe, expect, it } from 'vitest';
import { visit } from '../../testing/visit';

describe('companies', () => {
  it('answers the saver’s own companies alone', async () => {
    const { ask, become } = await visit();
    const statuses = async () =>
      Promise.all(
        ['E100', 'E200', 'E300'].map(async id => (await ask('GET', `/api/entreprise/${id}`)).status),
      );
    expect(await statuses()).toEqual([200, 200, 404]);
    become('10000015');
    expect(await statuses()).toEqual([404, 404, 200]);
    expect((await ask('GET', '/api/entreprise/E300/logo')).body).toEqual({ mimeType: '', content: '' });
  });

  it('offers every plan of the company, with what the saver holds there', async () => {
    const { get } = await visit('10000002');
    const { dispositifs } = await get('/api/entreprise/E100/dispositifs?statut=Actif&typeBO=VV');
    // Nine plans are expected whether or not he holds them; `S101` shows that an amount he holds
    // is filled in.
    expect(dispositifs).toHaveLength(9);
    expect(dispositifs.find((one: { idDispositif: string }) => one.idDispositif === 'S101').mtBrut).toBe(
      2500,
    );
    const managed = dispositifs.find((one: { idDispositif: string }) => one.idDispositif === 'S202');
    expect(managed.grillePilotageAutorisees).toHaveLength(3);
    expect(managed.fondsAutorises).toHaveLength(3);
  });

  // Each pair is a payment and its matching. The first 300 bring 300, and beyond that 100 bring
  // 68, so 400 splits into 300 and 100. Without an amount, the split uses up the remaining 640:
  // 300 + 340.
  it.each([
    [
      undefined,
      [
        [300, 300],
        [500, 340],
      ],
    ],
    [250, [[250, 250]]],
    [
      400,
      [
        [300, 300],
        [100, 68],
      ],
    ],
  ])('shares a payment of %s so that it brings the most matching', async (mtVersement, expected) => {
    const { ask, get } = await visit();
    expect(await get('/api/individu/abondement/E100')).toMatchObject({ abondementRestant: 640 });
    const { body } = await ask('POST', '/api/individu/abondement/E100/optimisation', {
      oav: 'VV',
      mtVersement,
    });
    expect(
      body.versement.map((one: { mtVersement: number; mtAbondement: number }) => [
        one.mtVersement,
        one.mtAbondement,
      ]),
    ).toEqual(expected);
  });

  it('promises no matching on a plan that the saver doesn’t have', async () => {
    const { ask, get, become } = await visit('10000044');
    const best = async () =>
      (await ask('POST', '/api/individu/abondement/E100/optimisation', { oav: 'VV' })).body;
    // The remaining matching is 1200 for this saver, and the best split finds all of it on the
    // `PEG`.
    expect(await get('/api/individu/abondement/E100')).toMatchObject({ abondementRestant: 1200 });
    expect(await best()).toMatchObject({
      versement: [{ codeDispositifMetier: 'PEG', mtAbondement: 1200 }],
    });
    become('10000030');
    expect(await best(), 'an empty list would say that all is used up').toEqual({});
  });

  it('answers parameters in the order asked, and "N" for a name that nobody knows', async () => {
    // `toString` is a name that plain objects inherit, so a careless lookup would find a function
    // there instead of answering "N".
    const url =
      '/api/organisation/0-XIQ1/parametres?nom=PRESTA_CB,toString,ACTIVATION_OFAC,ACTIVATION_PANACHAGE_VERSEMENT';
    const valuesIn = async (edition: string) =>
      (await (await visit('10000001', { edition })).get(url)).map((one: { valeur: string }) => one.valeur);
    expect(await valuesIn('xiq')).toEqual(['PAYBOX', 'N', 'Y', 'N']);
    expect(await valuesIn('jyx')).toEqual(['PAYBOX', 'N', 'Y', 'Y']);
  });
});
