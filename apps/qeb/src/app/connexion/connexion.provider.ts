import { InjectionToken } from '@angular/core';
import type { Authentication, Configuration, Credential, Individu, PushWait } from '@zuv/models';
import type { Observable } from 'rxjs';
import type {
  ConfirmOperationParams,
  ConfirmOperationResponseDto,
} from '../core/constants/confirm-operation';
import type {
  ForgottenLogin,
  ForgottenLoginMail,
  ForgottenPassword,
  ForgottenPasswordAnswer,
  PasswordByPost,
  PasswordByPostAnswer,
  PasswordReset,
  WithPasswordState,
} from '../core/security/security.model';
import type { SignedIn } from '../core/security/sign-in-road';

/** What the head of the sign-in pages shows. */
export type ConnexionHeaderInput = Pick<Configuration, 'idTc' | 'tcc' | 'labelTc' | 'environment'>;

/** Who somebody says he is who has lost his second factor or his mobile. */
export interface RecoveryIdentity {
  login: string;
  nom: string;
  prenom: string;
  /** "yyyy-MM-dd" */
  dtNaissance: string;
  pays: string;
  codePostal: string;
  /** "+33" */
  prefix: string;
  mobile: string;
  captcha?: string;
}

/** The code that he got, and the event that it belongs to. */
export interface RecoveryCode {
  code: string;
  idEvt: string;
  numeroOperation: number;
}

/** The action that answers: its payload names the event of the code. */
export interface RecoveryEvent {
  payload: ConfirmOperationResponseDto;
}

/**
 * The way of the sign-in pages to everything behind them.
 * Members that ask the back end do so when they are called; `getStorageLogin` and the two sign-ins when somebody listens.
 * A failure gives no value: it is recorded, see `ERROR_PROVIDER`.
 */
export interface ConnexionProvider {
  // Sign-in
  /** An adviser's, for the saver `loginCloneur`. Null when refused: the record "AuthenticationError" says why. */
  authenticate(credential: Credential, loginCloneur?: string): Observable<Authentication | null>;
  /** A saver's. Null as above. `jti` in the answer: he has to approve it on a phone first, see `poll2fa`. */
  authenticateVirtualKeyboard(
    credential: Credential,
  ): Observable<WithPasswordState<Authentication | PushWait> | null>;
  /** How often the password was wrong. */
  authenticateFails(login: string): Observable<number>;
  /** Fetches the code behind the sign-in, while the saver still types. */
  prepareEntry(): void;
  /**
   * All that follows a sign-in, up to the page that the saver wanted. False when he has died: nobody is signed in then.
   * It is made of the next seven members.
   */
  enter(auth: SignedIn): Observable<boolean>;
  updateBaseUrl(auth: Pick<SignedIn, 'domain'>): Observable<true>;
  dispatchLoginSuccess(auth: SignedIn): Observable<void>;
  getIndividu(): Observable<Individu>;
  clearAuthState(): Observable<void>;
  checkAlerteAcquittable(): Observable<void>;
  getRedirectUrl(): Observable<string>;
  redirect(redirectUrl: string): void;

  // Configuration and device
  getConfig(): Observable<Configuration | undefined>;
  getConnexionHeaderInput(): Observable<ConnexionHeaderInput>;
  getRecaptchaEnabled(): Observable<boolean>;
  getRecaptchaPublicKey(): Observable<string>;
  /** `isShown`: whether the calling page shows a captcha. False tells the back end to want none. */
  dispatchEnableCaptchaFromClient(isShown: boolean): Observable<void>;
  /** The identifier that this phone remembers. */
  getStorageLogin(): Observable<string | null>;
  /** The identifier that the partner's token stands for. */
  getBenifyLogin(token: string): Observable<string>;

  // Lost identifier, lost password
  forgetLogin(credentials: ForgottenLoginMail): Observable<unknown>;
  /** `payload` is null when the identifier will be sent. */
  getForgottenLogin(credentials: ForgottenLogin): Observable<{ payload: { login: string } | null }>;
  resetForgottenPwd(credentials: Omit<ForgottenPassword, 'codeLangue'>): Observable<ForgottenPasswordAnswer>;
  /** Where a password by post would go. */
  getForgottenPassword(credentials: PasswordByPost): Observable<PasswordByPostAnswer>;
  /** Sends it there. */
  sendForgottenPasswordByPost(reference: string): Observable<{ dateEnvoi: string }>;
  /** False when the new password is refused. */
  resetPassword(reset: PasswordReset): Observable<boolean>;

  // Approval of a sign-in on a phone, sign-in by face or fingerprint
  /** Asks again and again, until the saver has answered. A refusal or no answer is recorded as "Push2faError". */
  poll2fa(jti: string): Observable<SignedIn>;
  cancelPoll(): void;
  dispatchClearBioToken(): Observable<unknown>;

  // Lost second factor, lost mobile: somebody says who he is, then gives the code that he got
  readonly multiFactorValidationForm: RecoveryIdentity;
  readonly multiFactorConfirmationForm: RecoveryCode;
  resetMultiFactorConfirmationForm(idEvt: string, numeroOperation: number): Observable<unknown>;
  deviceRecoveryValidation(validation: RecoveryIdentity): Observable<RecoveryEvent>;
  deviceRecoveryConfirmation(confirmation: RecoveryIdentity & RecoveryCode): Observable<unknown>;
  readonly mobileValidationForm: RecoveryIdentity;
  readonly mobileConfirmationForm: RecoveryCode;
  resetMobileConfirmationForm(idEvenement: string, numeroOperation: number): Observable<unknown>;
  mobileRecoveryValidation(validation: RecoveryIdentity): Observable<RecoveryEvent>;
  mobileRecoveryConfirmation(confirmation: RecoveryIdentity & RecoveryCode): Observable<unknown>;
  confirmOperation(param: ConfirmOperationParams): Observable<RecoveryEvent>;
  /** No mobile counts as confirmed any more. */
  resetPhoneLocally(): Observable<void>;
}

export const CONNEXION_PROVIDER = new InjectionToken<ConnexionProvider>('CONNEXION_PROVIDER');
