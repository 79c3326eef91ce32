/*
 * Answers the actions that lead to another site: each function finds the target's address in the
 * config or the action, asks `SecurityService` for a token where one is needed, and opens the
 * finished address. An injection context lasts only for the synchronous part of a handler, so
 * every service is injected, and the session's token read, before the first answer arrives.
 */
import { DOCUMENT, inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import { catchError, switchMap, tap } from 'rxjs';
import { AppShowSnackBar } from '../app/app.action';
import { NavigationService } from '../app/navigation.service';
import { ConfigState } from '../config/config.state';
import { saverRecord } from '../individu/individu.model';
import { type Handlers, on } from '../store/late-answers';
import type { AuthContext, AuthModel } from './auth.model';
import { asCallback } from './callback-url';
import {
  GetFerunToken,
  GetLinkedAccountTokenRequest,
  GetTempToken,
  GetTempTokenZorban,
  RedirectionToPreviousSiteRequest,
} from './hand-off.action';
import { SecurityService } from './security.service';

/** Ways to other sites. Each token serves once, and travels behind "#" where no server writes it down. */
export const handlers: Handlers<AuthModel> = new Map([
  on(GetTempToken, getTempToken),
  on(GetTempTokenZorban, getTempTokenZorban),
  on(GetFerunToken, getFerunToken),
  on(GetLinkedAccountTokenRequest, getLinkedAccountTokenRequest),
  on(RedirectionToPreviousSiteRequest, redirectionToPreviousSiteRequest),
]);

const HOME = '/dashboard';

function getTempToken(ctx: AuthContext, { payload: path }: GetTempToken) {
  const store = inject(Store);
  const navigation = inject(NavigationService);
  const portal = store.selectSnapshot(ConfigState.qebBaseUrl);
  const { token, authentication } = ctx.getState();
  const failed = new AppShowSnackBar({ message: 'ui.page.error.qeb', opts: { duration: 3000 } });
  if (!portal) {
    return ctx.dispatch(failed);
  }
  if (!token) {
    navigation.navigateExternal(`${portal}#${path}`);
    return;
  }
  return inject(SecurityService)
    .getTempToken()
    .pipe(
      tap(({ generatedToken }) => {
        const callbackUrl = asCallback(path);
        // An adviser goes over with the session's own token and the login from the saver's record;
        // everyone else goes with the generated token and the active language.
        const query: Record<string, string> = authentication?.agentCloneur
          ? { authToken: token, loginClone: store.selectSnapshot(saverRecord)?.login ?? '', callbackUrl }
          : {
              authToken: generatedToken,
              callbackUrl,
              fromMobileApp: 'true',
              langue: store.selectSnapshot(GlossimState.activeLng),
            };
        // Base64 can hold "+", "/" and "=", which `URLSearchParams` escapes so that the path
        // arrives unchanged.
        navigation.navigateExternal(`${portal}#sso?${new URLSearchParams(query)}`);
      }),
      catchError(() => ctx.dispatch(failed)),
    );
}

function getTempTokenZorban(ctx: AuthContext, { payload: address }: GetTempTokenZorban) {
  const navigation = inject(NavigationService);
  if (!ctx.getState().token) {
    navigation.navigateExternal(address);
    return;
  }
  const codeLangue = inject(Store).selectSnapshot(GlossimState.languageCode);
  return inject(SecurityService)
    .getZorbanToken()
    .pipe(
      tap(({ token }) =>
        navigation.navigateExternal(`${address}?${new URLSearchParams({ codeLangue, token })}`),
      ),
      catchError(() =>
        ctx.dispatch(new AppShowSnackBar({ message: 'ui.page.error.zorban', opts: { duration: 3000 } })),
      ),
    );
}

function getFerunToken(ctx: AuthContext, { payload }: GetFerunToken) {
  const partner = inject(Store).selectSnapshot(ConfigState.ferunUrl);
  const navigation = inject(NavigationService);
  const failed = problem('ui.page.error.pradex');
  // The session is checked before the address, so a saver who is signed out gets neither a page
  // nor a message.
  if (!ctx.getState().token) {
    return;
  }
  return !partner
    ? ctx.dispatch(failed)
    : inject(SecurityService)
        .getFerunToken(payload)
        .pipe(
          tap(({ data: DATA }) => navigation.navigateExternal(`${partner}?${new URLSearchParams({ DATA })}`)),
          catchError(() => ctx.dispatch(failed)),
        );
}

function getLinkedAccountTokenRequest(ctx: AuthContext, { username }: GetLinkedAccountTokenRequest) {
  const host = inject(Store).selectSnapshot(ConfigState.jyxTirvaneHost);
  const navigation = inject(NavigationService);
  if (!ctx.getState().token) {
    return;
  }
  return !host
    ? ctx.dispatch(problem())
    : inject(SecurityService)
        .getTokenLinkedAccount(username)
        .pipe(
          tap(({ token }) => navigation.navigateExternal(`https://${host}/${landing(token)}`)),
          catchError(() => ctx.dispatch(problem())),
        );
}

/**
 * Takes two requests in a row: the generated token is exchanged for one that the new site accepts.
 * `location.replace` then leaves no entry in the history, so Back does not return to this page.
 */
function redirectionToPreviousSiteRequest(ctx: AuthContext) {
  const site = inject(Store).selectSnapshot(ConfigState.qebNewBaseUrl);
  const security = inject(SecurityService);
  const { location } = inject(DOCUMENT);
  if (!site) {
    return ctx.dispatch(problem());
  }
  // Set only after the check of the address, as the early return above would never take it back.
  ctx.patchState({ pending: true });
  // Needed on both ends: the inner `catchError` covers the exchange alone, so a failure of the
  // first request arrives as an error and not as a completion.
  const done = () => ctx.patchState({ pending: false });
  return security.getTempToken().pipe(
    switchMap(({ generatedToken }) =>
      security.getTokenForNewSite(generatedToken).pipe(
        tap(({ token }) => location.replace(site + landing(token))),
        catchError(() => ctx.dispatch(problem())),
      ),
    ),
    tap({ complete: done, error: done }),
  );
}

/**
 * For the token "T" this gives "#/sso?callbackUrl=L2Rhc2hib2FyZA%3D%3D&authToken=T", where the
 * callback is "/dashboard" in base64.
 */
const landing = (authToken: string) =>
  `#/sso?${new URLSearchParams({ callbackUrl: asCallback(HOME), authToken })}`;

const problem = (message = 'ui.page.error.generic_error') =>
  new AppShowSnackBar({ message, action: 'OK', opts: { duration: 10_000 } });
