import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Action, Selector, State, type StateContext, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { catchError, EMPTY, mergeMap, of, tap } from 'rxjs';
import { AppSetRedirectUrl, GlobalReinit } from '../app/app.actions';
import { ErrorSecurityEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError } from '../error-handler/zuv-error';
import {
  AuthLoginRequest,
  AuthLoginSuccess,
  CheckSessionError,
  CheckSessionRequest,
  CheckSessionSuccess,
  Logout,
  LogoutSuccess,
  SsoConnexionReussie,
} from './auth.actions';
import { type AuthSession, SecurityService } from './security.service';

export interface AuthModel {
  pending: boolean;
  /** The back end has said whether there is a session. */
  checked: boolean;
  authentication: AuthSession | null;
  /** Says that a saver is signed in. The session itself is a cookie that no script reads. */
  token: string | null;
  /** The event of a single sign-on: sent once a session. */
  connexionReussie: { pending: boolean; updated: boolean };
}

export const AUTH_INITIAL_STATE: AuthModel = {
  pending: false,
  checked: false,
  authentication: null,
  token: null,
  connexionReussie: { pending: false, updated: false },
};

type Context = StateContext<AuthModel>;

/** Never persisted: after a reload the session check fills it again. */
@State<AuthModel>({ name: 'AuthState', defaults: AUTH_INITIAL_STATE })
@Injectable()
export class AuthState {
  private readonly security = inject(SecurityService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly glossim = inject(GLOSSIM_PROVIDER);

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
  loginRequest(ctx: Context, { payload }: AuthLoginRequest) {
    ctx.patchState({ pending: true });
    const done = () => ctx.patchState({ pending: false });
    return this.security.getSsoLoginFromAuthToken(payload).pipe(
      mergeMap(session => ctx.dispatch(new AuthLoginSuccess(session))),
      tap({ complete: done, error: done }),
      catchError((error: unknown) =>
        ctx.dispatch(new AddZuvError(toZuvError(ErrorSecurityEnum.SECURITY_AUTHENTICATE, error))),
      ),
    );
  }

  @Action(AuthLoginSuccess)
  signIn(ctx: Context, { payload }: AuthLoginSuccess) {
    ctx.patchState({ authentication: payload, token: payload.token, checked: true });
  }

  @Action(CheckSessionRequest, { cancelUncompleted: true })
  checkSessionRequest(ctx: Context) {
    const { token } = ctx.getState();
    return this.security.isSessionValid().pipe(
      mergeMap(session => {
        if (token !== ctx.getState().token) {
          return EMPTY; // somebody has signed in or out while the question was on its way
        }
        if (session.isAuthenticated) {
          return ctx.dispatch(new CheckSessionSuccess(session));
        }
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
  restore(ctx: Context, { payload }: CheckSessionSuccess) {
    const isReload = !ctx.getState().token;
    ctx.patchState({
      authentication: payload,
      token: payload.token,
      checked: true,
      // The event of a single sign-on has left before the reload.
      ...(isReload && { connexionReussie: { pending: false, updated: true } }),
    });
  }

  @Action(CheckSessionError)
  endCheck(ctx: Context) {
    ctx.patchState({ checked: true });
  }

  @Action(SsoConnexionReussie)
  ssoConnexionReussie(ctx: Context, { payload }: SsoConnexionReussie) {
    ctx.patchState({ connexionReussie: { pending: true, updated: false } });
    return this.security.postConnexionReussie(payload).pipe(
      tap(() => ctx.patchState({ connexionReussie: { pending: false, updated: true } })),
      // It stays pending, so that it isn't sent again and again.
      catchError(() => EMPTY),
    );
  }

  /** Whatever the back end answers, nothing of the saver stays here. */
  @Action(Logout)
  logout(ctx: Context) {
    return this.security.logout().pipe(
      catchError(() => of(null)),
      mergeMap(() => ctx.dispatch([new LogoutSuccess(), new GlobalReinit()])),
      mergeMap(() => this.glossim.reloadTranslations()),
    );
  }

  @Action(GlobalReinit)
  reinit(ctx: Context) {
    ctx.setState({ ...AUTH_INITIAL_STATE, checked: true });
  }

  /** The session has ended on its own: the next sign-in leads back to this page. */
  private leaveAndComeBack(): void {
    const { url } = this.router;
    void this.router.navigateByUrl('/logout').then(() => this.store.dispatch(new AppSetRedirectUrl(url)));
  }
}
