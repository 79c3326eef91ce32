import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngxs/store';
import type { AttestationSimplifiee, BaseJuridique, PackPieces } from '@zuv/models';
import { defer, map, type Observable, of, switchMap } from 'rxjs';
import { ErrorIndividuEnum } from '../error-handler/error-codes';
import type { ZuvError } from '../error-handler/zuv-error';
import { IBAN_PROVIDER } from '../individu/iban-change/iban-change.provider';
import type { ProofUpload, UploadKind } from '../individu/individu.model';
import { AttestationMailRequest } from '../juridique/juridique.action';
import { JuridiqueService } from '../juridique/juridique.service';

/** The value of a file input: an empty text until something is chosen. */
export type ChosenFiles = readonly File[] | '' | null | undefined;

/** The files chosen for one pack. */
export interface PieceChoisie {
  file: ChosenFiles;
  pack: PackPieces;
}

/** A file and what it proves, before it has a batch. */
export type Proof = Omit<ProofUpload, 'lotUpload'>;

/** The error records that `Proofs.send` can raise. */
export const PROOF_ERRORS = [
  ErrorIndividuEnum.GET_LOT_UPLOAD_ERROR,
  ErrorIndividuEnum.TELECHARGER_ERROR,
] as const;

export const filesOf = (chosen: ChosenFiles): readonly File[] => chosen || [];

/** Each file goes under the first piece of the pack that it was chosen for. */
export function proofsOfPacks(basis: BaseJuridique, pieces: readonly PieceChoisie[]): Proof[] {
  return pieces.flatMap(({ file, pack }) =>
    filesOf(file).map(file => ({
      file,
      canal: 'WEBSAL',
      sousMotifId: basis.idSousMotif,
      sousMotifCode: basis.codeSousMotif,
      packId: pack.id,
      pieceId: pack.listePiecesJointes[0]!.id,
      pieceCode: pack.listePiecesJointes[0]!.code,
    })),
  );
}

/** All files go under the first pack. */
export function proofsOf(basis: BaseJuridique, file: ChosenFiles): Proof[] {
  return proofsOfPacks(basis, [{ file, pack: basis.listePacks[0]! }]);
}

/** Key, in the namespace "shared", of what to tell after a failed upload; empty for any other failure. */
export function proofFailureText(error: Pick<ZuvError, 'name' | 'status'> | undefined): string {
  if (!PROOF_ERRORS.some(name => name === error?.name)) return '';
  return error?.status === 413 || error?.status === 415
    ? 'shared#ui.shared.proofs.refused'
    : 'shared#ui.shared.proofs.failed';
}

/** Sends the proofs of any request. The files stay with the screen, so that it can send them again. */
@Injectable({ providedIn: 'root' })
export class Proofs {
  private readonly store = inject(Store);
  private readonly juridique = inject(JuridiqueService);
  private readonly uploads = inject(IBAN_PROVIDER);

  /** Undefined while nothing goes up. */
  readonly progress = toSignal(this.uploads.getUploadProgress());

  /** What has to be proved for a sub-motive. Fails when it can't be loaded, or is unknown. */
  basis(codeSousMotif: string): Observable<BaseJuridique> {
    return defer(() => this.uploads.getBaseJuridiqueDto(codeSousMotif));
  }

  /**
   * Gives the batch once every file is in it; null without any file. Each subscription is an attempt with a
   * batch of its own, unless it adds to `into`. A failure raises one of `PROOF_ERRORS` and ends without an answer.
   */
  send(
    proofs: readonly Proof[],
    { kind, into }: { kind?: UploadKind; into?: string | null } = {},
  ): Observable<string | null> {
    if (!proofs.length) return of(into ?? null);
    return defer(() => (into ? of({ payload: into }) : this.uploads.getLotUpload())).pipe(
      switchMap(({ payload: lotUpload }) =>
        this.uploads
          .postTelecharger(
            proofs.map(proof => ({ ...proof, lotUpload })),
            kind,
          )
          .pipe(map(() => lotUpload)),
      ),
    );
  }

  /** How the model of a basis's simplified attestation can be had; nothing for a basis without one. */
  attestation({ attestationSimplifiee: code }: BaseJuridique): Observable<AttestationSimplifiee | undefined> {
    return code ? this.juridique.getAttestationSimplifiee(code) : of(undefined);
  }

  /** Fails with 412 when the saver has no confirmed address. */
  mailAttestation(attestationCode: string): Observable<unknown> {
    return this.store.dispatch(new AttestationMailRequest(attestationCode));
  }
}
