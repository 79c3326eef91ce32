/*
 * Keeps whether a saver is signed in, and answers the orders that start, check and end his
 * session. The ways of signing in shown here meet in AuthLoginSuccess, while a session found by a
 * check comes in through CheckSessionSuccess, which treats a reload differently from a check in
 * mid-session. Ending works the other way round: the state is emptied first, then the back end is
 * told, then the other states are reset. SignOut remembers a sign-out that the back end hasn't
 * confirmed, so a check without a token must finish that one before it may believe in a session.
 * Orders about passwords, hand-offs and biometrics go to handlers that are imported when needed.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Action, Selector, State, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { catchError, defer, EMPTY, mergeMap, of, tap } from 'rxjs';
import { AppSetRedirectUrl, AppShowSnackBar, GlobalReinit } from '../app/app.action';
import { ConfigError } from '../config/config.action';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError } from '../error-handler/zuv-error';
import { lateAnswers } from '../store/late-answers';
import { PushBypassRequest } from '../push/push.action';
import {
  AuthenticateFailsRequest,
  AuthenticateFailsSuccess,
  AuthLoginRequest,
  AuthLoginSuccess,
  CheckSessionError,
  CheckSessionRequest,
  CheckSessionSuccess,
  ENDED_BY_ITSELF,
  Logout,
  LogoutSuccess,
  SsoConnexionReussie,
} from './auth.action';
import { AUTH_INITIAL_STATE, type AuthContext, type AuthModel, SIGNED_OUT } from './auth.model';
import {
  AuthenticateWithBioTokenClearCache,
  AuthenticateWithBioTokenRequest,
  AuthenticateWithBioTokenSuccess,
  ClearBioTokenRequest,
  ClearBioTokenSuccess,
  GetBioTokenRequest,
  GetBioTokenSuccess,
} from './biometric.action';
import {
  GetFerunToken,
  GetLinkedAccountTokenRequest,
  GetTempToken,
  GetTempTokenZorban,
  RedirectionToPreviousSiteRequest,
} from './hand-off.action';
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
import type { AuthSession } from './security.model';
import { SecurityService } from './security.service';
import { OwnerState } from './owner.state';
import { SignOut } from './sign-out';

/** Never persisted: after a reload the session check fills it again. */
@State<AuthModel>({ name: 'AuthState', defaults: AUTH_INITIAL_STATE })
@Injectable()
export class AuthState {
  private readonly document = inject(DOCUMENT);
  private readonly security = inject(SecurityService);
  private readonly router = inject(Router);
  /**
   * For reading other states and for orders that are sent outside a handler's own stream.
   */
  private readonly store = inject(Store);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly signOut = inject(SignOut);
  private readonly later = lateAnswers<AuthModel>();

  @Selector()
  static token({ token }: AuthModel): string | null {
    return token;
  }

  @Selector()
  static authentication({ authentication }: AuthModel): AuthSession | null {
    return authentication;
  }

  @Selector()
  static checked({ checked }: AuthModel): boolean {
    return checked;
  }

  /**
   * Like the selectors for single sign-on below, it gives false when nobody is signed in, so
   * callers need no check for null.
   */
  @Selector()
  static isAgentCloneur({ authentication }: AuthModel): boolean {
    return authentication?.agentCloneur ?? false;
  }

  @Selector()
  static isSso({ authentication }: AuthModel): boolean {
    return authentication?.isSso ?? false;
  }

  @Selector()
  static isSsoZere({ authentication }: AuthModel): boolean {
    return authentication?.isSsoZere ?? false;
  }

  @Selector()
  static isSsoTirvane({ authentication }: AuthModel): boolean {
    return authentication?.isSsoTirvane ?? false;
  }

  @Selector()
  static connexionReussie({ connexionReussie }: AuthModel): AuthModel['connexionReussie'] {
    return connexionReussie;
  }

  @Action(AuthLoginRequest)
  loginRequest(ctx: AuthContext, { payload }: AuthLoginRequest) {
    ctx.patchState({ pending: true });
    // Runs before `catchError` turns the failure into a recorded error, so `pending` ends either
    // way. On success it waits until AuthLoginSuccess has been handled.
    const done = () => ctx.patchState({ pending: false });
    // a token that can't be part of an address is refused like any other
    return defer(() => this.security.getSsoLoginFromAuthToken(payload)).pipe(
      mergeMap(session => ctx.dispatch(new AuthLoginSuccess(session))),
      tap({ complete: done, error: done }),
      catchError((error: unknown) =>
        ctx.dispatch(new AddZuvError(toZuvError(ErrorSecurityEnum.SECURITY_AUTHENTICATE, error))),
      ),
    );
  }

