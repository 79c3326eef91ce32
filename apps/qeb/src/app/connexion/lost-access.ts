import { inject } from '@angular/core';
import type { ResetForm } from '@ngxs/form-plugin';
import { Actions, type ActionType, ofActionCompleted, ofActionSuccessful, Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type { ConfirmOperationParams } from '@zuv/models';
import { map, merge, type Observable, take } from 'rxjs';
import { ErrorSecurityEnum } from '../core/error-handler/error-codes';
import { AddZuvError, toZuvError } from '../core/error-handler/zuv-error';
import {
  IndividuDeviceRecoveryConfirmationRequest,
  IndividuDeviceRecoveryConfirmationSuccess,
  IndividuDeviceRecoveryValidationRequest,
  IndividuDeviceRecoveryValidationSuccess,
} from '../core/individu/device-recovery.action';
import {
  IndividuConfirmOperation,
  IndividuConfirmOperationSuccess,
  ResetPhoneLocally,
} from '../core/individu/individu.action';
import {
  IndividuMobileRecoveryConfirmationRequest,
  IndividuMobileRecoveryConfirmationSuccess,
  IndividuMobileRecoveryValidationRequest,
  IndividuMobileRecoveryValidationSuccess,
} from '../core/individu/individu-mobile.action';
import { SaverStores } from '../core/saver-stores';
import {
  ChangerMotDePasseTokenRequest,
  ForgetLoginRequest,
  GetForgottenLoginRequest,
  GetForgottenPasswordRequest,
  ResetForgottenPasswordRequest,
  SendForgottenPasswordByPostRequest,
} from '../core/security/password.action';
import {
  AuthChangePasswordSecurityError,
  ChangerMotDePasseTokenSuccess,
  ForgetLoginSuccess,
  GetForgottenLoginSuccess,
  GetForgottenPasswordSuccess,
  ResetForgottenPasswordSuccess,
  SendForgottenPasswordByPostSuccess,
} from '../core/security/password-outcome.action';
import type {
  ForgottenLogin,
  ForgottenLoginMail,
  ForgottenPassword,
  ForgottenPasswordAnswer,
  PasswordByPost,
  PasswordByPostAnswer,
  PasswordReset,
} from '../core/security/security.model';
import type { RecoveryCode, RecoveryEvent, RecoveryIdentity } from './two-step-recovery/recovery.model';
import type { RecoveryFormsModel } from './state/recovery-forms.state';

type ActionClass<T> = new (...args: never[]) => T;

interface RecoveryForms {
  MultifactorRecoveryForms: RecoveryFormsModel;
  MobileRecoveryForms: RecoveryFormsModel;
}

/** The part of the facade that lets those back in who have lost something. */
export abstract class LostAccess {
  protected readonly store = inject(Store);
  protected readonly actions = inject(Actions);
  private readonly savers = inject(SaverStores);

  // Identifier and password

  forgetLogin(credentials: ForgottenLoginMail): Observable<ForgetLoginSuccess> {
    return this.send(new ForgetLoginRequest(credentials), ForgetLoginSuccess);
  }

  /** `payload` is null when the identifier will be sent. */
  getForgottenLogin(credentials: ForgottenLogin): Observable<GetForgottenLoginSuccess> {
    return this.send(new GetForgottenLoginRequest(credentials), GetForgottenLoginSuccess);
  }

  resetForgottenPwd(credentials: Omit<ForgottenPassword, 'codeLangue'>): Observable<ForgottenPasswordAnswer> {
    const codeLangue = this.store.selectSnapshot(GlossimState.languageCode) || 'fr';
    return this.send(
      new ResetForgottenPasswordRequest({ ...credentials, codeLangue }),
      ResetForgottenPasswordSuccess,
    ).pipe(map(({ payload }) => payload));
  }

  /** Where a password by post would go. */
  getForgottenPassword(credentials: PasswordByPost): Observable<PasswordByPostAnswer> {
    return this.send(new GetForgottenPasswordRequest(credentials), GetForgottenPasswordSuccess).pipe(
      map(({ payload }) => payload),
    );
  }

  /** Sends it there. */
  sendForgottenPasswordByPost(reference: string): Observable<{ dateEnvoi: string }> {
    return this.send(
      new SendForgottenPasswordByPostRequest({ reference }),
      SendForgottenPasswordByPostSuccess,
    ).pipe(map(({ payload }) => payload));
  }

  /** False when the new password is refused. */
  resetPassword(reset: PasswordReset): Observable<boolean> {
    const answers = merge(
      this.successes(ChangerMotDePasseTokenSuccess).pipe(map(() => true)),
      this.successes(AuthChangePasswordSecurityError).pipe(map(() => false)),
    );
    this.store.dispatch(new ChangerMotDePasseTokenRequest(reset));
    return answers.pipe(take(1));
  }

  // Second factor and mobile

  get multiFactorValidationForm(): RecoveryIdentity {
    return this.forms('MultifactorRecoveryForms').validationForm.model!;
  }

  get multiFactorConfirmationForm(): RecoveryCode {
    return this.forms('MultifactorRecoveryForms').confirmationForm.model!;
  }

  get mobileValidationForm(): RecoveryIdentity {
    return this.forms('MobileRecoveryForms').validationForm.model!;
  }

  get mobileConfirmationForm(): RecoveryCode {
    return this.forms('MobileRecoveryForms').confirmationForm.model!;
  }

  resetMultiFactorConfirmationForm(idEvt: string, numeroOperation: number): Observable<void> {
    return this.resetConfirmation('MultifactorRecoveryForms', idEvt, numeroOperation);
  }

  resetMobileConfirmationForm(idEvenement: string, numeroOperation: number): Observable<void> {
    return this.resetConfirmation('MobileRecoveryForms', idEvenement, numeroOperation);
  }

  deviceRecoveryValidation(validation: RecoveryIdentity): Observable<RecoveryEvent> {
    return this.sendToSaver(
      new IndividuDeviceRecoveryValidationRequest({ ...validation }),
      IndividuDeviceRecoveryValidationSuccess,
    );
  }

  deviceRecoveryConfirmation(confirmation: RecoveryIdentity & RecoveryCode): Observable<unknown> {
    return this.sendToSaver(
      new IndividuDeviceRecoveryConfirmationRequest({ ...confirmation }),
      IndividuDeviceRecoveryConfirmationSuccess,
    );
  }

  mobileRecoveryValidation(validation: RecoveryIdentity): Observable<RecoveryEvent> {
    return this.sendToSaver(
      new IndividuMobileRecoveryValidationRequest({ ...validation }),
      IndividuMobileRecoveryValidationSuccess,
    );
  }

  mobileRecoveryConfirmation(confirmation: RecoveryIdentity & RecoveryCode): Observable<unknown> {
    return this.sendToSaver(
      new IndividuMobileRecoveryConfirmationRequest({ ...confirmation }),
      IndividuMobileRecoveryConfirmationSuccess,
    );
  }

  confirmOperation(param: ConfirmOperationParams): Observable<RecoveryEvent> {
    return this.sendToSaver(new IndividuConfirmOperation(param), IndividuConfirmOperationSuccess).pipe(
      take(1),
    );
  }

  /** No mobile counts as confirmed any more. */
  resetPhoneLocally(): Observable<void> {
    const done = this.actions.pipe(
      ofActionCompleted(ResetPhoneLocally),
      take(1),
      map(() => undefined),
    );
    this.store.dispatch(new ResetPhoneLocally());
    return done;
  }

  /** Dispatches at once, subscribed or not, and emits every later success action. */
  protected send<T>(request: object, success: ActionClass<T>): Observable<T> {
    this.store.dispatch(request);
    return this.successes(success);
  }

  /** Like `send`, after loading the saver's slices, which a signed-out visitor doesn't have yet. */
  private sendToSaver<T>(request: object, success: ActionClass<T>): Observable<T> {
    this.savers.load().then(
      () => this.store.dispatch(request),
      (error: unknown) =>
        this.store.dispatch(new AddZuvError(toZuvError(ErrorSecurityEnum.SECURITY_RECOVERY_2FA, error))),
    );
    return this.successes(success);
  }

  private successes<T>(success: ActionClass<T>): Observable<T> {
    return this.actions.pipe(ofActionSuccessful(success as unknown as ActionType)) as Observable<T>;
  }

  /** Read by name: these slices are registered by the recovery pages' routes. */
  private forms(name: keyof RecoveryForms): RecoveryFormsModel {
    return this.store.selectSnapshot((state: RecoveryForms) => state[name]);
  }

  private resetConfirmation(name: keyof RecoveryForms, idEvt: string, numeroOperation: number) {
    const value = { code: '', idEvt, numeroOperation };
    // A plain action: importing `ResetForm` would pull the forms library into the first chunk.
    const reset: ResetForm & { type: string } = {
      type: '[Forms] Reset Form',
      payload: { path: `${name}.confirmationForm`, value },
    };
    return this.store.dispatch(reset);
  }
}
