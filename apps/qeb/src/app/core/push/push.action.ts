import type { PushMessage } from '../device';

/** A device that can be reached by push messages. */
export interface PushToken {
  fcmToken: string;
  uuid: string;
  /** Record of the device. */
  idDevice: string;
}

/** The saver's answer to a sign-in somewhere else. */
export interface PushAnswer {
  jti: string;
  valid: boolean;
  /** Session of a phone that isn't signed in itself. */
  token?: string;
}

/** Registers this device for push messages. It ends in `PushTokenSuccess`, unless the saver doesn't want them. */
export class PushInitRequest {
  static readonly type = '[Push] Init Request';
}

/** This device has its token; the back end is told. */
export class PushTokenSuccess {
  static readonly type = '[Push] Token Success';
  constructor(readonly payload: PushToken) {}
}

export class PushDeleteTokenRequest {
  static readonly type = '[Push] Delete Token Request';
  /** The saver's `id`. */
  constructor(readonly payload: string | undefined) {}
}

/** Push approval counts as skipped until the next sign-in. */
export class PushBypassRequest {
  static readonly type = '[Push] Bypass Request';
}

/** The same for the code by SMS. */
export class PushBypassSmsRequest {
  static readonly type = '[Push] Bypass Sms Request';
}

/** A message has come that the saver must answer. */
export class Push2faNotificationRequest {
  static readonly type = '[Push] 2fa Notification Request';
  constructor(readonly payload: PushMessage) {}
}

/** Sends his answer. It fails when the back end didn't take it. */
export class Push2faNotificationComplete {
  static readonly type = '[Push] 2fa Notification Complete';
  constructor(readonly payload: PushAnswer) {}
}

/** Nothing waits for an answer any more. */
export class PushClearNotification {
  static readonly type = '[Push] Clear Notification';
}