  /**
   * Forgetting comes first: a sign-out left over from the saver before would otherwise be finished
   * by a later check and end this session. `connexionReussie` isn't touched, so the event of a
   * single sign-on can still be sent.
   */
  @Action(AuthLoginSuccess)
  signIn(ctx: AuthContext, { payload }: AuthLoginSuccess) {
    this.signOut.forget();
    ctx.patchState({ authentication: payload, token: payload.token, checked: true });
  }

  /**
   * A null session does nothing.
   */
  @Action(AuthenticateWithBioTokenSuccess)
  authenticateWithBioTokenSuccess(ctx: AuthContext, { auth }: AuthenticateWithBioTokenSuccess) {
    return auth ? ctx.dispatch(new AuthLoginSuccess(auth)) : undefined;
  }

  @Action(AuthenticateFailsRequest)
  authenticateFailsRequest(ctx: AuthContext, { payload }: AuthenticateFailsRequest) {
    return this.security.authenticateFails(payload).pipe(
      mergeMap(count => ctx.dispatch(new AuthenticateFailsSuccess(count))),
      catchError((error: unknown) => ctx.dispatch(new ConfigError({ error }))),
    );
  }

  /**
   * A newer check replaces one that is still under way. If the question fails, the error is
   * recorded and the check counts as done, but the token stays: a back end that is down signs
   * nobody out.
   */
  @Action(CheckSessionRequest, { cancelUncompleted: true })
  checkSessionRequest(ctx: AuthContext) {
    // Remembered from the start, to be compared when the answer arrives.
    const { token } = ctx.getState();
    // With a token there is no old sign-out to finish. Without one, a sign-out that still fails
    // gives false, and the saver counts as signed out without a question about the session, since
    // the back end might still know the old one.
    return (token ? of(true) : this.signOut.finish()).pipe(
      mergeMap(ended => (ended ? this.security.isSessionValid() : of({ isAuthenticated: false as const }))),
      mergeMap(session => {
        // Say the check began with null and a sign-in has set "T" meanwhile: a late "no" would
        // lead the new saver out, so it is dropped.
        if (token !== ctx.getState().token) {
          return EMPTY; // somebody has signed in or out while the question was on its way
        }
        if (session.isAuthenticated) {
          if (token && session.login !== ctx.getState().authentication?.login) {
            // another window has signed somebody else in: nothing here is his
            ctx.dispatch(new GlobalReinit()); // an awaited order would have the browser ask whether to leave
            this.document.location.reload();
            return EMPTY;
          }
          return ctx.dispatch(new CheckSessionSuccess(session));
        }
        // Only a saver who was signed in here is led out. After a plain page load without a
        // session, there is nothing to leave.
        if (token) {
          this.leaveAndComeBack();
        }
        return ctx.dispatch(new CheckSessionError());
      }),
      catchError((error: unknown) =>
        ctx.dispatch([
          new CheckSessionError(),
          new AddZuvError(toZuvError(ErrorSecurityEnum.SECURITY_IS_SESSION_VALID, error)),
        ]),
      ),
    );
  }

  @Action(CheckSessionSuccess)
  restore(ctx: AuthContext, { payload }: CheckSessionSuccess) {
    // Has to be read before the patch, which sets the token. With null before and `isSso: true`,
    // the event counts as sent and the push bypass is dispatched; with a token before, only the
    // session is refreshed.
    const isReload = !ctx.getState().token;
    ctx.patchState({
      authentication: payload,
      token: payload.token,
      checked: true,
      // The single sign-on event was sent before the reload: don't send it again.
      ...(isReload && { connexionReussie: { pending: false, updated: true } }),
    });
    const { isSso, isSsoZere, isSsoTirvane } = payload;
    return isReload && (isSso || isSsoZere || isSsoTirvane)
      ? ctx.dispatch(new PushBypassRequest())
      : undefined;
  }

  @Action(CheckSessionError)
  endCheck(ctx: AuthContext) {
    ctx.patchState({ checked: true });
  }

