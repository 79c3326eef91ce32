import { InjectionToken } from '@angular/core';
import { defer, NEVER, type Observable, switchMap } from 'rxjs';
import type { PushMessage, PushPermission } from './push-message.model';

export interface PushMessages {
  permission(): Promise<PushPermission>;
  askPermission(): Promise<PushPermission>;
  /** Shows the phone's settings of this application, where a refusal can be taken back. A browser has no such page. */
  openSettings(): Promise<void>;
  /** Registers this installation. Null where push messages are off; rejects when the saver refused them. */
  token(): Promise<string | null>;
  /** False when there was no token to delete. */
  deleteToken(): Promise<boolean>;
  /** Arrived while the application was in front. */
  readonly received$: Observable<PushMessage>;
  /** Tapped by the saver. In a browser the push worker opens the page itself. */
  readonly tapped$: Observable<PushMessage>;
}

/** The push library is heavy: it is loaded by the first call. */
const webPush = () => import('./web-push');

export const PUSH_MESSAGES = new InjectionToken<PushMessages>('PUSH_MESSAGES', {
  providedIn: 'platform',
  factory: () => ({
    permission: async () => (await webPush()).permission(),
    askPermission: async () => (await webPush()).askPermission(),
    openSettings: () => Promise.resolve(),
    token: async () => (await webPush()).token(),
    deleteToken: async () => (await webPush()).deletePushToken(),
    received$: defer(webPush).pipe(switchMap(push => push.received$)),
    tapped$: NEVER,
  }),
});
