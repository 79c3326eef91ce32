import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Device, DeviceUpdate } from '@zuv/models';
import { type ConnexionsPage, IndividuDevicesService } from '@zuv/services';
import {
  catchError,
  defer,
  filter,
  from,
  lastValueFrom,
  type Observable,
  of,
  switchMap,
  tap,
  throwError,
  throwIfEmpty,
} from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ConfigState } from '../../core/config/config.state';
import { isPhone, PLATFORM, PUSH_MESSAGES } from '../../core/device';
import { DeviceUpdates } from '../../core/individu/device-updates';
import {
  IndividuDeviceDeleteRequest,
  IndividuDeviceDeleteSuccess,
  IndividuDevicesRequest,
} from '../../core/individu/devices.action';
import { IndividuDevicesState } from '../../core/individu/individu-devices.state';
import { IndividuRequest } from '../../core/individu/record.action';
import { PUSH_PROVIDER } from '../../core/push/push.provider';
import { PushState } from '../../core/push/push.state';
import {
  ClearBioTokenRequest,
  GetBioTokenRequest,
  GetBioTokenSuccess,
} from '../../core/security/biometric.action';
import { AuthState } from '../../core/security/auth.state';
import { Requests } from '../../core/store/requests';
import { log } from '../../core/utils/log';
import { VaultService } from '../../core/vault/vault.service';

/** The saver's devices and past sign-ins. Each stream fails with its request. */
@Injectable({ providedIn: 'root' })
export class ProfilDevices {
  private readonly app = inject(APP_PROVIDER);
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly updates = inject(DeviceUpdates);
  private readonly service = inject(IndividuDevicesService);
  private readonly push = inject(PUSH_PROVIDER);
  private readonly messages = inject(PUSH_MESSAGES);
  private readonly vault = inject(VaultService);
  private readonly isPhone = isPhone(inject(PLATFORM));

  get pushEnabled(): boolean {
    return this.store.selectSnapshot(ConfigState.pushEnabled);
  }

  getDevices(): Observable<Device[]> {
    return this.requests.follow(new IndividuDevicesRequest(), IndividuDevicesState.devices);
  }

  getConnexions(page: number, size: number): Observable<ConnexionsPage> {
    return this.service.getConnexions(page, size);
  }

  updateDevice(update: DeviceUpdate): Observable<Device> {
    return this.updates.save(update);
  }

  /**
   * An update of what reaches a device by push message. This phone is registered first when it is to be reached. Without
   * a token or the saver's permission nothing is sent. A refusal is an answer too: he has just read what it means.
   */
  updatePush(update: DeviceUpdate, isOn: boolean): Observable<unknown> {
    const current = this.app.currentDevice;
    if (current?.id !== update.id) return this.updateDevice(update);
    const fcmToken = () => this.store.selectSnapshot(PushState.fcmToken) ?? undefined;
    const isReached = async () => {
      await this.push.setupNativePushNotifications(current.uuid, current.id);
      // A phone gets a token without permission too.
      return !!fcmToken() && !!this.app.currentDevice?.hasFcmToken && this.push.isAllowed();
    };
    return defer(async () => !isOn || isReached()).pipe(
      switchMap(isDue =>
        isDue
          ? this.updateDevice({ ...update, fcmToken: fcmToken() })
          : from(this.messages.permission()).pipe(filter(answer => answer !== 'granted')),
      ),
    );
  }

  /** Whether a device approves the saver's sign-ins. A phone that has lost its permission is asked for it on the way. */
  update2fa(id: string, is2FAActive: boolean): Observable<unknown> {
    const registers = is2FAActive && this.app.currentDevice?.id === id;
    return defer(async () => this.isPhone && !registers && this.regainPermission()).pipe(
      catchError(() => of(null)), // the change is made whatever becomes of the question
      switchMap(() =>
        this.updatePush({ id, is2FAActive, type2FA: is2FAActive ? 'PUSH' : 'NONE' }, is2FAActive),
      ),
    );
  }

  private async regainPermission(): Promise<void> {
    if ((await this.messages.permission()) === 'granted') return;
    log.info('[FIREBASE] permission lost, ask again!');
    await this.messages.askPermission();
  }

  /** The saver's record tells what follows from his trust; the change stands if it can't be read anew. */
  updateConfiance(update: DeviceUpdate): Observable<Device> {
    return this.updateDevice(update).pipe(tap(() => this.store.dispatch(new IndividuRequest(true))));
  }

  deleteDevice(id: string): Observable<unknown> {
    return this.requests.ask(new IndividuDeviceDeleteRequest(id), IndividuDeviceDeleteSuccess);
  }

  /** For the current device. A phone that gets no token is not left marked as signing in by itself. */
  saveBiometrics(biometrics: boolean): Observable<unknown> {
    const device = this.app.currentDevice;
    if (!device || device.biometrics === biometrics) return of(true);
    const save = (biometrics: boolean) => this.updateDevice({ id: device.id, biometrics });
    if (!biometrics) return save(false).pipe(switchMap(() => this.forgetSignIn()));
    return save(true).pipe(
      switchMap(() =>
        this.requests.ask(new GetBioTokenRequest(), GetBioTokenSuccess).pipe(
          throwIfEmpty(),
          catchError(error => save(false).pipe(switchMap(() => throwError(() => error)))),
        ),
      ),
    );
  }

  /** On a phone that savers share, the vault may sign in another one by now. */
  private async forgetSignIn(): Promise<void> {
    const owner = await this.vault.owner();
    const login = this.store.selectSnapshot(AuthState.authentication)?.login;
    if (owner === null || owner === login)
      await lastValueFrom(this.store.dispatch(new ClearBioTokenRequest()));
  }
}
