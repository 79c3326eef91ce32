import type { PushMessage } from '../device';

export interface PushModel {
  /** Reaches this device. */
  fcmToken: string | null;
  /** Waits for the saver's answer. */
  notification: PushMessage | null;
}
