import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Device } from '@zuv/models';
import { distinctUntilChanged, filter, switchMap } from 'rxjs';
import { environment } from '../../environments/environment';
import { APP_PROVIDER } from '../core/app/app.provider';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { isPhone, PLATFORM, SERVICE_WORKER } from '../core/device';
import { IndividuDeviceUpdateRequest } from '../core/individu/devices.action';
import { PushBypassRequest } from '../core/push/push.action';
import { SsoConnexionReussie } from '../core/security/auth.action';
import { AuthState } from '../core/security/auth.state';
import { log } from '../core/utils/log';

/** What the back end is told once a saver is there. */
@Injectable({ providedIn: 'root' })
export class SessionEvents {
  private readonly store = inject(Store);
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly platform = inject(PLATFORM);

  follow(): void {
    this.store
      .select(AuthState.authentication)
      .pipe(filter(session => !!session))
      .subscribe(() => {
        this.reportSso();
        this.keepOfflinePage();
      });
    this.app
      .getCurrentDevice()
      .pipe(
        filter(device => !!device && !isPhone(this.platform)),
        distinctUntilChanged((before, now) => before?.id === now?.id),
        switchMap(device => this.updateBrowserVersion(device!)),
      )
      .subscribe();
  }

  /** Once a session: the event is pending or sent afterwards. */
  private reportSso(): void {
    const { isSso, isSsoZere, isSsoTirvane } = this.app;
    const { pending, updated } = this.store.selectSnapshot(AuthState.connexionReussie);
    if (pending || updated || !(isSso || isSsoZere || isSsoTirvane)) {
      return;
    }
    const Partenaire = isSsoZere ? 'ZERE' : isSsoTirvane ? 'TIRVANE' : 'K9RW';
    this.store.dispatch([
      new SsoConnexionReussie({
        uuid: this.config.deviceInfo?.uuid ?? '',
        typeConnexion: 'SSO',
        site: 'K9RW',
        details: { Partenaire },
      }),
      new PushBypassRequest(),
    ]);
  }

  /** Registers the service worker that serves the offline page; only after the sign-in, to keep that fast. */
  private keepOfflinePage(): void {
    if (environment.production && !isPhone(this.platform)) {
      navigator.serviceWorker?.register(SERVICE_WORKER).catch((error: unknown) => {
        log.warn(`No offline page: ${error}`);
      });
    }
  }

  private async updateBrowserVersion({ id, navigateurVersion, osVersion }: Device): Promise<void> {
    const { default: bowser } = await import('bowser');
    const current = bowser.parse(navigator.userAgent).browser.version;
    if (!current || current === navigateurVersion) {
      return;
    }
    log.info(
      `Navigator version did change since last connection (previous : ${navigateurVersion ?? osVersion} != current ${current}) => Updating version...`,
    );
    log.info('Updating device records...');
    this.store
      .dispatch(new IndividuDeviceUpdateRequest({ id, navigateurVersion: current }))
      .subscribe(() => log.info('Updating device records...OK'));
  }
}