  /**
   * Sends whenever it is dispatched. The two flags are there for whoever dispatches: `pending`
   * from the start, `updated` only after an answer.
   */
  @Action(SsoConnexionReussie)
  ssoConnexionReussie(ctx: AuthContext, { payload }: SsoConnexionReussie) {
    ctx.patchState({ connexionReussie: { pending: true, updated: false } });
    return this.security.postConnexionReussie(payload).pipe(
      tap(() => ctx.patchState({ connexionReussie: { pending: false, updated: true } })),
      // It stays pending, so that it isn't sent again and again.
      catchError(() => EMPTY),
    );
  }

  /** Whatever the back end answers, nothing of the saver stays here. */
  @Action(Logout)
  logout(ctx: AuthContext, { endedElsewhere }: Logout) {
    // The whole state is replaced, `connexionReussie` too, so the next single sign-on can send its
    // event. The goodbye waits for the three orders below, because it loads the texts that the
    // reset makes necessary.
    ctx.setState(SIGNED_OUT); // at once: nobody asks for anything more, and no page opens again
    // A second request could reach the back end after the next sign-in, and end that session.
    return (endedElsewhere ? of(true) : this.signOut.end()).pipe(
      mergeMap(ended =>
        ctx
          .dispatch([new AuthenticateWithBioTokenClearCache(), new LogoutSuccess(), new GlobalReinit()])
          .pipe(mergeMap(() => this.sayGoodbye(ended))),
      ),
    );
  }

  /**
   * `checked` stays true here. The initial state would look as if the session had yet to be asked
   * about.
   */
  @Action(GlobalReinit)
  reinit(ctx: AuthContext) {
    ctx.setState(SIGNED_OUT);
  }

  /**
   * The service hands out the session of the last unlock again for the same token. After a
   * sign-out that session is over, so it must not be kept.
   */
  @Action(AuthenticateWithBioTokenClearCache)
  authenticateWithBioTokenClearCache() {
    this.security.forgetUnlockedSession();
  }

  /**
   * The store calls a handler only for actions that are named in its decorator, so these must be
   * listed here although their code is loaded later.
   */
  @Action([
    AuthChangePassword,
    AuthChangePasswordSuccess,
    ChangerMotDePasseTokenRequest,
    ForgetLoginRequest,
    GetForgottenLoginRequest,
    GetForgottenPasswordRequest,
    ResetForgottenPasswordRequest,
    SendForgottenPasswordByPostRequest,
  ])
  password(ctx: AuthContext, action: object) {
    return this.later(ctx, action, () => import('./passwords'));
  }

  @Action([
    GetFerunToken,
    GetLinkedAccountTokenRequest,
    GetTempToken,
    GetTempTokenZorban,
    RedirectionToPreviousSiteRequest,
  ])
  handOff(ctx: AuthContext, action: object) {
    return this.later(ctx, action, () => import('./hand-offs'));
  }

  /**
   * The same five actions are in the map of biometrics.ts; a new one has to go into both.
   * AuthenticateWithBioTokenClearCache and AuthenticateWithBioTokenSuccess are answered in this
   * class instead, so a sign-out needn't load that code.
   */
  @Action([
    AuthenticateWithBioTokenRequest,
    ClearBioTokenRequest,
    ClearBioTokenSuccess,
    GetBioTokenRequest,
    GetBioTokenSuccess,
  ])
  biometrics(ctx: AuthContext, action: object) {
    return this.later(ctx, action, () => import('./biometrics'));
  }

  /** Reloads the texts, since the reset has cleared the language; without awaiting them when the back end is down. */
  private async sayGoodbye(ended: boolean): Promise<void> {
    const texts = this.glossim.reloadTranslations();
    if (ended) {
      await texts;
    } else {
      // The saver is signed out here, but the back end hasn't confirmed it, and he is told so.
      this.store.dispatch(new AppShowSnackBar({ message: 'ui.page.logout.unanswered', action: 'OK' }));
    }
  }

  /** The session has ended on its own: his next sign-in leads back to this page. */
  private leaveAndComeBack(): void {
    // Read before the navigation, after which the router's address is "/logout". The navigation
    // isn't awaited, so the check can complete meanwhile.
    const { url } = this.router;
    const login = this.store.selectSnapshot(OwnerState.login);
    void this.router
      .navigateByUrl('/logout', { info: ENDED_BY_ITSELF })
      .then(() => this.store.dispatch(new AppSetRedirectUrl(url, login)));
  }
}
