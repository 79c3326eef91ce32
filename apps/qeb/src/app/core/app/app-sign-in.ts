import { inject, Injector } from '@angular/core';
import { filter, type Observable, switchMap } from 'rxjs';
import { ConfigState } from '../config/config.state';
import { IndividuDeviceRegisterPushRequest } from '../individu/devices.action';
import {
  Push2faNotificationComplete,
  PushBypassSmsRequest,
  PushClearNotification,
} from '../push/push.action';
import { GetTempToken } from '../security/hand-off.action';
import { log } from '../utils/log';
import { AppFeatures } from './app-features';

/** The part of the facade that proves who the saver is: here, on his phone, and towards our other sites. */
export abstract class AppSignIn extends AppFeatures {
  protected readonly injector = inject(Injector);

  /** The saver has just proved the mobile number: the first-login wizard need not ask again. */
  byPassSms(): void {
    this.store.dispatch(new PushBypassSmsRequest());
  }

  /** Of a click in HTML from outside: a link to the web portal opens it signed in. */
  doSso(event: Event): void {
    const link = event.target instanceof Element ? event.target.closest('a') : null;
    const path = link && this.portalPath(link.href);
    if (path) {
      event.preventDefault();
      this.store.dispatch(new GetTempToken(path));
    }
  }

  /** This device can be reached by push messages. */
  registerPush(): void {
    this.store.dispatch(new IndividuDeviceRegisterPushRequest());
  }

  /** Answers a sign-in somewhere else. Fails when the answer didn't arrive. */
  complete2FALogin(jti: string, valid: boolean, token?: string): Observable<unknown> {
    return this.store.dispatch(new Push2faNotificationComplete({ jti, valid, token }));
  }

  clearNotification(): void {
    this.store.dispatch(new PushClearNotification());
  }

  /** Only once this device signs the saver in by face or fingerprint. */
  getActivationTouchId(): Observable<true> {
    return this.store.select(ConfigState.touchId).pipe(
      switchMap(async touchId => {
        const { VaultService } = await import('../vault/vault.service');
        const vault = this.injector.get(VaultService);
        const available = await vault.isBiometricsAvailable();
        const stored = await vault.hasStoredSession();
        log.info(`Touch ID: allowed ${touchId}, available ${available}, session stored ${stored}`);
        return touchId && available && stored;
      }),
      filter((isActive): isActive is true => isActive),
    );
  }

  /** What the web portal is asked for, or null for an address somewhere else. */
  private portalPath(address: string): string | null {
    const portal = this.store.selectSnapshot(ConfigState.qebBaseUrl);
    const [page = '', path] = address.split('#');
    const isPortal = !!portal && page.replace(/\/$/, '') === portal.replace(/\/$/, '');
    return isPortal && path ? path : null;
  }
}
