/*
 * Turns password and identifier requests into calls of SecurityService, and their answers or
 * failures into follow-up actions for the store. A failed request therefore ends as an action too,
 * not as an error of the dispatch. The simpler requests share `settle`, while the two ways to a
 * new password choose their outcomes themselves. When the answer to a password change is lost, the
 * session and the saver's record are read again to find out whether it took place.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import { isUnanswered, whenLost } from '@zuv/services';
import { catchError, EMPTY, filter, map, mergeMap, type Observable, of } from 'rxjs';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { saverRecord } from '../individu/individu.model';
import { IndividuRequest } from '../individu/record.action';
import { type Handlers, on } from '../store/late-answers';
import { CheckSessionRequest } from './auth.action';
import { type AuthContext, type AuthModel, SIGNED_OUT } from './auth.model';
import {
  AuthChangePassword,
  AuthChangePasswordSuccess,
  ChangerMotDePasseTokenRequest,
  ForgetLoginRequest,
  GetForgottenLoginRequest,
  GetForgottenPasswordRequest,
  ResetForgottenPasswordRequest,
  SendForgottenPasswordByPostRequest,
} from './password.action';
import {
  AuthChangePasswordError,
  AuthChangePasswordSecurityError,
  AuthChangePasswordUnanswered,
  ChangerMotDePasseTokenSuccess,
  ForgetLoginSuccess,
  GetForgottenLoginSuccess,
  GetForgottenPasswordSuccess,
  ResetForgottenPasswordSuccess,
  SendForgottenPasswordByPostSuccess,
} from './password-outcome.action';
import { SecurityService } from './security.service';

const {
  SECURITY_FORGET_LOGIN,
  SECURITY_FORGET_PASSWORD,
  SECURITY_GET_FORGOTTEN_LOGIN,
  SECURITY_RESET_PASSWORD,
  SECURITY_SEND_PASSWORD_BY_POST,
} = ErrorSecurityEnum;

/** A new password, and the ways back in for who has lost identifier or password. */
export const handlers: Handlers<AuthModel> = new Map([
  on(AuthChangePassword, authorizationChangePassword),
  on(AuthChangePasswordSuccess, authorizationChangePasswordSuccess),
  on(ChangerMotDePasseTokenRequest, changerMotDePasseTokenRequest),
  on(ForgetLoginRequest, forgetLoginRequest),
  on(GetForgottenLoginRequest, getForgottenLoginRequest),
  on(ResetForgottenPasswordRequest, resetForgottenPasswordRequest),
  on(GetForgottenPasswordRequest, getForgottenPasswordRequest),
  on(SendForgottenPasswordByPostRequest, sendForgottenPasswordByPostRequest),
]);

/** Dispatches what follows the answer, or else the failure's record under `name`. */
function settle<T>(
  ctx: AuthContext,
  call: Observable<T>,
  accepted: (answer: T) => object,
  name: ErrorSecurityEnum,
  type?: ZuvErrorType,
): Observable<void> {
  // The order matters: catchError stands before mergeMap, so it sees a failure of the request or
  // of `accepted`, but not one of the dispatched action, which goes on to the caller.
  return call.pipe(
    map(accepted),
    catchError((failure: unknown) => of(new AddZuvError(toZuvError(name, failure, type)))),
    mergeMap(action => ctx.dispatch(action)),
  );
}

function authorizationChangePassword(ctx: AuthContext, { payload }: AuthChangePassword) {
  // Store and service are injected before any answer arrives, because inject works only while the
  // handler itself runs, not in a later callback.
  const store = inject(Store);
  /** The saver had to choose another password, and still has to. */
  const isDue = () =>
    ctx.getState().authentication?.isPwdSecure === false ||
    !!store.selectSnapshot(saverRecord)?.individuUserDto?.flagMdpProvisoire;
  // Read before the request goes out. If a password was due then and no longer is after a lost
  // answer, the change went through. If none was due, both states look alike and prove nothing,
  // hence EMPTY.
  const wasDue = isDue();
  // Both requests are dispatched together and the filter runs once both have completed, because
  // `isDue` needs the fresh session as well as the fresh record.
  const look = () => ctx.dispatch([new CheckSessionRequest(), new IndividuRequest(true)]);
  return inject(SecurityService)
    .changePassword(payload)
    .pipe(
      whenLost(() => (wasDue ? look().pipe(filter(() => !isDue())) : EMPTY)),
      map(() => new AuthChangePasswordSuccess()),
      catchError((failure: HttpErrorResponse) => of(outcomeOf(failure))),
      mergeMap(action => ctx.dispatch(action)),
    );
}

