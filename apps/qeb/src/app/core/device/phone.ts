import type { StaticProvider } from '@angular/core';
import { App } from '@capacitor/app';
import { Browser } from '@capacitor/browser';
import { type PluginListenerHandle, registerPlugin } from '@capacitor/core';
import { Directory, Filesystem, type StatOptions } from '@capacitor/filesystem';
import { Haptics, NotificationType } from '@capacitor/haptics';
import { Keyboard, KeyboardResize, KeyboardStyle } from '@capacitor/keyboard';
import { Preferences as DevicePreferences } from '@capacitor/preferences';
import { Share } from '@capacitor/share';
import type { FirebaseMessagingPlugin, Notification } from '@capacitor-firebase/messaging';
import { DevicePlatform } from '@zuv/models';
import { AppTrackingTransparency } from 'capacitor-plugin-app-tracking-transparency';
import { Observable, Subject } from 'rxjs';
import { server } from '../../../../../../capacitor.config.json';
import { APP_EVENTS, type AppEvents } from './app-events';
import { OPENS_CARD_PAGES } from './card-pages';
import { FILES, type Files, safeFileName } from './files';
import { HAPTICS, type Haptics as DeviceHaptics } from './haptics';
import { IDENTITY_VAULT } from './identity-vault';
import { OUTSIDE_BROWSER, type OutsideBrowser } from './outside-browser';
import { phoneAnswers } from './phone-answers';
import { beginErrand, withoutErrands } from './phone-errands';
import { openPhoneSettings } from './phone-settings';
import { PhoneVault } from './phone-vault';
import { currentPlatform } from './platform';
import { PREFERENCES, PREFERENCES_GROUP, type Preferences } from './preferences';
import { PUSH_MESSAGES, type PushMessages } from './push-messages';
import { type PushMessage } from './push-message.model';
import { SHELL_ANSWERS } from './shell-answers';
import { SOFT_KEYBOARD, type SoftKeyboard } from './soft-keyboard';
import { TRACKING_PERMISSION, type TrackingPermission } from './tracking-permission';

/** Registered by name: importing the package would bundle its browser fallback too. */
const Messaging = registerPlugin<FirebaseMessagingPlugin>('FirebaseMessaging');

/** A plugin's event as a stream. */
function events<T>(listen: (next: (event: T) => void) => Promise<PluginListenerHandle>): Observable<T> {
  return new Observable(listener => {
    const handle = listen(event => listener.next(event));
    return () => void handle.then(({ remove }) => remove());
  });
}

/** Calls to a plugin keep their order, so nothing is read before the group is set. */
function phonePreferences(): Preferences {
  void DevicePreferences.configure({ group: PREFERENCES_GROUP });
  return {
    get: async key => (await DevicePreferences.get({ key })).value,
    set: (key, value) => DevicePreferences.set({ key, value }),
    remove: key => DevicePreferences.remove({ key }),
    migrate: () => DevicePreferences.migrate(),
  };
}

const outsideBrowser: OutsideBrowser = {
  open(url, inSystem = false) {
    beginErrand();
    if (/^https?:/i.test(url) && !inSystem) {
      void Browser.open({ url });
    } else {
      location.href = url; // the shell hands foreign addresses to the application that they belong to
    }
    return true;
  },
};

const active$ = events<boolean>(next => App.addListener('appStateChange', ({ isActive }) => next(isActive)));

const appEvents: AppEvents = {
  urlOpened$: events<string>(next => App.addListener('appUrlOpen', ({ url }) => next(url))),
  launchUrl: async () => (await App.getLaunchUrl())?.url,
  active$: withoutErrands(active$),
  back$: events(next => App.addListener('backButton', next)),
  minimize: () => void App.minimizeApp(),
};

const kept = new Subject<string>();

