import { inject, Injectable } from '@angular/core';
import { Action, type NgxsOnInit, Selector, State, type StateContext } from '@ngxs/store';
import { catchError, mergeMap } from 'rxjs';
import { AuthLoginSuccess, CheckSessionSuccess } from '../security/auth.action';
import {
  AppGetCheckSound,
  AppIsLoading,
  AppSetAppToUpdate,
  AppSetBaseUrl,
  AppSetBiometrics,
  AppSetHasStoredSession,
  AppSetRedirectUrl,
  AppShowSnackBar,
  GetTokenForReinitPwd,
  GetTokenForReinitPwdSuccess,
  GlobalReinit,
} from './app.action';
import { AppService } from './app.service';
import { currentBaseUrl, keepBaseUrl } from './base-url';
import { SnackBarLoader } from './snack-bar.loader';

/** The fields that are reset at sign-out. */
const SAVER_STATE = {
  loading: false,
  /** The keypad says its digits. */
  checkSound: false,
};

/** The fields that outlive a sign-out. */
const DEVICE_STATE = {
  /** Back-end address in use, without a trailing slash. */
  baseUrl: '.',
  /** The installed phone application is too old. */
  appToUpdate: false,
  /** In-app address to open once the saver is signed in. */
  redirectUrl: null as string | null,
  /** Whom alone it is for. */
  redirectLogin: undefined as string | undefined,
  biometricsAvailable: false,
  biometricTypeInUse: null as string | null,
  /** The identity vault holds a session. */
  hasStoredSession: false,
};

export const APP_INITIAL_STATE = { ...DEVICE_STATE, ...SAVER_STATE };
export type AppModel = typeof APP_INITIAL_STATE;
type Context = StateContext<AppModel>;

@State<AppModel>({ name: 'AppState', defaults: APP_INITIAL_STATE })
@Injectable()
export class AppState implements NgxsOnInit {
  private readonly service = inject(AppService);
  private readonly snackBar = inject(SnackBarLoader);

  @Selector()
  static baseUrl(state: AppModel): string {
    return state.baseUrl;
  }

  @Selector()
  static loading(state: AppModel): boolean {
    return state.loading;
  }

  @Selector()
  static appToUpdate(state: AppModel): boolean {
    return state.appToUpdate;
  }

  @Selector()
  static redirectUrl(state: AppModel): string | null {
    return state.redirectUrl;
  }

  @Selector()
  static biometricsAvailable(state: AppModel): boolean {
    return state.biometricsAvailable;
  }

  @Selector()
  static biometricTypeInUse(state: AppModel): string | null {
    return state.biometricTypeInUse;
  }

  @Selector()
  static hasStoredSession(state: AppModel): boolean {
    return state.hasStoredSession;
  }

  @Selector()
  static checkSound(state: AppModel): boolean {
    return state.checkSound;
  }

  ngxsOnInit(ctx: Context): void {
    ctx.patchState({ baseUrl: currentBaseUrl() });
  }

  @Action(AppSetBaseUrl)
  setBaseUrl(ctx: Context, { payload }: AppSetBaseUrl) {
    const baseUrl = payload.replace(/\/+$/, '');
    keepBaseUrl(baseUrl);
    ctx.patchState({ baseUrl });
  }

  @Action(AppIsLoading)
  setLoading(ctx: Context, { payload }: AppIsLoading) {
    ctx.patchState({ loading: payload });
  }

  @Action(AppShowSnackBar)
  showSnackBar(_ctx: Context, { payload }: AppShowSnackBar) {
    this.snackBar.show(payload);
  }

  @Action(AppSetRedirectUrl)
  setRedirectUrl(ctx: Context, { payload, login }: AppSetRedirectUrl) {
    ctx.patchState({ redirectUrl: payload, redirectLogin: login });
  }

  @Action([AuthLoginSuccess, CheckSessionSuccess])
  dropRedirectUrlOfOthers(ctx: Context, { payload: { login } }: AuthLoginSuccess) {
    const { redirectLogin } = ctx.getState();
    if (redirectLogin && redirectLogin !== login) {
      ctx.patchState({ redirectUrl: null, redirectLogin: undefined });
    }
  }

  @Action(AppSetAppToUpdate)
  setAppToUpdate(ctx: Context, { payload }: AppSetAppToUpdate) {
    ctx.patchState({ appToUpdate: payload });
  }

  @Action(AppSetBiometrics)
  setBiometrics(ctx: Context, { payload }: AppSetBiometrics) {
    ctx.patchState({ biometricsAvailable: payload.available, biometricTypeInUse: payload.kind });
  }

  @Action(AppSetHasStoredSession)
  setHasStoredSession(ctx: Context, { payload }: AppSetHasStoredSession) {
    ctx.patchState({ hasStoredSession: payload });
  }

  @Action(AppGetCheckSound)
  setCheckSound(ctx: Context, { payload }: AppGetCheckSound) {
    ctx.patchState({ checkSound: payload });
  }

  /** A failure is shown at once: the saver who clicked the link is waiting on an empty page. */
  @Action(GetTokenForReinitPwd)
  resolveShortLink(ctx: Context, { payload }: GetTokenForReinitPwd) {
    return this.service.resolveShortLink(payload).pipe(
      mergeMap(answer => ctx.dispatch(new GetTokenForReinitPwdSuccess(answer))),
      catchError(() =>
        ctx.dispatch([
          new AppIsLoading(false),
          new AppShowSnackBar({
            message: 'connexion#connexion.reset-password-error',
            action: 'OK',
            opts: { duration: 10_000 },
          }),
        ]),
      ),
    );
  }

  @Action(GlobalReinit)
  reinit(ctx: Context) {
    ctx.patchState(SAVER_STATE);
  }
}
