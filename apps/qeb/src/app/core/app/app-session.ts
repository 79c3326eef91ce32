import { inject } from '@angular/core';
import { type Device, DevicePlatform } from '@zuv/models';
import {
  catchError,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  type Observable,
  of,
  startWith,
  switchMap,
  take,
} from 'rxjs';
import { environment } from '../../../environments/environment';
import { SetTagCloneurInfo } from '../atinternet';
import { ConfigState } from '../config/config.state';
import { isPhone, PLATFORM } from '../device';
import { OnboardingState } from '../onboarding/onboarding.state';
import { AuthLoginRequest } from '../security/auth.action';
import { AuthState } from '../security/auth.state';
import type { SsoLogin } from '../security/security.model';
import { AppSetBiometrics, AppSetHasStoredSession, SkipTouchId } from './app.action';
import { AppNavigation } from './app-navigation';
import { AppState } from './app.state';

interface SaverDevices {
  devices: Device[];
  registeredPush: boolean;
}

const NONE: SaverDevices = { devices: [], registeredPush: false };

/** Selects the devices' slice; empty until the saver's lazy slices are registered. */
const saverDevices = (state: { IndividuDevicesState?: SaverDevices }) => state.IndividuDevicesState ?? NONE;

/** The part of the facade that knows who is signed in, and on what. */
export abstract class AppSession extends AppNavigation {
  readonly platform = inject(PLATFORM);
  /** Name of the running environment. */
  readonly environment = environment.name;

  get isAuthenticated(): boolean {
    return !!this.store.selectSnapshot(AuthState.token);
  }

  get isSso(): boolean {
    return this.store.selectSnapshot(AuthState.isSso);
  }

  get isSsoZere(): boolean {
    return this.store.selectSnapshot(AuthState.isSsoZere);
  }

  get isSsoTirvane(): boolean {
    return this.store.selectSnapshot(AuthState.isSsoTirvane);
  }

  /** An adviser acts in the saver's name. */
  get agentCloneur(): boolean {
    return this.store.selectSnapshot(AuthState.isAgentCloneur);
  }

  get isBiometricsAvailable(): boolean {
    return this.store.selectSnapshot(AppState.biometricsAvailable);
  }

  get hasStoredSession(): boolean {
    return this.store.selectSnapshot(AppState.hasStoredSession);
  }

  get isTouchIdEnabled(): boolean {
    return this.store.selectSnapshot(ConfigState.touchId);
  }

  get isTouchIdBypassed(): boolean {
    return !!this.store.selectSnapshot(OnboardingState.marks).touchIdBypassed;
  }

  get doneWithCgu(): boolean {
    return !!this.store.selectSnapshot(OnboardingState.marks).skipCgu;
  }

  get currentDevice(): Device | undefined {
    const uuid = this.store.selectSnapshot(ConfigState.deviceInfo)?.uuid;
    return uuid ? this.devices.find(device => device.uuid === uuid) : undefined;
  }

  /** The saver already uses the phone application. */
  get hasInstalledApp(): boolean {
    return this.devices.some(({ platform }) => platform !== DevicePlatform.WEB);
  }

  get pushRegistered(): boolean {
    return this.store.selectSnapshot(saverDevices).registeredPush;
  }

  getAuthToken(): Observable<string | null> {
    return this.store.select(AuthState.token);
  }

  isAuthenticatedAndAuthorized(): Observable<boolean> {
    return this.store.select(AuthState.authentication).pipe(
      filter(Boolean),
      switchMap(() => this.getAuthToken()),
      filter(Boolean),
      map(() => true),
      startWith(false),
    );
  }

  /** A token that the back end refuses gives no value: it is recorded under "AuthenticationError". */
  setAuthTokenForSsoAccess(sso: SsoLogin): Observable<boolean> {
    return this.store.dispatch(new AuthLoginRequest(sso)).pipe(
      switchMap(() => this.getAuthToken()),
      filter(Boolean),
      take(1),
      map(() => true),
      catchError(() => of(false)),
    );
  }

  setTagCloneurInfo(agentCloneur: boolean): void {
    this.store.dispatch(new SetTagCloneurInfo(agentCloneur));
  }

  setBiometricsAvailable(available: boolean, kind: string | null, hasStoredSession: boolean): void {
    this.store.dispatch([
      new AppSetBiometrics({ available, kind }),
      new AppSetHasStoredSession(hasStoredSession),
    ]);
  }

  skipTouchId(): Observable<void> {
    return this.store.dispatch(new SkipTouchId());
  }

  getAppObsolete(): Observable<boolean> {
    return this.store.select(AppState.appToUpdate);
  }

  isPlatformSmartphone(): Observable<boolean> {
    return of(isPhone(this.platform));
  }

  getCurrentDevice(): Observable<Device | undefined> {
    return combineLatest([this.store.select(saverDevices), this.store.select(ConfigState.deviceInfo)]).pipe(
      map(() => this.currentDevice),
      distinctUntilChanged(),
    );
  }

  getHasFcmToken(): Observable<boolean> {
    return this.store
      .select(saverDevices)
      .pipe(
        map(({ devices }) =>
          devices.some(({ platform, hasFcmToken }) => platform !== DevicePlatform.WEB && hasFcmToken),
        ),
      );
  }

  private get devices(): Device[] {
    return this.store.selectSnapshot(saverDevices).devices;
  }
}
