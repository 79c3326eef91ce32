import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { PushMessage } from '../device';

/** Push messages of the signed-in saver's device. */
export interface PushProvider {
  /** The message that waits for an answer; null when there is none. */
  readonly notification$: Observable<PushMessage | null>;
  setupNativePushNotifications(uuid: string, idDevice: string): Promise<void>;
  setupWebPushNotifications(uuid: string, idDevice: string): Promise<void>;
}

export const PUSH_PROVIDER = new InjectionToken<PushProvider>('PUSH_PROVIDER');

/** Push approval counts as skipped until the next sign-in. */
export class PushBypassRequest {
  static readonly type = '[Push] Bypass Request';
}
