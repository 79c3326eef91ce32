import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Configuration, START_PATHS } from '@zuv/models';
import { backEndUrl, keepOnNavigation } from '@zuv/services';
import { from, map, type Observable } from 'rxjs';
import { DeviceIdentity, PLATFORM } from '../device';

/** This installation, as every sign-in names it. */
export interface DeviceInfo {
  uuid: string;
  platform: string;
  /** Empty unless the device gives them unasked. */
  country: string;
  city: string;
}

@Injectable({ providedIn: 'root' })
export class ConfigService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();
  private readonly identity = inject(DeviceIdentity);
  private readonly platform = inject(PLATFORM);

  getDeviceInfo(): Observable<DeviceInfo> {
    return from(this.identity.identifier()).pipe(
      map(uuid => ({ uuid, platform: this.platform, country: '', city: '' })),
    );
  }

  getConfig({ uuid, platform }: DeviceInfo): Observable<Configuration> {
    return this.http.get<Configuration>(this.url(START_PATHS.config), {
      params: { uuid, platform },
      context: keepOnNavigation(),
    });
  }
}
