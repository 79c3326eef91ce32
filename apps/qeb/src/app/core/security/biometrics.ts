/*
 * Answers the orders of the sign-in by face or fingerprint, for AuthState, which imports this code
 * when the first of them arrives. One order leads to the next: a token from the back end goes into
 * the vault, and a refused one is taken out again. The handlers run in an injection context that
 * lasts only until they return, so whatever they inject has to be fetched before the first
 * asynchronous step.
 */
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngxs/store';
import { catchError, from, mergeMap } from 'rxjs';
import { AppSetHasStoredSession, AppShowSnackBar } from '../app/app.action';
import { AppState } from '../app/app.state';
import { ConfigState } from '../config/config.state';
import { VaultService } from '../vault/vault.service';
import { type Handlers, on } from '../store/late-answers';
import type { AuthContext, AuthModel } from './auth.model';
import {
  AuthenticateWithBioTokenClearCache,
  AuthenticateWithBioTokenRequest,
  AuthenticateWithBioTokenSuccess,
  ClearBioTokenRequest,
  ClearBioTokenSuccess,
  GetBioTokenRequest,
  GetBioTokenSuccess,
} from './biometric.action';
import { SecurityService } from './security.service';

/** The sign-in by face or fingerprint. */
export const handlers: Handlers<AuthModel> = new Map([
  on(GetBioTokenRequest, getBioTokenRequest),
  on(GetBioTokenSuccess, getBioTokenSuccess),
  on(AuthenticateWithBioTokenRequest, authenticateWithBioTokenRequest),
  on(ClearBioTokenRequest, clearBioTokenRequest),
  on(ClearBioTokenSuccess, clearBioTokenSuccess),
]);

/** The screen that asked tells of a failure. */
function getBioTokenRequest(ctx: AuthContext) {
  return inject(SecurityService)
    .getBioToken(deviceUuid())
    .pipe(mergeMap(({ token }) => ctx.dispatch(new GetBioTokenSuccess(token))));
}

function getBioTokenSuccess(ctx: AuthContext, { token }: GetBioTokenSuccess) {
  // Made before the vault is asked, since `notice` injects the store. It is shown only once the
  // token is stored, together with the flag that there is one.
  const saved = notice('saved', 3000);
  const username = ctx.getState().authentication?.login ?? '';
  return from(inject(VaultService).login({ username, token })).pipe(
    mergeMap(() => ctx.dispatch([new AppSetHasStoredSession(true), saved])),
  );
}

/**
 * A token that is refused opens nothing any more: it goes, and the saver signs in with his password. Without an answer
 * it stays, for another try.
 */
function authenticateWithBioTokenRequest(ctx: AuthContext, { token }: AuthenticateWithBioTokenRequest) {
  // A saver who is signed in keeps his session; the token isn't even sent.
  if (ctx.getState().token) {
    return;
  }
  // Prepared here because the callbacks below run too late to inject anything.
  const renew = notice('renew', 5000);
  const router = inject(Router);
  return inject(SecurityService)
    .authenticateWithBioToken(token, deviceUuid())
    .pipe(
      mergeMap(session => ctx.dispatch(new AuthenticateWithBioTokenSuccess(session))),
      catchError(({ status }: { status?: number }) =>
        status === 401
          ? ctx.dispatch([new ClearBioTokenRequest(), new AppSetHasStoredSession(false)]).pipe(
              // after the notice that it is deleted, which it replaces
              mergeMap(() => ctx.dispatch(renew)),
              mergeMap(() => router.navigateByUrl('/logout')),
            )
          : ctx.dispatch(new AppShowSnackBar({ message: 'ui.page.error.generic_error' })),
      ),
    );
}

/**
 * The vault is emptied first, then the session of the last unlock is forgotten, so the token can't
 * open it again. Only then is the success announced, which shows the notice. If the vault fails,
 * neither follows.
 */
function clearBioTokenRequest(ctx: AuthContext) {
  return from(inject(VaultService).clear()).pipe(
    mergeMap(() => ctx.dispatch(new AuthenticateWithBioTokenClearCache())),
    mergeMap(() => ctx.dispatch(new ClearBioTokenSuccess())),
  );
}

function clearBioTokenSuccess(ctx: AuthContext) {
  return ctx.dispatch([new AppSetHasStoredSession(false), notice('deleted', 3000)]);
}

/**
 * With no biometric type known, `notice('renew', 5000)` gives "default#ui.token.none.renew" for
 * five seconds.
 */
function notice(what: 'saved' | 'renew' | 'deleted', duration: number): AppShowSnackBar {
  const mode = inject(Store).selectSnapshot(AppState.biometricTypeInUse) ?? 'none';
  return new AppShowSnackBar({ message: `default#ui.token.${mode}.${what}`, opts: { duration } });
}

/**
 * Empty as long as the device info isn't loaded. Like `notice`, it can be called only while a
 * handler is still running synchronously.
 */
const deviceUuid = () => inject(Store).selectSnapshot(ConfigState.deviceInfo)?.uuid ?? '';
