import type { PackPieces } from '@zuv/models';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import {
  ReferentielDeblocagesCourrierRequest,
  ReferentielDeblocagesRequest,
  ReferentielRequest,
} from './juridique.action';
import { JuridiqueState } from './juridique.state';
import {
  filterIbanNotairePack,
  filterOnlyPacksInListPj,
  filterPackWithAttestOrNot,
  filterPackWithAttestOrNotWithNotaire,
  filtrePieceRejete,
} from './juridique.utils';

describe('legal bases', () => {
  const backEnd = localBackEnd();

  it('are found by code and by identifier, those for requests online and by post apart', async () => {
    const { store, dispatch, sent } = await saverStore(backEnd);
    const byCode = () =>
      store.selectSnapshot(JuridiqueState.getReferentielByCodeSousMotif('MIV_GED_MAJREF_IBAN'));
    const online = JuridiqueState.getReferentielDeblocageByIdSSMotif('SM-201');
    const byPost = JuridiqueState.getReferentielDeblocageCourrierByIdSSMotif('SM-201');
    expect(byCode()).toBeUndefined();

    await Promise.all([dispatch(new ReferentielRequest()), dispatch(new ReferentielRequest())]);
    expect(byCode()?.listePacks).toHaveLength(1);
    await dispatch(new ReferentielDeblocagesRequest({ flagUpload: true }));
    expect(store.selectSnapshot(online)?.codeSousMotif).toBe('HA_RESIDENCE_PRINCIPALE');
    expect(store.selectSnapshot(byPost)).toBeUndefined();
    await dispatch(new ReferentielDeblocagesCourrierRequest());
    expect(store.selectSnapshot(byPost)?.codeSousMotif).toBe('HA_RESIDENCE_PRINCIPALE');
    expect(sent).toEqual([
      'GET ./api/juridique/referentiels',
      'GET ./api/juridique/deblocages?flagUpload=true',
      'GET ./api/juridique/deblocages?flagUpload=true',
    ]);
  });
});

describe('packs of proofs', () => {
  const pack = (
    id: string,
    flagAttestationSimplifiee: boolean | undefined,
    ...codes: string[]
  ): PackPieces => ({
    id,
    flagAttestationSimplifiee,
    listePiecesJointes: codes.map(code => ({ id: code, code })),
  });
  const packs = [
    pack('devis', undefined, 'DEVIS'),
    pack('notaire', false, 'RIB_NOTAIRE'),
    pack('rib', true, 'RIB_NOTAIRE'),
    pack('attestation', true, 'Attestation_Simplifiee'),
  ];
  const ids = (chosen: PackPieces[]) => chosen.map(({ id }) => id);

  it.each([
    [true, true, ['attestation', 'rib'], ['attestation']],
    [true, false, ['devis', 'notaire'], ['devis']],
    [false, true, ['devis', 'notaire'], ['devis']],
  ])('with the attestation chosen %s and on %s: %j', (choix, active, offered, withoutNotary) => {
    expect(ids(filterPackWithAttestOrNot(packs, choix, active))).toEqual(offered);
    expect(ids(filterPackWithAttestOrNotWithNotaire(packs, choix, active))).toEqual(withoutNotary);
  });

  const piece = {
    pieceId: '1',
    packId: 'devis',
    statut: 'Illisible',
    flagNoNeedWeb: false,
    commentaireRejet: null,
  };

  it('are narrowed to the notary’s bank details, and to those of given proofs', () => {
    expect(ids(filterIbanNotairePack(packs))).toEqual(['notaire']);
    expect(ids(filterOnlyPacksInListPj(packs, [piece]))).toEqual(['devis']);
  });

  it.each([
    ['Recu', false, true, false],
    ['Illisible', false, false, true],
    ['Illisible', true, true, true],
    ['Illisible', true, false, false],
  ])(
    'a proof "%s", not needed online %s, strictly %s, is refused: %s',
    (statut, flagNoNeedWeb, strict, refused) => {
      expect(filtrePieceRejete({ ...piece, statut, flagNoNeedWeb }, strict)).toBe(refused);
    },
  );
});
