import { HttpClient, type HttpErrorResponse, type HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type Authentication,
  type Credential,
  START_PATHS,
  type PushWait,
  type SessionCheck,
} from '@zuv/models';
import { backEndUrl, expecting, keepOnNavigation, oneOf, optional } from '@zuv/services';
import { catchError, filter, map, type Observable, of, shareReplay, throwError } from 'rxjs';
import { CONFIG_PROVIDER } from '../config/config.provider';
import type {
  AuthSession,
  ConnexionReussieDto,
  FerunRequest,
  ForgottenLogin,
  ForgottenLoginMail,
  ForgottenPassword,
  ForgottenPasswordAnswer,
  KeyboardParam,
  PasswordByPost,
  PasswordByPostAnswer,
  PasswordChange,
  PasswordReset,
  SsoLogin,
  VirtualKeyboard,
  WithPasswordState,
} from './security.model';

/** The keypad that the pages have room for. */
export const KEYBOARD: KeyboardParam = {
  width: 52,
  height: 55,
  spacingWidth: 5,
  spacingHeight: 5,
  nbCol: 5,
  nbLine: 2,
  fontSize: 15,
  textColor: 'FFFFFF',
};

const SIGNED_IN = { token: 'string', login: 'string' } as const;

/** Every request around the session. Failures go to the callers as they are. */
@Injectable({ providedIn: 'root' })
export class SecurityService {
  private readonly http = inject(HttpClient);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly url = backEndUrl();
  /** The session that the last unlock of the vault has opened. */
  private unlocked?: { token: string; uuid: string; session$: Observable<AuthSession> };

  // Sign-in

  /** Of an adviser, for the saver `loginCloneur`. */
  login(credential: Credential, loginCloneur?: string): Observable<Authentication> {
    return this.http.post<Authentication>(this.url(START_PATHS.login), credential, {
      params: loginCloneur ? { loginClone: loginCloneur, mode: 'friendly' } : {},
      context: expecting(SIGNED_IN),
    });
  }

  /** `withPasswordState` reads what the headers say. */
  loginVirtualKeyboard(credential: Credential): Observable<HttpResponse<Authentication | PushWait>> {
    return this.http.post<Authentication | PushWait>(this.url(START_PATHS.loginVirtualKeyboard), credential, {
      params: { mode: 'friendly' },
      headers: this.version,
      observe: 'response',
      context: expecting(oneOf(SIGNED_IN, { jti: 'string', devices: ['string'] })),
    });
  }

  getSsoLoginFromAuthToken({ authToken, loginClone }: SsoLogin): Observable<AuthSession> {
    return this.http
      .get<Authentication>(this.url(START_PATHS.sso, { authToken }), {
        params: loginClone ? { loginClone } : {},
        observe: 'response',
        context: expecting(SIGNED_IN, keepOnNavigation()),
      })
      .pipe(map(withPasswordState));
  }

  /**
   * Whoever asks with the same token gets the same session, until the vault locks: a saver unlocks it once for
   * the sign-in and for the approval of another one. What failed is asked again.
   */
  authenticateWithBioToken(token: string, uuid: string): Observable<AuthSession> {
    if (this.unlocked?.token !== token || this.unlocked.uuid !== uuid) {
      const session$ = this.http
        .post<Authentication | null>(
          this.url(START_PATHS.bioAuthenticate),
          { token, uuid },
          { context: expecting(optional(SIGNED_IN)) },
        )
        .pipe(
          filter(session => !!session),
          map(session => ({ ...session, isPwdSecure: true })),
          shareReplay(1),
        );
      this.unlocked = { token, uuid, session$ };
    }
    return this.unlocked.session$;
  }

  forgetUnlockedSession(): void {
    this.unlocked = undefined;
  }

  /** The token with which this device signs the saver in by face or fingerprint. */
  getBioToken(uuid: string): Observable<{ token: string }> {
    return this.http.post<{ token: string }>(this.url(START_PATHS.bioToken), { uuid });
  }

  getVirtualKeyboard(keyboardParam: KeyboardParam = KEYBOARD): Observable<VirtualKeyboard> {
    return this.http.get<VirtualKeyboard>(this.url(START_PATHS.virtualKeyboard), {
      params: { ...keyboardParam },
      context: expecting({ id: 'string', image: 'string' }),
      headers: this.version,
    });
  }

  /** The digits of a keypad, spoken, in the order of its keys. */
  getSounds(id: string): Observable<{ sounds: string[] }> {
    return this.http.get<{ sounds: string[] }>(this.url(START_PATHS.virtualKeyboardSounds, { id }), {
      context: expecting({ sounds: ['string'] }),
    });
  }

