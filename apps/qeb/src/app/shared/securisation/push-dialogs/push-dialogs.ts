import { inject, Injectable, type Type } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { firstValueFrom } from 'rxjs';
import type { PushMessage } from '../../../core/device';
import type { PushDialogs } from '../../../core/push/push-dialogs';
import { dialogOpener } from '../../dialog/dialog-opener';
import type { PushAuthorizeData } from './push-authorize-notification.component';
import type { PushNotAuthorizedData } from './push-not-authorized-notification.component';

/** Talks to the saver about push messages, on whichever page he is. */
@Injectable({ providedIn: 'root' })
export class PushDialogsImpl implements PushDialogs {
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly dialog = dialogOpener();

  async explain(): Promise<void> {
    const text = await this.texts();
    const data: PushAuthorizeData = {
      message: text('push.modal.notification.message'),
      ok: text('push.modal.button.ok'),
    };
    await this.open(
      () => import('./push-authorize-notification.component').then(m => m.PushAuthorizeNotificationComponent),
      data,
    );
  }

  async regret(): Promise<void> {
    const text = await this.texts();
    const data: PushNotAuthorizedData = {
      message: text('push.modal.notification.refused.message'),
      verify: text('push.modal.button.verify'),
      quit: text('device.button.quit'),
    };
    await this.open(
      () =>
        import('./push-not-authorized-notification.component').then(
          m => m.PushNotAuthorizedNotificationComponent,
        ),
      data,
    );
  }

  show({ title, body }: PushMessage): void {
    this.dialog.modal({ title, msg: body, primaryBtn: { label: 'OK' } });
  }

  private async open(load: () => Promise<Type<unknown>>, data: object): Promise<void> {
    await firstValueFrom(this.dialog.open(load, data, { disableClose: true }).closed, {
      defaultValue: undefined,
    });
  }

  /** Loads the dialogs' texts: their namespace is the wizard's, which may not be loaded. */
  private async texts(): Promise<(key: string) => string> {
    await this.glossim._i18n.loadNamespaces('onboarding');
    return key => this.glossim.translateKey(`onboarding#ui.page.onboarding.${key}`);
  }
}
