import { inject, Injectable, type Signal } from '@angular/core';
import { Actions, ofActionCompleted } from '@ngxs/store';
import {
  type ConfirmOperationParams,
  type ConfirmOperationResponseDto,
  type Device,
  type DeviceUpdate,
  type IndividuProfil,
  StatutCoord,
} from '@zuv/models';
import { catchError, finalize, map, type Observable, of, take, throwError } from 'rxjs';
import { AppState } from '../core/app/app.state';
import { DeviceUpdates } from '../core/individu/device-updates';
import {
  IndividuDevicesRequest,
  IndividuDevicesSuccess,
  IndividuDeviceUpdateRequest,
} from '../core/individu/devices.action';
import { IndividuDevicesState } from '../core/individu/individu-devices.state';
import {
  IndividuAddEmail,
  IndividuCancelOperationRequest,
  IndividuCGUDecision,
  IndividuMajTelPortableRequest,
  IndividuMajTelPortableSucess,
} from '../core/individu/individu.action';
import { IndividuState } from '../core/individu/individu.state';
import { type NumberOnFile, numberOnFile } from '../core/individu/mobile-change/number-on-file';
import { IndividuRequest } from '../core/individu/record.action';
import { SEC_OP_PROVIDER } from '../core/operation/securisation-operation/securisation-operation.provider';
import { PushInitRequest, PushTokenSuccess } from '../core/push/push.action';
import { PushState } from '../core/push/push.state';
import {
  ClearBioTokenRequest,
  ClearBioTokenSuccess,
  GetBioTokenRequest,
  GetBioTokenSuccess,
} from '../core/security/biometric.action';
import { AuthChangePasswordSuccess } from '../core/security/password.action';
import { Requests } from '../core/store/requests';
import { isActivePhone } from './devices/device-rules';
import { OnboardingRoutes } from './onboarding-routes';
import { OnboardingSteps } from './onboarding-steps';

/** Every request leaves at the call. Its stream gives one answer, or fails, or ends without one: it never hangs. */
@Injectable()
export class OnboardingProviderImpl extends OnboardingSteps {
  private readonly actions = inject(Actions);
  private readonly requests = inject(Requests);
  private readonly deviceUpdates = inject(DeviceUpdates);
  private readonly operations = inject(SEC_OP_PROVIDER);
  private readonly profile$ = this.store.select(IndividuState.individuProfilDto);

  /** Follows every list that arrives, whoever has asked for it. */
  readonly devices: Signal<Device[]> = this.store.selectSignal(IndividuDevicesState.devices);
  /** "faceid", "touchid" or "none". */
  readonly biometricTypeInUse: Signal<string | null> = this.store.selectSignal(AppState.biometricTypeInUse);

  // Terms, password and contact details

  /** Answers after the reload of the record. Accepted terms stay accepted when that fails. */
  saveCgu(): Observable<unknown> {
    return this.store
      .dispatch(new IndividuCGUDecision())
      .pipe(catchError((error: unknown) => (this.hasCGUSigned() ? of(undefined) : throwError(() => error))));
  }

  /** For a change of password that has just been accepted: the reload that follows it has ended, well or not. */
  afterPasswordChange(): Observable<unknown> {
    return this.actions.pipe(ofActionCompleted(AuthChangePasswordSuccess), take(1));
  }

  addEmail(mail: string): Observable<void> {
    const isOnFile = mail === this.facts.profile.email;
    return this.store.dispatch(
      isOnFile ? new IndividuRequest(true) : new IndividuAddEmail({ idEmail: null, mail }),
    );
  }

  cancelEmail(): Observable<void> {
    const { mailConfirmed, profile } = this.facts;
    return this.cancel(mailConfirmed ? null : profile.idPcoEmail);
  }

