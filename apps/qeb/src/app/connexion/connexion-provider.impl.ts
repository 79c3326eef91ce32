import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Authentication, Configuration, Credential, Individu, PushWait } from '@zuv/models';
import {
  AsyncSubject,
  catchError,
  defer,
  EMPTY,
  filter,
  map,
  mergeMap,
  type Observable,
  of,
  shareReplay,
  take,
} from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { EnableCaptcha } from '../core/config/config.action';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { isPhone, PLATFORM, PREFERENCES } from '../core/device';
import { ErrorSecurityEnum } from '../core/error-handler/error-codes';
import { AddZuvError, toZuvError } from '../core/error-handler/zuv-error';
import { PushPoll2faCancel, PushPoll2faRequest, PushPoll2faSuccess } from '../core/push/poll.action';
import { Requests } from '../core/store/requests';
import { AuthenticateFailsRequest, AuthenticateFailsSuccess } from '../core/security/auth.action';
import { ClearBioTokenRequest, ClearBioTokenSuccess } from '../core/security/biometric.action';
import type { WithPasswordState } from '../core/security/security.model';
import { SecurityService, withPasswordState } from '../core/security/security.service';
import { type SignedIn, SignInRoad } from '../core/security/sign-in-road';
import { LostAccess } from './lost-access';

/** What the head of the sign-in pages shows. */
export type ConnexionHeaderInput = Pick<Configuration, 'idTc' | 'tcc' | 'labelTc' | 'environment'>;

/**
 * The way of the sign-in pages to everything behind them.
 * Members that ask the back end do so when they are called; `getStorageLogin` and the two sign-ins when somebody listens.
 * A failure gives no value: it is recorded, see `ERROR_PROVIDER`.
 */
@Injectable()
export class ConnexionProviderImpl extends LostAccess {
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly platform = inject(PLATFORM);
  private readonly preferences = inject(PREFERENCES);
  private readonly requests = inject(Requests);
  private readonly road = inject(SignInRoad);
  private readonly security = inject(SecurityService);

  // Sign-in

  /** An adviser's, for the saver `loginCloneur`. Null when refused: the record "AuthenticationError" says why. */
  authenticate(credential: Credential, loginCloneur?: string): Observable<Authentication | null> {
    return this.identify(credential).pipe(
      mergeMap(() => this.security.login(credential, loginCloneur)),
      catchError((failure: HttpErrorResponse) => this.refuse(failure)),
    );
  }

  /** A saver's. Null as above. `jti` in the answer: he has to approve it on a phone first, see `poll2fa`. */
  authenticateVirtualKeyboard(
    credential: Credential,
  ): Observable<WithPasswordState<Authentication | PushWait> | null> {
    return this.identify(credential, ['country', 'city']).pipe(
      mergeMap(() => this.security.loginVirtualKeyboard(credential)),
      map(withPasswordState),
      catchError((failure: HttpErrorResponse) => this.refuse(failure, { body: failure.error ?? undefined })),
    );
  }

  /** How often the password was wrong. */
  authenticateFails(login: string): Observable<number> {
    return this.requests
      .ask(new AuthenticateFailsRequest(login), AuthenticateFailsSuccess)
      .pipe(map(({ payload }) => payload));
  }

  /** Fetches the code behind the sign-in, while the saver still types. */
  prepareEntry(): void {
    this.road.prepare();
  }

  /**
   * All that follows a sign-in, up to the page that the saver wanted. False when he has died: nobody is signed in then.
   * It is made of the next seven members.
   */
  enter(auth: SignedIn): Observable<boolean> {
    return begin(this.road.enter(auth));
  }

  updateBaseUrl(auth: Pick<SignedIn, 'domain'>): Observable<true> {
    return begin(this.road.updateBaseUrl(auth));
  }

  dispatchLoginSuccess(auth: SignedIn): Observable<void> {
    return this.road.dispatchLoginSuccess(auth);
  }

