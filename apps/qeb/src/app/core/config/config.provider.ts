import { InjectionToken } from '@angular/core';
import type { Configuration } from '@zuv/models';
import type { Observable } from 'rxjs';

/** This installation, as every sign-in names it. */
export interface DeviceInfo {
  uuid: string;
  platform: string;
  /** Empty unless the device gives them unasked. */
  country: string;
  city: string;
}

/** The run-time configuration, read-only. Values are undefined until it is loaded. */
export interface ConfigProvider {
  /** Edition code, see `Tcc`. */
  readonly configTCC: string | undefined;
  readonly idTc: string | undefined;
  readonly qebBaseUrl: string | undefined;
  readonly wesaveUrl: string | undefined;
  readonly versionVuxo: string | undefined;
  readonly deviceInfo: DeviceInfo | undefined;
  getDeviceInfo(): Observable<DeviceInfo>;
  getConfig(): Observable<Configuration | undefined>;
  /** Passwords are typed on the drawn keypad. */
  isVirtualKeyboardEnabled(): Observable<boolean>;
  /** The back-end address in use is already on that domain. */
  hasHost(domain: string): boolean;
}

export const CONFIG_PROVIDER = new InjectionToken<ConfigProvider>('CONFIG_PROVIDER');