  /** Tells whether the number was entered as a French one and is known as one from overseas. */
  addMobile(mobile: string): Observable<boolean> {
    return this.requests
      .ask(new IndividuMajTelPortableRequest({ mobile, idMobile: null }), IndividuMajTelPortableSucess)
      .pipe(map(({ domTelRecognized }) => domTelRecognized));
  }

  cancelMobile(): Observable<void> {
    return this.cancel(this.flagConfirmTelPortable ? null : this.facts.profile.idPcoTelPortable);
  }

  getIndividuMobileInfo(): Observable<NumberOnFile> {
    return this.profile$.pipe(map(numberOnFile));
  }

  getIndividuMobileObligatoireInfo(): Observable<
    Pick<IndividuProfil, 'flagTelPortableObligatoire' | 'flagSuspensionMobileObligatoire'>
  > {
    return this.profile$.pipe(
      map(profile => ({
        flagTelPortableObligatoire: !!profile?.flagTelPortableObligatoire,
        flagSuspensionMobileObligatoire: !!profile?.flagSuspensionMobileObligatoire,
      })),
    );
  }

  getIndividuPending(): Observable<boolean> {
    return this.store.select(IndividuState.pending);
  }

  getMobile(): Observable<string | null | undefined> {
    return this.store.select(IndividuState.individuMobile);
  }

  /** Whether the number is confirmed. */
  getMobileStatut(): Observable<boolean> {
    return this.profile$.pipe(map(profile => profile?.statutTelPortable === StatutCoord.INTEG));
  }

  // Biometrics

  /** Answers also when the back end doesn't take note: the choice holds on this phone. */
  saveBiometrics(biometrics: boolean): Observable<unknown> {
    const { device } = this.facts;
    return device
      ? this.store.dispatch(new IndividuDeviceUpdateRequest({ id: device.id, biometrics }))
      : of(true);
  }

  /** Answers once the token lies in the vault. */
  dispatchBioTokenRequest(): Observable<unknown> {
    return this.requests.ask(new GetBioTokenRequest(), GetBioTokenSuccess);
  }

  dispatchClearBioTokenRequest(): Observable<unknown> {
    return this.requests.ask(new ClearBioTokenRequest(), ClearBioTokenSuccess);
  }

  // Devices

  updateDevice(update: DeviceUpdate): Observable<Device> {
    return this.deviceUpdates.save(update);
  }

  getDevices(): Observable<Device[]> {
    return this.requests
      .ask(new IndividuDevicesRequest(), IndividuDevicesSuccess)
      .pipe(map(({ payload }) => payload));
  }

  getDevice(uuid: string): Observable<Device | undefined> {
    return this.getDevices().pipe(map(devices => devices.find(device => device.uuid === uuid)));
  }

  /** Goes home when a phone approves the saver's sign-ins by now. */
  refreshDevices(): void {
    this.app.setLoading(true);
    this.store.dispatch(new IndividuRequest());
    this.getDevices()
      .pipe(finalize(() => this.app.setLoading(false)))
      .subscribe(devices => devices.some(isActivePhone) && this.leave(OnboardingRoutes.DASHBOARD));
  }

  /** Sends the saver his code. */
  confirmOperation(kinds: ConfirmOperationParams): Observable<ConfirmOperationResponseDto> {
    return this.operations.confirmOperation(kinds);
  }

  /** Registers this phone for push messages, after asking the saver if need be. No answer without a token. */
  initPushNotification(): Observable<PushTokenSuccess> {
    const { device } = this.facts;
    const fcmToken = this.store.selectSnapshot(PushState.fcmToken);
    const request =
      fcmToken && device && !device.hasFcmToken
        ? new PushTokenSuccess({ fcmToken, uuid: device.uuid, idDevice: device.id })
        : new PushInitRequest();
    return this.requests.ask(request, PushTokenSuccess);
  }

  private cancel(idPco: string | null | undefined): Observable<void> {
    return this.store.dispatch(new IndividuCancelOperationRequest(idPco ?? null));
  }
}
