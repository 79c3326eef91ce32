import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Configuration } from '@zuv/models';
import { API_CONFIG } from '@zuv/services';
import { filter, map, type Observable } from 'rxjs';
import { ConfigDeviceInfoRequest } from './config.action';
import type { ConfigProvider, DeviceInfo } from './config.provider';
import { ConfigState } from './config.state';

@Injectable()
export class ConfigProviderImpl implements ConfigProvider {
  private readonly store = inject(Store);
  private readonly backEnd = inject(API_CONFIG);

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

  isVirtualKeyboardEnabled(): Observable<boolean> {
    return this.getConfig().pipe(
      filter(config => !!config),
      map(config => config.virtualKeyboardEnabled),
    );
  }

  hasHost(domain: string): boolean {
    return new URL(this.backEnd.url, location.href).host === domain.toLowerCase();
  }

  private get config(): Configuration | undefined {
    return this.store.selectSnapshot(ConfigState.config);
  }
}
