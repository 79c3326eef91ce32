import { inject, Injectable, Injector } from '@angular/core';
import { Store } from '@ngxs/store';
import { isPhone, PLATFORM } from '../device';
import { PushState } from './push.state';

/** Part of the first load: what registers a device loads when somebody is signed in, or on a phone. */
@Injectable()
export class PushProviderImpl {
  private readonly injector = inject(Injector);

  /** The message that waits for an answer; null when there is none. */
  readonly notification$ = inject(Store).select(PushState.notification);

  constructor() {
    if (isPhone(inject(PLATFORM))) {
      void this.load().then(push => push.listen());
    }
  }

  /** Registers this phone, after asking the saver where he has not allowed it yet. */
  async setupNativePushNotifications(uuid: string, idDevice: string): Promise<void> {
    return (await this.load()).setupNativePushNotifications(uuid, idDevice);
  }

  async setupWebPushNotifications(uuid: string, idDevice: string): Promise<void> {
    return (await this.load()).setupWebPushNotifications(uuid, idDevice);
  }

  /** Whether this device shows the messages that it gets. A saver who refuses is told what he does without. */
  async isAllowed(): Promise<boolean> {
    return (await this.load()).isAllowed();
  }

  private async load() {
    const { PushNotificationService } = await import('./push-notification.service');
    return this.injector.get(PushNotificationService);
  }
}
