import type { BaseJuridique, PieceDemande } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { packsToSend, proofsOfActivites } from './packs';

/** A pack whose name ends in "*" belongs to the attestation. Its pieces are its name with "1" and "2". */
function basis(code: string, ...packs: string[]) {
  const listePacks = packs.map(id => ({
    id,
    flagAttestationSimplifiee: id.endsWith('*'),
    listePiecesJointes: [1, 2].map(place => ({ id: id + place, code: id + place })),
  }));
  return {
    idSousMotif: code,
    codeSousMotif: code,
    attestationSimplifiee: 'MODEL',
    listePacks,
  } as BaseJuridique;
}
const piece = (pieceId: string, statut: string, flagNoNeedWeb = false) =>
  ({ pieceId, statut, flagNoNeedWeb }) as PieceDemande;
const ids = (...args: Parameters<typeof packsToSend>) =>
  packsToSend(...args).map(packs => packs.map(({ id }) => id).join());

describe('the packs that a request asks for', () => {
  const piecesJustif = [piece('A1', 'Recu'), piece('B2', 'Rejete'), piece('C1', 'Rejete', true)];

  it.each([
    ['ATT_PJ', 'DSI-DEMANDE-WEB', 'B'],
    ['ATT_PJ', 'DSI-COURRIER-NORME', 'B,C'],
    ['ATT_PJ', 'DSI-ASS-LCBFT-AVEC-RIB', 'B,C'],
    ['A_TRAITER', 'DSI-DEMANDE-WEB', 'A,B,C'],
  ])('in %s, of %s: %s', (statut, codeProduit, packs) => {
    const activite = { activite: { piecesJustif }, baseJuridique: basis('X', 'A', 'B', 'C') };
    expect(ids({ statut, codeProduit }, [activite], false)).toEqual([packs]);
  });

  it('asks once for a pack that serves two activities', () => {
    const account = { activite: { piecesJustif: [] }, baseJuridique: basis('X', 'A') };
    expect(ids({ statut: 'INIT', codeProduit: '' }, [account, account], false)).toEqual(['A', '']);
  });

  it('asks for what was refused of an attestation, and for the whole list in its place', () => {
    const rachat = {
      activite: { rachat: {}, piecesJustif: [piece('B*1', 'Recu'), piece('C*1', 'Rejete')] },
      baseJuridique: basis('X', 'A', 'B*', 'C*'),
    };
    const ds = { statut: 'ATT_PJ', codeProduit: 'DSI-RACHAT' };
    expect([ids(ds, [rachat], false), ids(ds, [rachat], true)]).toEqual([['C*'], ['A']]);
  });
});

it('files each document under its own sub-motive and the first piece of its pack', () => {
  const bases = [basis('X', 'A'), basis('Y', 'B')];
  const proofs = proofsOfActivites(
    bases.map(baseJuridique => ({ activite: { piecesJustif: [] }, baseJuridique })),
    bases.map(({ listePacks }) => ({ pack: listePacks[0]!, file: [new File([], 'a.pdf')] })),
  );
  expect(proofs).toMatchObject([
    { sousMotifCode: 'X', pieceId: 'A1' },
    { sousMotifCode: 'Y', pieceId: 'B1' },
  ]);
});
