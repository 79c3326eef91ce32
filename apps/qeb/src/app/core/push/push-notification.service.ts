import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { catchError, firstValueFrom, of } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { HAPTICS, PUSH_MESSAGES, type PushMessage } from '../device';
import { IndividuDeviceUpdateRequest } from '../individu/devices.action';
import { log } from '../utils/log';
import {
  Push2faNotificationRequest,
  PushBypassRequest,
  PushDeleteTokenRequest,
  PushTokenSuccess,
} from './push.action';
import { PUSH_DIALOGS } from './push-dialogs';

/** Makes this device reachable by push messages, and turns those that come into questions to the saver. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly app = inject(APP_PROVIDER);
  private readonly store = inject(Store);
  private readonly messages = inject(PUSH_MESSAGES);
  private readonly haptics = inject(HAPTICS);
  private readonly dialogs = inject(PUSH_DIALOGS);
  private showsMessages = false;
  /** The question that the saver is being asked: whoever wants to know waits for the same answer. */
  private question?: Promise<boolean>;

  /** Once a run, on phones: a message may wake the application, and concerns savers who are signed out too. */
  listen(): void {
    this.messages.received$.subscribe(message => {
      this.haptics.vibrate(1000);
      this.ask(message);
    });
    this.messages.tapped$.subscribe(({ data }) => {
      this.haptics.notify('success');
      this.ask({ title: data['header'] ?? '', body: data['message'] ?? '', data });
    });
  }

  async setupNativePushNotifications(uuid: string, idDevice: string): Promise<void> {
    if (this.app.agentCloneur) {
      return;
    }
    const permission = await this.messages.permission();
    const isCompulsory = this.app.individu?.individuProfilDto?.flagObligation2fa;
    if (permission.startsWith('prompt') || (permission !== 'granted' && isCompulsory)) {
      this.question ??= this.askPermission(idDevice).finally(() => (this.question = undefined));
      if (!(await this.question)) return;
    }
    try {
      await this.register(uuid, idDevice);
    } catch (error) {
      log.error('[FIREBASE] Registration failed', error);
      this.store.dispatch(new PushBypassRequest());
    }
  }

  async setupWebPushNotifications(uuid: string, idDevice: string): Promise<void> {
    if (this.app.pushRegistered || this.app.agentCloneur) {
      return;
    }
    try {
      if (!(await this.register(uuid, idDevice))) {
        log.info("[FIREBASE] Can't initialize Firebase...KO");
        return;
      }
    } catch {
      log.info('[FIREBASE] Web Permission for notifications was DENIED');
      return;
    }
    if (!this.showsMessages) {
      this.showsMessages = true;
      this.messages.received$.subscribe(async message => (await this.dialogs()).show(message));
    }
  }

  /** Whether this device shows the messages that it gets. A saver who refuses is told what he does without. */
  async isAllowed(): Promise<boolean> {
    if ((await this.messages.permission()) === 'granted') return true;
    this.app.setLoading(false); // it is the saver who is waited for
    return this.hasAgreed();
  }

  /** False where push messages are off. Rejects when the saver doesn't want them. */
  private async register(uuid: string, idDevice: string): Promise<boolean> {
    const fcmToken = await this.messages.token();
    if (!fcmToken) {
      return false;
    }
    this.app.registerPush();
    await this.end(new PushTokenSuccess({ fcmToken, uuid, idDevice }));
    return true;
  }

  private async askPermission(idDevice: string): Promise<boolean> {
    this.app.setLoading(false); // it is the saver who is waited for
    await (await this.dialogs()).explain();
    if (await this.hasAgreed()) return true;
    await this.end(
      new IndividuDeviceUpdateRequest({ id: idDevice, is2FAActive: false, isNotificationActive: false }),
      new PushDeleteTokenRequest(this.app.individu?.id),
      new PushBypassRequest(),
    );
    return false;
  }

  private async hasAgreed(): Promise<boolean> {
    if ((await this.messages.askPermission()) === 'granted') return true;
    await (await this.dialogs()).regret();
    return false;
  }

  private ask(message: PushMessage): void {
    if (message.data['action'] === '2FA') {
      this.store.dispatch(new Push2faNotificationRequest(message));
    }
  }

  /** Awaits the actions and ignores a failure: the saver didn't ask for this, so he isn't told. */
  private async end(...actions: object[]): Promise<void> {
    const ended = this.store.dispatch(actions).pipe(
      catchError((error: unknown) => {
        log.error('[FIREBASE] The back end was not told', error);
        return of(undefined);
      }),
    );
    await firstValueFrom(ended, { defaultValue: undefined });
  }
}
