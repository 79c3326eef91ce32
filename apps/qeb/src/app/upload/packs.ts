import { type ActiviteDemande, type DemandeService, type PackPieces, ProduitDemande } from '@zuv/models';
import { DemandesStatutEnum } from '../core/demandes-service/demandes-service.model';
import { type PieceChoisie, type Proof, proofsOfPacks } from '../core/documents/proofs';
import {
  attestationOf,
  filterPackWithAttestOrNot,
  filtrePieceRejete,
} from '../core/juridique/juridique.utils';
import type { ActiviteUpload } from './upload.model';

type Demande = Pick<DemandeService, 'statut' | 'codeProduit'>;

/** A request of these products also wants the documents that others needn't send online. */
export const wantsAllPieces = ({ codeProduit }: Demande) =>
  codeProduit === ProduitDemande.COURRIER || codeProduit === ProduitDemande.LCBFT;

/** An activity holds its change under the name of its kind. */
export function kindOf(activite: ActiviteDemande): string {
  const kind = Object.keys(activite).find(key => key !== 'piecesJustif' && activite[key] instanceof Object);
  return kind ?? activite.codeSousMotif ?? '';
}

/** A request that waits for documents again wants only the packs that hold a refused or missing one. */
export function transformBaseJuridique(
  ds: Demande,
  { piecesJustif }: ActiviteDemande,
  packs: PackPieces[],
): PackPieces[] {
  if (ds.statut !== DemandesStatutEnum.ATT_PJ) return packs;
  const wanted = piecesJustif.filter(piece => filtrePieceRejete(piece, wantsAllPieces(ds)));
  return packs.filter(pack => holdsOneOf(pack, wanted));
}

function holdsOneOf({ listePiecesJointes }: PackPieces, pieces: ActiviteDemande['piecesJustif']): boolean {
  return listePiecesJointes.some(({ id }) => pieces.some(({ pieceId }) => pieceId === id));
}

/** What a withdrawal's case says of the simplified attestation; no other activity has one. */
export function attestationFor({ activite, baseJuridique }: ActiviteUpload) {
  return activite.rachat && baseJuridique ? attestationOf(baseJuridique) : undefined;
}

/** The packs to fill for each activity. One that serves two activities is asked for once. */
export function packsToSend(
  ds: Demande,
  activites: readonly ActiviteUpload[],
  showListDocument: boolean,
): PackPieces[][] {
  const all = activites.map(one => {
    const isActivated = !!attestationFor(one)?.isActivationAttestation;
    const packs = filterPackWithAttestOrNot(
      one.baseJuridique?.listePacks ?? [],
      !showListDocument,
      isActivated,
    );
    // The request knows nothing of the way that the saver turns to: all of it is wanted.
    const isOtherWay = isActivated && !packs.some(pack => holdsOneOf(pack, one.activite.piecesJustif));
    return isOtherWay ? packs : transformBaseJuridique(ds, one.activite, packs);
  });
  return all.map((packs, place) => {
    const before = all.slice(0, place).flat();
    return packs.filter(({ id }) => !before.some(other => other.id === id));
  });
}

/** Each file goes under the legal basis that its pack belongs to. */
export function proofsOfActivites(
  activites: readonly ActiviteUpload[],
  pieces: readonly PieceChoisie[],
): Proof[] {
  const bases = activites.flatMap(({ baseJuridique }) => baseJuridique ?? []);
  return pieces.flatMap(piece => {
    const basis = bases.find(({ listePacks }) => listePacks.some(({ id }) => id === piece.pack.id));
    return basis ? proofsOfPacks(basis, [piece]) : [];
  });
}
