import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { PushMessage } from '../device';

/** Push messages of the signed-in saver's device. */
export interface PushProvider {
  /** The message that waits for an answer; null when there is none. */
  readonly notification$: Observable<PushMessage | null>;
  /** Registers this phone, after asking the saver where he has not allowed it yet. */
  setupNativePushNotifications(uuid: string, idDevice: string): Promise<void>;
  setupWebPushNotifications(uuid: string, idDevice: string): Promise<void>;
}

export const PUSH_PROVIDER = new InjectionToken<PushProvider>('PUSH_PROVIDER');

/** What is said to the saver about push messages. */
export interface PushDialogs {
  /** Why the phone is about to ask whether he allows them. Done when he has read it. */
  explain(): Promise<void>;
  /** What he does without, and where he can allow them after all. */
  regret(): Promise<void>;
  show(message: PushMessage): void;
}

export const PUSH_DIALOGS = new InjectionToken<PushDialogs>('PUSH_DIALOGS');
