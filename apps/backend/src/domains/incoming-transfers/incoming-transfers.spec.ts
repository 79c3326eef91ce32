/*
 * Drives the incoming transfer routes over HTTP as one saver who already has two transfers. It
 * covers the order and status of new requests, the refusals and their codes, and the right that a
 * request needs.
 */
import { PATHS, TRANSFERT_ENTRANT_PATHS } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { basisOf } from '../../records/legal-bases';
import { visit } from '../../../testing/visit';

const SAVINGS = TRANSFERT_ENTRANT_PATHS.demandes;
/**
 * One number fills both the contract and the member part of the address: '3791' gives C-3791 and
 * A-3791, under this saver's own id.
 */
const contract = (number: string) => `${SAVINGS}/I-0079/contrats/C-${number}/A-${number}`;
const [PEE, ART83] = [basisOf('GED_TRSF_ZUV_ES')!, basisOf('GED_TRANSFERT_ART83')!];

describe('an incoming transfer', () => {
  it('joins the earlier ones, in the history too; a contract needs no document', async () => {
    const { ask, get, batch } = await visit('10000079');
    const idLotUpload = await batch(PEE.listePacks[0]!.id);
    const { body } = await ask('POST', SAVINGS, { idCasDeblocage: PEE.idSousMotif, idLotUpload });
    await ask('POST', contract('3791'), { idCasDeblocage: ART83.idSousMotif });
    // New transfers are put in front, so the contract, asked last, comes first. It has no batch
    // and stays at INIT, while the savings request with its document is A_TRAITER and keeps the
    // reference given in the answer.
    expect(await get(SAVINGS)).toMatchObject([
      { type: 'GED_TRANSFERT_ART83', statut: 'INIT' },
      { type: 'GED_TRSF_ZUV_ES', statut: 'A_TRAITER', referenceDS: body.referenceDS },
      { referenceDS: 'DS-7902' },
      { referenceDS: 'DS-7901' },
    ]);
    expect((await get(PATHS.evenements)).evenementsDto).toHaveLength(4);
  });

  // Each row breaks one rule. An article 83 sub-motive sent to the savings address is refused
  // because its code lacks the prefix expected there, although the same sub-motive is accepted on
  // a contract.
  it.each([
    ['savings without their document', SAVINGS, { idCasDeblocage: PEE.idSousMotif }, 422],
    ['a batch that is not his', SAVINGS, { idCasDeblocage: PEE.idSousMotif, idLotUpload: 'LOT-1' }, 404],
    ['an unknown sub-motive', SAVINGS, { idCasDeblocage: null }, 422],
    ['an older contract without its target', SAVINGS, { idCasDeblocage: ART83.idSousMotif }, 422],
    ['a contract of article 82', contract('3792'), { idCasDeblocage: ART83.idSousMotif }, 422],
    ['another saver’s contract', contract('3001'), { idCasDeblocage: ART83.idSousMotif }, 404],
  ])('is refused for %s', async (_, url, body, status) => {
    const { ask, get } = await visit('10000079');
    expect((await ask('POST', url, body)).status).toBe(status);
    // The two earlier transfers are still alone, so a refusal leaves no request behind.
    expect(await get(SAVINGS)).toHaveLength(2);
  });

  it('needs the right to validate', async () => {
    const { ask, become } = await visit('10000079');
    // The saver stays the same and loses only his permissions, so the 403 can't come from the
    // contract belonging to someone else.
    become('10000079', { permissions: [] });
    expect((await ask('POST', contract('3791'), { idCasDeblocage: ART83.idSousMotif })).status).toBe(403);
  });
});
