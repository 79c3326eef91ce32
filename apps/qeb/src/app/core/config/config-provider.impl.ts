import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { type Configuration, Tcc } from '@zuv/models';
import { API_CONFIG } from '@zuv/services';
import { filter, map, type Observable } from 'rxjs';
import { ConfigDeviceInfoRequest } from './config.action';
import type { DeviceInfo } from './config.service';
import { ConfigState } from './config.state';

/** The run-time configuration, read-only. Values are undefined until it is loaded. */
@Injectable()
export class ConfigProviderImpl {
  private readonly store = inject(Store);
  private readonly backEnd = inject(API_CONFIG);

  /** Edition code, see `Tcc`. */
  get configTCC(): string | undefined {
    return this.config?.tcc;
  }

  get idTc(): string | undefined {
    return this.config?.idTc;
  }

  get qebBaseUrl(): string | undefined {
    return this.config?.qebBaseUrl;
  }

  get wesaveUrl(): string | undefined {
    return this.config?.wesaveUrl;
  }

  get versionVuxo(): string | undefined {
    return this.config?.versionVuxo;
  }

  /** The site of the edition's asset manager, which has the funds' documents. */
  get societeGestion(): string | undefined {
    return this.configTCC === Tcc.WUZ ? this.config?.societeGestionWuzUrl : this.config?.societeGestionUrl;
  }

  get deviceInfo(): DeviceInfo | undefined {
    return this.store.selectSnapshot(ConfigState.deviceInfo);
  }

  getDeviceInfo(): Observable<DeviceInfo> {
    this.store.dispatch(new ConfigDeviceInfoRequest());
    return this.store.select(ConfigState.deviceInfo).pipe(filter(device => !!device));
  }

  getConfig(): Observable<Configuration | undefined> {
    return this.store.select(ConfigState.config);
  }

  /** Passwords are typed on the drawn keypad. */
  isVirtualKeyboardEnabled(): Observable<boolean> {
    return this.getConfig().pipe(
      filter(config => !!config),
      map(config => config.virtualKeyboardEnabled),
    );
  }

  /** The back-end address in use is already on that domain. */
  hasHost(domain: string): boolean {
    return new URL(this.backEnd.url, location.href).host === domain.toLowerCase();
  }

  private get config(): Configuration | undefined {
    return this.store.selectSnapshot(ConfigState.config);
  }
}