  /** How often a password was wrong for this identifier. */
  authenticateFails(login: string): Observable<number> {
    return this.http.get<number>(this.url(START_PATHS.loginEchecs), {
      params: { login },
      context: expecting('number'),
    });
  }

  /** The identifier that belongs to a token of the partner Benify. */
  getBenifyLogin(token: string): Observable<{ login: string }> {
    return this.http.get<{ login: string }>(this.url(START_PATHS.benify, { token }));
  }

  // Session

  /** A gateway may answer 401 in the back end's place where nobody is signed in. */
  isSessionValid(): Observable<WithPasswordState<SessionCheck>> {
    return this.http
      .get<SessionCheck>(this.url(START_PATHS.session), { observe: 'response', context: keepOnNavigation() })
      .pipe(
        map(withPasswordState),
        catchError((failure: HttpErrorResponse) =>
          failure.status === 401
            ? of({ isAuthenticated: false as const, isPwdSecure: true })
            : throwError(() => failure),
        ),
      );
  }

  /** Drops what the back end keeps of journeys that were begun. */
  abortSession(): Observable<unknown> {
    return this.http.post(this.url(START_PATHS.sessionAbort), null);
  }

  logout(): Observable<unknown> {
    return this.http.post(this.url(START_PATHS.logout), null);
  }

  postConnexionReussie(event: ConnexionReussieDto): Observable<unknown> {
    return this.http.post(this.url(START_PATHS.connexionReussie), { ...event, deviceUserId: event.uuid });
  }

  // Passwords and identifiers

  changePassword(change: PasswordChange): Observable<unknown> {
    return this.http.post(this.url(START_PATHS.changerMotDePasseVirtualKeyboard), change);
  }

  changerMotDePasseToken(reset: PasswordReset): Observable<unknown> {
    return this.http.post(this.url(START_PATHS.changerMotDePasse), reset);
  }

  forgetLogin(request: ForgottenLoginMail & { urlSite: string; langSite: string }): Observable<unknown> {
    return this.http.post(this.url(START_PATHS.loginPerduMail), request);
  }

  /** Null when the saver was found and his identifier will be sent to him. */
  getForgottenLogin(request: ForgottenLogin): Observable<{ login: string } | null> {
    return this.http.post<{ login: string } | null>(this.url(START_PATHS.loginPerdu), request);
  }

  resetForgottenPassword(request: ForgottenPassword): Observable<ForgottenPasswordAnswer> {
    return this.http.post<ForgottenPasswordAnswer>(this.url(START_PATHS.resetPassword), request, {
      context: expecting({}),
    });
  }

  getForgottenPassword(request: PasswordByPost): Observable<PasswordByPostAnswer> {
    return this.http.post<PasswordByPostAnswer>(this.url(START_PATHS.passwordPerdu), request);
  }

  sendForgottenPasswordByPost(request: { reference: string }): Observable<{ dateEnvoi: string }> {
    return this.http.post<{ dateEnvoi: string }>(this.url(START_PATHS.renouvellementMotDePasse), request);
  }

  // Ways to other sites

  getTempToken(): Observable<{ generatedToken: string }> {
    return this.http.get<{ generatedToken: string }>(this.url(START_PATHS.ssoTempToken));
  }

  getTokenForNewSite(token: string): Observable<WithPasswordState<{ token: string }>> {
    return this.http
      .get<{ token: string }>(this.url(START_PATHS.ssoRedirectNew, { token }), { observe: 'response' })
      .pipe(map(withPasswordState));
  }

  getZorbanToken(): Observable<{ token: string }> {
    return this.http.get<{ token: string }>(this.url(START_PATHS.ssoZorban));
  }

  getFerunToken(request: FerunRequest): Observable<{ data: string }> {
    return this.http.post<{ data: string }>(this.url(START_PATHS.ssoFerun), request);
  }

  getTokenLinkedAccount(username: string): Observable<{ token: string }> {
    return this.http.get<{ token: string }>(this.url(START_PATHS.ssoLinkedAccount), { params: { username } });
  }

  private get version() {
    return { 'X-vuxo-version': this.config.versionVuxo ?? '' };
  }
}

/** The body, with what the headers say of the password. */
export function withPasswordState<T>({ body, headers }: HttpResponse<T>): WithPasswordState<T> {
  return { ...body!, isPwdSecure: headers.get('X-secure-pwd') !== 'MUST_SECURE' };
}
