/*
 * Takes a profile change that needs supporting files from its form to the request that records it.
 * What the form submits goes to a second-factor dialog, together with callbacks that send the
 * files and then make the request with the batch and the credential. The draft signal is shared by
 * the form and the way back, and the analytics tags follow the same path.
 */
import { inject, signal, type WritableSignal } from '@angular/core';
import type { ConfirmOperationEnum } from '@zuv/models';
import { catchError, map, merge, type Observable, of, switchMap, take, throwError } from 'rxjs';
import { PROOF_ERRORS, proofFailureText, Proofs, proofsOf } from '../../core/documents/proofs';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import type { ZuvError } from '../../core/error-handler/zuv-error';
import type { ProvedChange } from '../../core/individu/individu.model';
import type { Draft } from '../../shared/forms/draft';
import type { ProfileDialog } from '../../shared/individu/profile-update-dialog/profile-dialog.model';
import { profileDialogs } from '../../shared/individu/profile-update-dialog/profile-dialogs';
import type { ChangeSummary } from '../../shared/securisation/securisation-dialog.model';
import { profilTags } from './profil-tags';

/** What a form has given. */
interface Entered {
  /**
   * May be empty: the request then goes out with a null batch.
   */
  file: readonly File[];
  params: object;
  summary: ChangeSummary;
}

interface SecuredChange {
  kind: ConfirmOperationEnum;
  /** Its name for analytics. */
  tag: string;
  /**
   * Goes to the form and also picks the basis of the proofs, so both deal with the same case.
   */
  sousMotif: string;
  form: (
    shared: { sousMotif: string; draft: WritableSignal<Draft> },
    submit: (entered: Entered) => void,
  ) => ProfileDialog;
  request: (change: ProvedChange) => Observable<unknown>;
}

/** The dialogs of a page whose changes go to the back office with their proofs. Call it in a field. */
export function provedChanges(...errorNames: string[]) {
  const dialogs = profileDialogs(...errorNames);
  const proofs = inject(Proofs);
  const errors = inject(ERROR_PROVIDER);
  const tags = profilTags();

  /** Gives the batch, null without a file. */
  const upload = (sousMotif: string, file: readonly File[]): Observable<string | null> =>
    file.length
      ? proofs.basis(sousMotif).pipe(switchMap(basis => proofs.send(proofsOf(basis, file))))
      : of(null);

  // Errors are subscribed to before the upload starts, so one reported while the files are going
  // out ends the wait. take(1) then drops whichever stream is left. A failure comes out as a text
  // key, not as the error itself.
  const uploadOrTell = (sousMotif: string, file: readonly File[]) =>
    merge(
      errors.getErrors(PROOF_ERRORS.map(name => ({ name }))).pipe(
        map(error => {
          throw error;
        }),
      ),
      upload(sousMotif, file),
    ).pipe(
      take(1),
      catchError((error: ZuvError) =>
        throwError(() => proofFailureText(error) || 'shared#ui.shared.proofs.failed'),
      ),
    );

  /** Form, second factor, proofs, request. Back from the code is the form as it was filled. */
  function enter(change: SecuredChange, draft = signal<Draft>(undefined)): void {
    const { kind, tag, sousMotif, form, request } = change;
    const submit = ({ file, params, summary }: Entered) =>
      dialogs.secure({
        kind,
        summary,
        opened: () => tags.confirmation(tag),
        // Hands on the same signal; without it, enter would start from a new, empty draft.
        back: () => enter(change, draft),
        proofs: () => uploadOrTell(sousMotif, file),
        // The credential is spread last, so it wins over a form parameter of the same name.
        request: (credential, idLotUpload) => request({ idLotUpload, ...params, ...credential }),
        done: () => tags.accepted(tag),
      });
    dialogs.open(form({ sousMotif, draft }, submit));
  }

  return { ...dialogs, upload, enter };
}
