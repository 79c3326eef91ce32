import { initializeApp } from '@firebase/app';
import {
  deleteToken,
  getMessaging,
  getToken,
  isSupported,
  type MessagePayload,
  type Messaging,
  onMessage,
} from '@firebase/messaging';
import { EMPTY, from, Observable, switchMap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { type PushMessage, type PushPermission, SERVICE_WORKER } from './push-message.model';

const settings = environment.firebase;

let client: Promise<Messaging | null> | undefined;

/** Null without a setting, and in browsers that know no push messages. */
function messaging(): Promise<Messaging | null> {
  return (client ??= isSupported().then(supported =>
    settings && supported ? getMessaging(initializeApp(settings)) : null,
  ));
}

const asPermission = (answer: NotificationPermission): PushPermission =>
  answer === 'default' ? 'prompt' : answer;

export function permission(): PushPermission {
  return 'Notification' in globalThis ? asPermission(Notification.permission) : 'denied';
}

export async function askPermission(): Promise<PushPermission> {
  return 'Notification' in globalThis ? asPermission(await Notification.requestPermission()) : 'denied';
}

export async function token(): Promise<string | null> {
  const push = await messaging();
  if (!push || !settings) {
    return null;
  }
  // left to itself the library registers the worker where it controls no page
  const serviceWorkerRegistration = await navigator.serviceWorker.register(SERVICE_WORKER);
  return getToken(push, { vapidKey: settings.vapidKey, serviceWorkerRegistration });
}

export async function deletePushToken(): Promise<boolean> {
  const push = await messaging();
  return push !== null && deleteToken(push);
}

export const received$: Observable<PushMessage> = from(messaging()).pipe(
  switchMap(push =>
    push
      ? new Observable<PushMessage>(listener =>
          onMessage(push, message => listener.next(asPushMessage(message))),
        )
      : EMPTY,
  ),
);

const asPushMessage = ({ notification, data }: MessagePayload): PushMessage => ({
  title: notification?.title ?? '',
  body: notification?.body ?? '',
  data: data ?? {},
});
