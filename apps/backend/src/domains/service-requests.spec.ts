/*
 * Follows the supporting documents of pending requests for one saver. The saver helper wraps a
 * visit with two tools: attach uploads packs into a new batch and links it to a request, and
 * stateOf reads back the request's status and its documents. Most tests attach or withdraw
 * something and then compare that state. The packs come from the legal bases, so the ids follow
 * the records.
 */
import { type DemandeService, PATHS } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { basisOf } from '../records/legal-bases';
import { requests } from '../records/requests';
import { visit } from '../../testing/visit';

/**
 * An unknown code gives an empty list, so a mistyped one would quietly test an empty batch.
 */
const packsOf = (code: string) => basisOf(code)?.listePacks.map(({ id }) => id) ?? [];

async function saver() {
  const browser = await visit('10000078');
  const { ask, get, batch } = browser;
  return {
    ...browser,
    // Every call makes a new batch and returns only the status, so a refusal can be compared
    // directly.
    attach: async (id: string, ...packs: string[]) =>
      (await ask('PUT', `/api/demande/${id}/attacherLotUpload?idLotUpload=${await batch(...packs)}`)).status,
    /** Its status, then that of each document. */
    async stateOf(id: string) {
      // The request must exist for this saver, or the test fails on the next access.
      const { statut, activites } = ((await get(PATHS.demandes)) as DemandeService[]).find(
        one => one.id === id,
      )!;
      return [
        statut,
        ...activites.flatMap(({ piecesJustif }) =>
          piecesJustif.map(piece => `${piece.code} ${piece.statut}`),
        ),
      ];
    },
  };
}

describe('the proofs of a pending request', () => {
  it('are received pack by pack, and the back office takes over with the last', async () => {
    const { attach, stateOf } = await saver();
    await attach('DS-7802', ...packsOf('MEC_GED_MAJREF_EC'));
    // One of two documents is there, so the request stays at INIT. Only the second pack moves it
    // to A_TRAITER.
    expect(await stateOf('DS-7802')).toEqual(['INIT', 'PIECE_IDENTITE Recu', 'FORMULAIRE_FISCAL Attendu']);
    await attach('DS-7802', ...packsOf('MFI-PCO-FISC-OFAC'));
    expect(await stateOf('DS-7802')).toEqual(['A_TRAITER', 'PIECE_IDENTITE Recu', 'FORMULAIRE_FISCAL Recu']);
  });

  // The first two rows name a request of this saver and fail on the batch with 422. The last uses
  // a request he does not own, which gives 404 whatever is attached.
  it.each([
    ['an empty batch', 'DS-7803', [], 422],
    ['a pack of another request', 'DS-7803', packsOf('MEC_GED_MAJREF_EC'), 422],
    ['another saver’s request', 'DS-1001', packsOf('MIV_GED_MAJREF_IBAN'), 404],
  ])('refuses %s', async (_, id, packs, status) => {
    expect(await (await saver()).attach(id, ...packs)).toBe(status);
  });

  it('keeps a validity date that comes ahead of its files, and validates nothing', async () => {
    const { ask, get } = await saver();
    // The date is sent before a document has been uploaded, with "0" where the batch id would
    // stand.
    const date = { dateValidite: '2027-01-31', idPco: 'PCO-7802', idDs: 'DS-7802', idLotUpload: '0' };
    await ask('PUT', PATHS.donneesFiscalesValidation, date);
    expect(await get(PATHS.demandes)).toContainEqual(
      expect.objectContaining({
        statut: 'INIT',
        activites: [
          expect.anything(),
          expect.objectContaining({
            fiscalIndividu: expect.objectContaining({ dateValidite: '2027-01-31' }),
          }),
        ],
      }),
    );
    // Storing the date must not count as validation, so the flag stays false until something else
    // sets it.
    expect((await get(PATHS.individu)).flagOfacValide).toBe(false);
  });

  it('tell their withdrawal the day on which the last one came', async () => {
    const { attach, get } = await saver();
    const withdrawal = () => get('/api/operation/OI-7804');
    // Checked before the upload, so that the date found afterwards can only come from the attached
    // pack.
    expect(await withdrawal()).not.toMatchObject([{ dateNumerisation: expect.any(String) }]);
    await attach('DS-7804', ...packsOf('MARIAGE_PACS'));
    expect(await withdrawal()).toMatchObject([{ dateNumerisation: '2026-03-14' }]);
  });

  it('wants the list of a withdrawal whose attestation is taken back, and the other way round', async () => {
    const { ask, run, stateOf } = await saver();
    const apolline = run.everybody().find(({ individu }) => individu.login === '10000078')!;
    // The reason is written straight into the stored request, because the documents expected below
    // depend on it.
    Object.assign(requests({ run, saver: apolline })[0]!.activites[0]!.rachat!, {
      codeSousMotif: 'TROISIEME_ENFANT',
    });
    const takeBack = (attestation: boolean) =>
      ask('DELETE', `/api/demande/OI-7804/deletePj?flagAttestationSimplifiee=${attestation}`);
    // The two calls build on each other. Taking the attestation back leaves the family record book
    // as the only document. The second call replaces that list with the civil status certificate
    // and the attestation, and does not add to it.
    await takeBack(true);
    expect(await stateOf('DS-7804')).toEqual(['ATT_PJ', 'LIVRET_FAMILLE Attendu']);
    await takeBack(false);
    expect(await stateOf('DS-7804')).toEqual([
      'ATT_PJ',
      'ACTE_ETAT_CIVIL Attendu',
      'ATTESTATION_SIMPLIFIEE Attendu',
    ]);
  });
});
