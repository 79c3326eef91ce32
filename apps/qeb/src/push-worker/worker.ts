/*
 * The one service worker of the site, built as firebase-messaging-sw.js: it shows the push messages that no page is
 * there to receive, and the offline page. It runs apart from the application and shares only settings with it.
 */
import { initializeApp } from '@firebase/app';
import { getMessaging, onBackgroundMessage } from '@firebase/messaging/sw';
import { environment } from '../environments/environment';
import { openMessage, showMessage } from './notifications';
import { answerOffline, keepOfflinePage } from './offline';
import type { WorkerScope } from './worker-scope';

const scope = self as unknown as WorkerScope;

scope.addEventListener('install', keepOfflinePage);
// A window that was open before the worker can take a message's address too.
scope.addEventListener('activate', event => event.waitUntil(scope.clients.claim()));
scope.addEventListener('fetch', event => answerOffline(scope, event));
scope.addEventListener('notificationclick', event => event.waitUntil(openMessage(scope, event)));

if (environment.firebase) {
  onBackgroundMessage(getMessaging(initializeApp(environment.firebase)), ({ data }) =>
    showMessage(scope, data),
  );
}
