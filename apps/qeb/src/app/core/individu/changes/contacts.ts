/*
 * Carries a saver's changes of e-mail, mobile, telephone and contact preference to the back end
 * and brings the stored record in line. Handlers are bound to their actions in one list; those
 * that call a service then dispatch a success action and, where the profile may have changed, a
 * reload. What differs is the order: adding an address or a number rereads the profile before
 * announcing success, confirming one announces success first. The handlers share `mailConfirmed`,
 * `telPortableConfirmed` and `pending` in the state, besides the profile itself, which is also
 * reread to find out whether a change went through.
 */
import { inject } from '@angular/core';
import { type IndividuProfil, StatutCoord } from '@zuv/models';
import { IndividuMobileService, whenLost } from '@zuv/services';
import { filter, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { ErrorIndividuEnum, ErrorSecurityEnum } from '../../error-handler/error-codes';
import { CancelOperationSuccess } from '../../operation/journal/journal.action';
import { on } from '../../store/late-answers';
import { PcoService } from '../pco/pco.service';
import {
  IndividuMobileRecoveryConfirmationRequest,
  IndividuMobileRecoveryConfirmationSuccess,
  IndividuMobileRecoveryValidationRequest,
  IndividuMobileRecoveryValidationSuccess,
} from '../individu-mobile.action';
import {
  IndividuAddEmail,
  IndividuAddEmailSuccess,
  IndividuCancelOperationRequest,
  IndividuCancelOperationSuccess,
  IndividuConfirmEmailSuccess,
  IndividuConfirmMobile,
  IndividuConfirmTelPortableSuccess,
  IndividuMajTelPortableRequest,
  IndividuMajTelPortableSucess,
  IndividuMajTelRequest,
  IndividuMajTelSuccess,
  IndividuPrefRequest,
  IndividuValidateEmailConfirmationSuccess,
  IndividuValidateOperationSuccess,
  IndividuValidateTelPortableConfirmationSuccess,
  ResetPhoneLocally,
} from '../individu.action';
import type { IndividuContext } from '../individu.model';
import { IndividuService } from '../individu.service';
import { errorOf, recover, reload, reread, settle, warning } from './outcome';

/** How the saver is reached. */
export const CONTACTS = [
  on(IndividuPrefRequest, individuPrefRequest),
  on(IndividuAddEmail, individuAddEmail),
  on(IndividuMajTelPortableRequest, individuAddMobile),
  on(IndividuConfirmMobile, individuConfirmMobile),
  on(IndividuCancelOperationRequest, individuCancelOpRequest),
  on(ResetPhoneLocally, resetPhoneLocally),
  on(IndividuMajTelRequest, individuMajTelRequest),
  on(IndividuMobileRecoveryValidationRequest, individuMobileRecoveryValidationRequest),
  on(IndividuMobileRecoveryConfirmationRequest, individuMobileRecoveryConfirmationRequest),
];

/**
 * A refused preference gives both a warning for the page and a stored error; the profile is
 * reloaded only after a success.
 */
function individuPrefRequest(ctx: IndividuContext, { payload }: IndividuPrefRequest) {
  const call = inject(IndividuService).sendPreference(payload.preference, payload.choice);
  return settle(
    ctx,
    call,
    () => [reload()],
    failure => [
      warning('ui.page.error.prefcontact', 0),
      errorOf(ErrorIndividuEnum.PREFERENCES_ERROR, failure),
    ],
  );
}

/**
 * `idEmail` decides how this ends: without it the address counts as added, with it the
 * confirmation flag is raised and the confirm success goes out instead.
 */
function individuAddEmail(ctx: IndividuContext, { payload: { mail, idEmail } }: IndividuAddEmail) {
  const profile = ctx.getState().individu?.individuProfilDto;
  // All four conditions must hold: the same address, given by the saver, integrated, and with no
  // confirmation outstanding. Without a loaded profile the first comparison already fails, so the
  // change is sent.
  const isInForce =
    profile?.email === mail &&
    profile.origineEmail === 'SALARIE' &&
    profile.statutEmail === StatutCoord.INTEG &&
    !profile.flagConfirmEmail;
  if (isInForce) {
    // Nothing is sent and nothing reloaded here, and `idEmail` plays no part: the saver gets the
    // plain success.
    return ctx.dispatch(new IndividuAddEmailSuccess());
  }
  // `profile` still holds the state from before the call, so a reread profile counts as changed
  // only if its pending id is set and differs from the earlier one.
  return inject(IndividuService)
    .majEmail(idEmail, mail)
    .pipe(
      whenLost(profileOnce(ctx, ({ idPcoEmail }) => !!idPcoEmail && idPcoEmail !== profile?.idPcoEmail)),
      mergeMap(() => reread(ctx, reload())),
      mergeMap(() => {
        if (!idEmail) return ctx.dispatch(new IndividuAddEmailSuccess());
        // Set after the reread and before the success action, so whoever reacts to that action
        // already finds the flag raised.
        ctx.patchState({ mailConfirmed: true });
        return ctx.dispatch(new IndividuConfirmEmailSuccess());
      }),
      recover(ctx, failure => [errorOf(ErrorIndividuEnum.MAJ_EMAIL_ERROR, failure)]),
    );
}

/**
 * Follows the same path as the e-mail, but the answer of the call is kept through the reread,
 * because the stored number in it is needed for the success action.
 */
function individuAddMobile(
  ctx: IndividuContext,
  { payload: { mobile, idMobile } }: IndividuMajTelPortableRequest,
) {
  // Read before the call, since a reload replaces the profile. If it was 'A', a reread profile
  // with 'B' proves a new request, while 'A' or null proves nothing.
  const before = ctx.getState().individu?.individuProfilDto?.idPcoTelPortable;
  return inject(IndividuService)
    .majTelPortable(mobile, idMobile)
    .pipe(
      whenLost(profileOnce(ctx, ({ idPcoTelPortable: id }) => !!id && id !== before)),
      mergeMap(answer =>
        reread(ctx, reload()).pipe(
          mergeMap(() => {
            if (!idMobile) {
              // The answer may also be the reread profile, as `profileOnce` emits one; both are
              // read through `telPortable`, and a missing answer makes the result false.
              return ctx.dispatch(
                new IndividuMajTelPortableSucess(isRecognized(mobile, answer?.telPortable)),
              );
            }
            ctx.patchState({ telPortableConfirmed: true });
            return ctx.dispatch(new IndividuConfirmTelPortableSuccess());
          }),
        ),
      ),
      recover(ctx, failure => [errorOf(ErrorIndividuEnum.MAJ_TEL_MOBILE_ERROR, failure)]),
    );
}

/** Numbers from overseas look French, but have a calling code of their own. */
function isRecognized(entered: string, stored?: string | null): boolean {
  // Entered as +33… and stored as +262… gives true; stored as +33…, or not stored at all, gives
  // false.
  return entered.startsWith('+33') && !!stored && !stored.startsWith('+33');
}

/**
 * Confirms a code for an e-mail or a mobile. Once the call has succeeded the profile is patched
 * locally, then the success action and the reload go out.
 */
function individuConfirmMobile(ctx: IndividuContext, { payload }: IndividuConfirmMobile) {
  const { code, idPco, isConfirmedMail, isConfirmedMobile } = payload;
  // Taken before the call, because the check after a reread compares the address or number with
  // the one that was waiting for its code.
  const before = ctx.getState().individu?.individuProfilDto;
  // The caller's flag or a match with the pending e-mail id makes it a mail; whatever else comes
  // in is treated as a mobile.
  const isMail = isConfirmedMail || idPco === before?.idPcoEmail;
  // An integrated status alone does not prove the confirmation: the value must also be the one
  // held before the call. The patch in `tap` runs only when a value comes through, so a refused
  // code leaves flags and profile as they were.
  const call = inject(IndividuService)
    .validateOperation(code, idPco, isConfirmedMail, isConfirmedMobile)
    .pipe(
      whenLost(
        // Where the change was cancelled meanwhile, the old address or number is in force again.
        profileOnce(ctx, ({ email, statutEmail, telPortable, statutTelPortable }) =>
          isMail
            ? statutEmail === StatutCoord.INTEG && email === before?.email
            : statutTelPortable === StatutCoord.INTEG && telPortable === before?.telPortable,
        ),
        404,
      ),
      tap(() => {
        // The reload may fail: nothing may go on waiting for this code.
        if (isMail) {
          ctx.patchState({ mailConfirmed: false });
          // Brings the profile to its confirmed form without waiting for the reload that `settle`
          // is given below.
          patchProfile(ctx, { statutEmail: StatutCoord.INTEG, flagConfirmEmail: false });
        } else {
          ctx.patchState({ telPortableConfirmed: false });
          patchProfile(ctx, { statutTelPortable: StatutCoord.INTEG, flagConfimTelPortable: false });
        }
      }),
    );
  // Chosen by the caller's flags and not by `isMail`: an id that matches the pending e-mail, but
  // comes without a flag, ends in the general `IndividuValidateOperationSuccess`.
  const success = () => {
    if (isConfirmedMail) return new IndividuValidateEmailConfirmationSuccess();
    if (isConfirmedMobile) return new IndividuValidateTelPortableConfirmationSuccess();
    return new IndividuValidateOperationSuccess();
  };
  return settle(
    ctx,
    call,
    () => [success(), reload()],
    failure => [errorOf(ErrorIndividuEnum.VALIDATE_OP_ERROR, failure)],
  );
}

function individuCancelOpRequest(ctx: IndividuContext, { payload: idPco }: IndividuCancelOperationRequest) {
  // Without an id there is nothing to cancel at the back end; `of(null)` still emits once, so the
  // reread and the success actions follow all the same.
  const cancelled = idPco ? inject(PcoService).cancelPco(idPco) : of(null);
  return cancelled.pipe(
    mergeMap(() => reread(ctx, reload())),
    mergeMap(() => {
      // Both flags are lowered, whichever of the two changes was cancelled, and before the success
      // actions go out.
      ctx.patchState({ mailConfirmed: false, telPortableConfirmed: false });
      return ctx.dispatch([new IndividuCancelOperationSuccess(), new CancelOperationSuccess()]);
    }),
    // refused: the reload shows what is still pending
    recover(ctx, () => [reload()]),
  );
}

function resetPhoneLocally(ctx: IndividuContext) {
  // Changes the state only, with no call. As the pending id becomes null too, the next
  // `individuAddMobile` starts from null and takes whatever id a reread brings as new. A later
  // reload replaces these values.
  patchProfile(ctx, {
    telPortable: null,
    statutTelPortable: null,
    flagConfimTelPortable: false,
    idPcoTelPortable: null,
  });
}

function individuMajTelRequest(ctx: IndividuContext, { payload }: IndividuMajTelRequest) {
  return settle(
    ctx,
    inject(IndividuService).majTelephone(payload),
    () => [new IndividuMajTelSuccess(), reload()],
    failure => [errorOf(ErrorIndividuEnum.MAJ_TEL_ERROR, failure)],
  );
}

function individuMobileRecoveryValidationRequest(
  ctx: IndividuContext,
  { payload }: IndividuMobileRecoveryValidationRequest,
) {
  // The answer is handed on in the success action, unlike that of the confirmation below, which is
  // dropped.
  return recovery(
    ctx,
    inject(IndividuMobileService).validateRecovery(payload),
    answer => new IndividuMobileRecoveryValidationSuccess(answer),
  );
}

function individuMobileRecoveryConfirmationRequest(
  ctx: IndividuContext,
  { payload }: IndividuMobileRecoveryConfirmationRequest,
) {
  return recovery(
    ctx,
    inject(IndividuMobileService).confirmRecovery(payload),
    () => new IndividuMobileRecoveryConfirmationSuccess(),
  );
}

/** `pending` stays after a failure: only a success ends it. */
function recovery<T>(ctx: IndividuContext, call: Observable<T>, success: (answer: T) => object) {
  // Raised before the call starts, and lowered in `tap` before the success action is dispatched.
  ctx.patchState({ pending: true });
  return settle(
    ctx,
    call.pipe(tap(() => ctx.patchState({ pending: false }))),
    answer => [success(answer)],
    failure => {
      // The body of the failure may be null or have no message, hence the optional read. The whole
      // body is passed on beside the message, so the details are not lost.
      const error = failure.error as { message?: string } | null;
      return [errorOf(ErrorSecurityEnum.SECURITY_RECOVERY_2FA, failure, { message: error?.message, error })];
    },
  );
}

/** Reads the saver's profile anew, and gives it if it `is` what was asked for. */
function profileOnce(ctx: IndividuContext, is: (profile: IndividuProfil) => boolean) {
  // Gives a function, so that no reload starts until it is called. The state is read after the
  // reload has finished; if the profile is missing or does not fit, the stream completes without a
  // value.
  return () =>
    ctx.dispatch(reload()).pipe(
      map(() => ctx.getState().individu?.individuProfilDto),
      filter(profile => !!profile && is(profile)),
    );
}

/**
 * Does nothing as long as no record or no profile is loaded, so callers need not check first.
 */
function patchProfile(ctx: IndividuContext, change: Partial<IndividuProfil>): void {
  const { individu } = ctx.getState();
  if (individu?.individuProfilDto) {
    // Copies both the record and the profile instead of writing into them, so that selectors see
    // new references and the other fields stay.
    ctx.patchState({
      individu: { ...individu, individuProfilDto: { ...individu.individuProfilDto, ...change } },
    });
  }
}
