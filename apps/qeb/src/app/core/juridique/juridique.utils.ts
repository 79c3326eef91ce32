import {
  ACHAT_RESIDENCE_PRINCIPALE,
  type BaseJuridique,
  type PackPieces,
  type PieceDemande,
  PIECES_SANS_SUITE,
  RIB_NOTAIRE,
} from '@zuv/models';

/** The packs that the saver may send: those of the simplified attestation when he chose it and it is on. */
export function filterPackWithAttestOrNot(
  packs: readonly PackPieces[],
  choix: boolean,
  active: boolean,
): PackPieces[] {
  const simplified = choix && active;
  const offered = packs.filter(({ flagAttestationSimplifiee }) => !!flagAttestationSimplifiee === simplified);
  return simplified
    ? [...offered.filter(holdsAttestation), ...offered.filter(pack => !holdsAttestation(pack))]
    : offered;
}

function holdsAttestation({ listePiecesJointes }: PackPieces): boolean {
  return listePiecesJointes.some(({ code }) => code.toLowerCase().includes('simplifiee'));
}

/** The same without packs that hold nothing but the notary's bank details: those are asked for apart. */
export function filterPackWithAttestOrNotWithNotaire(
  packs: readonly PackPieces[],
  choix: boolean,
  active: boolean,
): PackPieces[] {
  return filterPackWithAttestOrNot(packs, choix, active).filter(({ listePiecesJointes }) =>
    listePiecesJointes.some(({ code }) => code !== RIB_NOTAIRE),
  );
}

/** The packs with the notary's bank details. */
export function filterIbanNotairePack(packs: readonly PackPieces[]): PackPieces[] {
  return packs.filter(
    ({ flagAttestationSimplifiee, listePiecesJointes }) =>
      !flagAttestationSimplifiee && listePiecesJointes.some(({ code }) => code === RIB_NOTAIRE),
  );
}

/** The back office refused this proof, or misses it. Unless `strict`, one that needn't come online doesn't count. */
export function filtrePieceRejete({ statut, flagNoNeedWeb }: PieceDemande, strict: boolean): boolean {
  return !PIECES_SANS_SUITE.includes(statut) && (strict || !flagNoNeedWeb);
}

/** The packs that these proofs belong to. */
export function filterOnlyPacksInListPj(
  packs: readonly PackPieces[],
  pieces: readonly PieceDemande[],
): PackPieces[] {
  return packs.filter(({ id }) => pieces.some(({ packId }) => packId === id));
}

/** A withdrawal for this reason may be paid to a notary. */
export function isEligibleNotaire(codeSousMotif: string | null | undefined): boolean {
  return codeSousMotif === ACHAT_RESIDENCE_PRINCIPALE;
}

/** What a case says of the simplified attestation. */
export function attestationOf({ attestationSimplifiee, listePacks }: BaseJuridique) {
  return {
    isAttestationSimplifiee: !!attestationSimplifiee,
    /** The attestation is sent as one of the packs, with whatever must go with it. */
    isActivationAttestation:
      !!attestationSimplifiee && listePacks.some(pack => pack.flagAttestationSimplifiee),
    /** Name of its model among the external contents. */
    attestationCode: attestationSimplifiee ? `${attestationSimplifiee.toLowerCase()}_pdf` : undefined,
  };
}
