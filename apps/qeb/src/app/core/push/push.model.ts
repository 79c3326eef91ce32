import type { PushMessage } from '../device';

export interface PushModel {
  /** Reaches this device. */
  fcmToken: string | null;
  bypassedPush: boolean;
  bypassedSms: boolean;
  /** Waits for the saver's answer. */
  notification: PushMessage | null;
}