const files: Files = {
  kept$: kept,
  async appSaveAs(fileName, file) {
    const path = safeFileName(fileName, file.type);
    const data = await base64(file);
    // Android's choice offers applications to send it with, and none that keeps or opens it.
    if (currentPlatform() === DevicePlatform.ANDROID && (await keep(path, data))) return;
    const { uri } = await Filesystem.writeFile({ path, data, directory: Directory.Cache });
    beginErrand();
    // closing the choice without a choice counts as a failure
    await Share.share({ title: path, files: [uri] }).catch(() => undefined);
  },
};

/** False where the phone doesn't let the application write there: Android does from 11 on. */
async function keep(name: string, data: string): Promise<boolean> {
  const directory = Directory.Documents;
  let path = name;
  // As browsers do, since a new file would take the place of an older one: "Relevé (2).pdf".
  for (let count = 2; await exists({ path, directory }); count++) {
    path = name.replace(/(\.\w+)?$/, ` (${count})$1`);
  }
  try {
    await Filesystem.writeFile({ path, data, directory });
  } catch {
    return false;
  }
  kept.next(path);
  return true;
}

const exists = (file: StatOptions) =>
  Filesystem.stat(file).then(
    () => true,
    () => false,
  );

function base64(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^.*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

const haptics: DeviceHaptics = {
  notify: kind =>
    void Haptics.notification({
      type: kind === 'warning' ? NotificationType.Warning : NotificationType.Success,
    }),
  vibrate: duration => void Haptics.vibrate({ duration }),
};

const softKeyboard: SoftKeyboard = {
  async useOurStyle() {
    await Keyboard.setAccessoryBarVisible({ isVisible: false });
    await Keyboard.setResizeMode({ mode: KeyboardResize.Native });
    await Keyboard.setScroll({ isDisabled: false });
    await Keyboard.setStyle({ style: KeyboardStyle.Dark });
  },
  visible$: new Observable<boolean>(listener => {
    const handles = [
      Keyboard.addListener('keyboardWillShow', () => listener.next(true)),
      Keyboard.addListener('keyboardDidHide', () => listener.next(false)),
    ];
    return () => handles.forEach(handle => void handle.then(({ remove }) => remove()));
  }),
};

const trackingPermission: TrackingPermission = {
  ask: async () => (await AppTrackingTransparency.requestPermission()).status,
};

const asPushMessage = ({ title = '', body = '', data }: Notification): PushMessage => ({
  title,
  body,
  data: (data ?? {}) as Record<string, string>,
});

const pushMessages: PushMessages = {
  permission: async () => (await Messaging.checkPermissions()).receive,
  askPermission: async () => (await Messaging.requestPermissions()).receive,
  openSettings: () => openPhoneSettings('app_notification'),
  token: async () => (await Messaging.getToken()).token,
  async deleteToken() {
    await Messaging.deleteToken();
    return true;
  },
  received$: events<PushMessage>(next =>
    Messaging.addListener('notificationReceived', ({ notification }) => next(asPushMessage(notification))),
  ),
  tapped$: events<PushMessage>(next =>
    Messaging.addListener('notificationActionPerformed', ({ notification }) =>
      next(asPushMessage(notification)),
    ),
  ),
};

/** Capacitor's version of every device service. */
export const PHONE_PROVIDERS: StaticProvider[] = [
  { provide: PREFERENCES, useFactory: phonePreferences, deps: [] },
  { provide: OUTSIDE_BROWSER, useValue: outsideBrowser },
  { provide: APP_EVENTS, useValue: appEvents },
  { provide: FILES, useValue: files },
  { provide: OPENS_CARD_PAGES, useValue: server.allowNavigation.length > 0 },
  { provide: SHELL_ANSWERS, useValue: phoneAnswers },
  { provide: HAPTICS, useValue: haptics },
  { provide: SOFT_KEYBOARD, useValue: softKeyboard },
  { provide: TRACKING_PERMISSION, useValue: trackingPermission },
  { provide: PUSH_MESSAGES, useValue: pushMessages },
  { provide: IDENTITY_VAULT, useFactory: () => new PhoneVault(active$), deps: [] },
];