/**
 * A lost answer is sorted out first, since it says nothing about whether the password changed. Of
 * the answered failures, a 409 gives the security outcome and a 403 the general one.
 */
function outcomeOf(failure: HttpErrorResponse): object {
  if (isUnanswered(failure)) return new AuthChangePasswordUnanswered();
  return [406, 409, 417].includes(failure.status)
    ? new AuthChangePasswordSecurityError()
    : new AuthChangePasswordError();
}

function authorizationChangePasswordSuccess(ctx: AuthContext) {
  const { authentication } = ctx.getState();
  if (authentication) {
    // patchState replaces `authentication` as a whole, so the spread keeps the token and the other
    // session fields. Without a session there is nothing to mark, and only the record is fetched.
    ctx.patchState({ authentication: { ...authentication, isPwdSecure: true } });
  }
  // The password has changed, whether the record can be read or not.
  return ctx.dispatch(new IndividuRequest(true)).pipe(catchError(() => of(undefined)));
}

/**
 * Does without `settle` because a 406 leads to the same security outcome as in a change by keypad
 * and leaves no error record. Other failures, such as 410, are recorded, and so are 409 and 417,
 * unlike in `outcomeOf`.
 */
function changerMotDePasseTokenRequest(ctx: AuthContext, { payload }: ChangerMotDePasseTokenRequest) {
  return inject(SecurityService)
    .changerMotDePasseToken(payload)
    .pipe(
      map(() => new ChangerMotDePasseTokenSuccess()),
      catchError((failure: HttpErrorResponse) =>
        of(
          failure.status === 406
            ? new AuthChangePasswordSecurityError()
            : new AddZuvError(toZuvError(SECURITY_RESET_PASSWORD, failure)),
        ),
      ),
      mergeMap(action => ctx.dispatch(action)),
    );
}

function forgetLoginRequest(ctx: AuthContext, { payload }: ForgetLoginRequest) {
  // The language is the one selected when the request is made. It stands after the spread together
  // with `urlSite`, so neither can be overridden by the payload.
  const langSite = inject(Store).selectSnapshot(GlossimState.languageCode);
  return settle(
    ctx,
    inject(SecurityService).forgetLogin({ ...payload, urlSite: '#/connexion/login-recovery', langSite }),
    () => new ForgetLoginSuccess(),
    SECURITY_FORGET_LOGIN,
  );
}

/**
 * A null answer counts as success and is passed on as it is, so whoever handles
 * GetForgottenLoginSuccess has to allow for it.
 */
function getForgottenLoginRequest(ctx: AuthContext, { payload }: GetForgottenLoginRequest) {
  return settle(
    ctx,
    inject(SecurityService).getForgottenLogin(payload),
    answer => new GetForgottenLoginSuccess(answer),
    SECURITY_GET_FORGOTTEN_LOGIN,
  );
}

function resetForgottenPasswordRequest(ctx: AuthContext, { payload }: ResetForgottenPasswordRequest) {
  return settle(
    ctx,
    inject(SecurityService).resetForgottenPassword(payload),
    answer => new ResetForgottenPasswordSuccess(answer),
    SECURITY_FORGET_PASSWORD,
  );
}

function getForgottenPasswordRequest(ctx: AuthContext, { payload }: GetForgottenPasswordRequest) {
  // Resets the state before the request goes out, so a session held until then is gone even if the
  // lookup fails.
  ctx.setState(SIGNED_OUT);
  return settle(
    ctx,
    inject(SecurityService).getForgottenPassword(payload),
    answer => new GetForgottenPasswordSuccess(answer),
    SECURITY_SEND_PASSWORD_BY_POST,
    ZuvErrorType.FONCTIONNELLE,
  );
}

/**
 * Needs the `reference` from the lookup's answer, so it can only come second. Both steps record
 * their failures under the same name, but only the lookup gives them a type.
 */
function sendForgottenPasswordByPostRequest(
  ctx: AuthContext,
  { payload }: SendForgottenPasswordByPostRequest,
) {
  return settle(
    ctx,
    inject(SecurityService).sendForgottenPasswordByPost(payload),
    answer => new SendForgottenPasswordByPostSuccess(answer),
    SECURITY_SEND_PASSWORD_BY_POST,
  );
}
