/*
 * Opens a batch for proofs, sends the files into it and keeps `uploadProgress` in the slice up to
 * date meanwhile. Each file's events pass through two taps, one for analytics and one for
 * progress, before the whole list is settled as a single success or failure. The progress is
 * cleared before either outcome is dispatched.
 */
import { type HttpErrorResponse, type HttpEvent, HttpEventType } from '@angular/common/http';
import { inject } from '@angular/core';
import { concatMap, from, type Observable, tap, toArray } from 'rxjs';
import { PublishEventTag, type TagUpload } from '../../atinternet';
import { isPhone, PLATFORM } from '../../device';
import { ErrorIndividuEnum } from '../../error-handler/error-codes';
import { on } from '../../store/late-answers';
import {
  IndividuLotUploadSuccess,
  IndividuTelechargementRequest,
  IndividuTelechargementSuccess,
  IndividuLotUploadRequest,
  ResetUploadProgress,
} from '../iban.action';
import type { IndividuContext, ProofUpload } from '../individu.model';
import { IndividuService } from '../individu.service';
import { errorOf, settle } from './outcome';
import { callStatus } from './proved-change';

/** Proofs, on their way to the back end. */
export const UPLOADS = [
  on(IndividuLotUploadRequest, lotUploadRequest),
  on(IndividuTelechargementRequest, individuTelechargementRequest),
  on(ResetUploadProgress, resetUploadProgress),
];

function lotUploadRequest(ctx: IndividuContext) {
  return settle(
    ctx,
    inject(IndividuService).getLoUpload(),
    lotUpload => [new IndividuLotUploadSuccess(lotUpload)],
    failure => [errorOf(ErrorIndividuEnum.GET_LOT_UPLOAD_ERROR, failure)],
  );
}

/** One file after the other: a telephone's line is narrow, and the first refused one ends the upload. */
function individuTelechargementRequest(
  ctx: IndividuContext,
  { payload: proofs, typeUpload }: IndividuTelechargementRequest,
) {
  // Both injections have to happen here: the callbacks below run later, when no injection context
  // is left.
  const service = inject(IndividuService);
  const hasFigures = !isPhone(inject(PLATFORM));
  const size = proofs.reduce((sum, { file }) => sum + file.size, 0);
  // Bytes of the files already sent. It grows only when a file completes, so the next one starts
  // from where the last ended.
  let before = 0;
  // `toArray` holds everything back until the last file is through, so success is dispatched once
  // and not per event. An empty list of proofs also ends in success.
  const uploads = from(proofs).pipe(
    concatMap((proof, index) => {
      // The percentage is weighted by bytes, not by number of files. With files of 300 and 100
      // bytes, half of the second gives 100 * (300 + 0.5 * 100) / 400 = 87.5, shown as 87. On a
      // phone only the file's index and the count are stored.
      const show = (share: number) =>
        ctx.patchState({
          uploadProgress: {
            currentFileIndex: index + 1,
            filesCount: proofs.length,
            ...(hasFigures && {
              progressPercentage: Math.floor((100 * (before + share * proof.file.size)) / (size || 1)),
            }),
          },
        });
      // Names the file before its first event arrives.
      show(0);
      return service
        .postTelecharger(proof)
        .pipe(
          tellAnalytics(ctx, proof, typeUpload),
          tap({ next: event => show(shareSent(event)), complete: () => (before += proof.file.size) }),
        );
    }),
    toArray(),
    tap({ next: () => resetUploadProgress(ctx), error: () => resetUploadProgress(ctx) }),
  );
  return settle(
    ctx,
    uploads,
    () => [new IndividuTelechargementSuccess()],
    failure => [errorOf(ErrorIndividuEnum.TELECHARGER_ERROR, failure)],
  );
}

function resetUploadProgress(ctx: IndividuContext): void {
  ctx.patchState({ uploadProgress: undefined });
}

/** From 0 to 1. */
function shareSent(event: HttpEvent<unknown>): number {
  // Without a known total the share stays 0 until the answer comes, since a division by `Infinity`
  // gives 0.
  if (event.type === HttpEventType.UploadProgress) return event.loaded / (event.total ?? Infinity);
  // Whatever follows the upload, such as the response, counts as fully sent.
  return event.type === HttpEventType.Sent ? 0 : 1;
}

/**
 * Gives an operator that reports one file. Its first event is tied to the subscription, which
 * `concatMap` makes only when the file's turn comes, so files behind a refused one are never
 * announced.
 */
function tellAnalytics(ctx: IndividuContext, { lotUpload, file }: ProofUpload, typeUpload: string) {
  const tell = (etape: TagUpload['etape'], statutAppel: TagUpload['statutAppel'] = '[ok]') =>
    ctx.dispatch(new PublishEventTag({ idLotUpload: lotUpload, file, typeUpload, statutAppel, etape }));
  return (upload: Observable<HttpEvent<unknown>>) =>
    upload.pipe(
      tap({
        subscribe: () => tell('[envoi]'),
        complete: () => tell('[retour_serveur]'),
        error: (failure: HttpErrorResponse) => tell('[retour_serveur]', callStatus(failure)),
      }),
    );
}
