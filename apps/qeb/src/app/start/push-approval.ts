import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Device } from '@zuv/models';
import { combineLatest } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { HAPTICS, isPhone, PLATFORM, PUSH_MESSAGES } from '../core/device';
import { approvalRefusal, isOver } from '../core/push/approval-refusal';
import { PUSH_PROVIDER } from '../core/push/push.provider';
import { AuthState } from '../core/security/auth.state';
import { log } from '../core/utils/log';
import { dialogOpener } from '../shared/dialog/dialog-opener';

/** Keeps this device reachable by push, and asks the saver to approve the sign-ins that it is told of. */
@Injectable({ providedIn: 'root' })
export class PushApproval {
  private readonly app = inject(APP_PROVIDER);
  private readonly push = inject(PUSH_PROVIDER, { optional: true });
  private readonly messages = inject(PUSH_MESSAGES);
  private readonly haptics = inject(HAPTICS);
  private readonly platform = inject(PLATFORM);
  private readonly store = inject(Store);
  private readonly dialog = dialogOpener();

  follow(): void {
    if (!this.push) {
      return;
    }
    this.app.getCurrentDevice().subscribe(device => {
      if (device) {
        void this.refresh(device);
      }
    });
    combineLatest([this.push.notification$, this.store.select(AuthState.token)]).subscribe(
      ([message, token]) => {
        const { action, jti } = message?.data ?? {};
        if (action === '2FA' && jti && this.app.redirectUrl !== '/notification') {
          this.ask(jti, !!token);
        }
      },
    );
  }

  private async refresh({ uuid, id, is2FAActive, isNotificationActive }: Device): Promise<void> {
    const onPhone = isPhone(this.platform);
    if (this.app.pushRegistered) {
      // a browser asks only after a click
      if (onPhone && is2FAActive && (await this.messages.permission()) !== 'granted') {
        log.info('[FIREBASE] permission lost, ask again!');
        this.haptics.notify('warning');
        await this.messages.askPermission();
      }
    } else if (!onPhone) {
      log.info('[FIREBASE] Refreshing browser fcmToken....');
      await this.push?.setupWebPushNotifications(uuid, id);
    } else if (is2FAActive || isNotificationActive) {
      log.info('[FIREBASE] Refreshing device fcmToken....');
      await this.push?.setupNativePushNotifications(uuid, id);
    }
  }

  private ask(jti: string, isSignedIn: boolean, msg = 'ui.notification.push2fa.body'): void {
    if (!isSignedIn) {
      this.app.navigate(['/notification']);
      return;
    }
    const answer = (valid: boolean) => () =>
      this.app.complete2FALogin(jti, valid).subscribe({
        next: () => {
          this.app.clearNotification();
          this.dialog.closeAll();
        },
        error: (failure: unknown) => {
          const message = approvalRefusal(failure);
          if (isOver(failure)) {
            this.app.clearNotification();
            this.app.showSnackBar({ message, action: 'OK', opts: { duration: 10_000 } });
          } else {
            this.ask(jti, isSignedIn, message);
          }
        },
      });
    this.dialog.modal(
      {
        title: 'ui.notification.push2fa.title',
        msg,
        closable: false,
        primaryBtn: { label: 'ui.notification.push2fa.button_yes', do: answer(true) },
        tertiaryBtn: { label: 'ui.notification.push2fa.button_no', do: answer(false) },
      },
      { disableClose: true },
    );
  }
}