  getIndividu(): Observable<Individu> {
    return this.app.getIndividu();
  }

  clearAuthState(): Observable<void> {
    return this.road.clearAuthState();
  }

  checkAlerteAcquittable(): Observable<void> {
    return this.road.checkAlerteAcquittable();
  }

  getRedirectUrl(): Observable<string> {
    return of(this.road.redirectUrl);
  }

  redirect(redirectUrl: string): void {
    begin(this.road.redirect(redirectUrl));
  }

  // Configuration and device

  getConfig(): Observable<Configuration | undefined> {
    return this.config.getConfig();
  }

  getConnexionHeaderInput(): Observable<ConnexionHeaderInput> {
    return this.loadedConfig().pipe(
      map(({ idTc, tcc, labelTc, environment }) => ({ idTc, tcc, labelTc, environment })),
      shareReplay(1),
    );
  }

  getRecaptchaEnabled(): Observable<boolean> {
    return this.loadedConfig().pipe(map(({ recaptchaEnabled }) => recaptchaEnabled));
  }

  getRecaptchaPublicKey(): Observable<string> {
    return this.loadedConfig().pipe(map(({ recaptchaPublicKey }) => recaptchaPublicKey));
  }

  /** `isShown`: whether the calling page shows a captcha. False tells the back end to want none. */
  dispatchEnableCaptchaFromClient(isShown: boolean): Observable<void> {
    return this.store.dispatch(new EnableCaptcha(isShown));
  }

  /** The identifier that this phone remembers. */
  getStorageLogin(): Observable<string | null> {
    return defer(async () => {
      if (isPhone(this.platform)) {
        return this.preferences.get('login');
      }
      await this.preferences.remove('login');
      return null;
    });
  }

  /** The identifier that the partner's token stands for. */
  getBenifyLogin(token: string): Observable<string> {
    // a token that can't be part of an address is as good as unknown
    return begin(
      defer(() => this.security.getBenifyLogin(token)).pipe(
        map(({ login }) => login),
        catchError(() => EMPTY),
      ),
    );
  }

  // Approval of a sign-in on a phone, sign-in by face or fingerprint

  /** Asks again and again, until the saver has answered. A refusal or no answer is recorded as "Push2faError". */
  poll2fa(jti: string): Observable<SignedIn> {
    return this.send(new PushPoll2faRequest(jti), PushPoll2faSuccess).pipe(map(({ auth }) => auth));
  }

  cancelPoll(): void {
    this.store.dispatch(new PushPoll2faCancel());
  }

  dispatchClearBioToken(): Observable<ClearBioTokenSuccess> {
    return this.send(new ClearBioTokenRequest(), ClearBioTokenSuccess);
  }

  /** Names this device in the credential; a keypad sign-in also says where it is. */
  private identify(credential: Credential, places: ('country' | 'city')[] = []): Observable<unknown> {
    return defer(() => this.config.getDeviceInfo()).pipe(
      take(1),
      map(device => {
        credential.uuid = device.uuid;
        credential.platform = isPhone(this.platform) ? 'app' : 'web';
        places.forEach(place => (credential[place] = device[place]));
      }),
    );
  }

  private refuse(failure: HttpErrorResponse, more: { body?: unknown } = {}): Observable<null> {
    const { message } = (failure.error ?? {}) as { message?: string };
    const record = toZuvError(ErrorSecurityEnum.SECURITY_AUTHENTICATE, failure);
    this.store.dispatch(
      new AddZuvError({ ...record, message: message || failure.message || 'Unknown error', ...more }),
    );
    return of(null);
  }

  private loadedConfig(): Observable<Configuration> {
    return this.getConfig().pipe(filter(config => !!config));
  }
}

/** Subscribes at once, and replays the result to later subscribers. */
function begin<T>(work: Observable<T>): Observable<T> {
  const answer = new AsyncSubject<T>();
  work.subscribe(answer);
  return answer.asObservable();
}
