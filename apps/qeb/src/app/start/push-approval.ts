import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Store } from '@ngxs/store';
import type { Device } from '@zuv/models';
import { combineLatest, filter, take } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { HAPTICS, isPhone, PLATFORM, PUSH_MESSAGES, type PushMessage } from '../core/device';
import { approvalRefusal, isOfAnother, isOver } from '../core/push/approval-refusal';
import { Push2faNotificationRequest } from '../core/push/push.action';
import { PUSH_PROVIDER } from '../core/push/push.provider';
import { AuthState } from '../core/security/auth.state';
import { log } from '../core/utils/log';
import type { DialogModalConfig } from '../shared/dialog/dialog-modal.config';
import { dialogOpener, type OpenedDialog } from '../shared/dialog/dialog-opener';

/** Keeps this device reachable by push, and asks the saver to approve the sign-ins that it is told of. */
@Injectable({ providedIn: 'root' })
export class PushApproval {
  private readonly app = inject(APP_PROVIDER);
  private readonly push = inject(PUSH_PROVIDER, { optional: true });
  private readonly messages = inject(PUSH_MESSAGES);
  private readonly haptics = inject(HAPTICS);
  private readonly platform = inject(PLATFORM);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly dialog = dialogOpener();
  private question?: OpenedDialog<unknown>;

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
        if (!message || action !== '2FA' || !jti || this.app.redirectUrl === '/notification') {
          return;
        }
        if (token) {
          this.ask(message);
        } else {
          this.app.navigate(['/notification']);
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

  private ask(message: PushMessage, msg = 'ui.notification.push2fa.body'): void {
    const answer = (valid: boolean) => () =>
      this.app.complete2FALogin(message.data['jti']!, valid).subscribe({
        next: () => this.app.clearNotification(),
        error: (failure: unknown) => {
          const refusal = approvalRefusal(failure);
          if (isOver(failure)) {
            this.app.clearNotification();
            this.app.showSnackBar({ message: refusal, action: 'OK', opts: { duration: 10_000 } });
          } else if (isOfAnother(failure)) {
            this.offerSignOut(message, refusal);
          } else {
            this.ask(message, refusal);
          }
        },
      });
    this.open(msg, {
      primaryBtn: { label: 'ui.notification.push2fa.button_yes', do: answer(true) },
      tertiaryBtn: { label: 'ui.notification.push2fa.button_no', do: answer(false) },
    });
  }

  /** Two savers share this phone: the one who is asked isn't the one who is signed in. */
  private offerSignOut(message: PushMessage, msg: string): void {
    this.open(msg, {
      primaryBtn: { label: 'ui.component.keep_alive.leave', do: () => this.askSignedOut(message) },
      tertiaryBtn: { label: 'ui.component.keep_alive.stay', do: () => this.app.clearNotification() },
    });
  }

  /** The question comes back behind the sign-out, where its saver can answer. */
  private askSignedOut(message: PushMessage): void {
    this.app.clearNotification();
    this.router.events
      .pipe(
        filter(event => event instanceof NavigationEnd && event.url.startsWith('/connexion')),
        take(1),
      )
      .subscribe(() => this.store.dispatch(new Push2faNotificationRequest(message)));
    this.app.navigate(['/logout']);
  }

  /** A newer question takes the place of the one before. */
  private open(msg: string, buttons: Partial<DialogModalConfig>): void {
    this.question?.close();
    this.question = this.dialog.modal(
      { title: 'ui.notification.push2fa.title', msg, closable: false, ...buttons },
      { disableClose: true },
    );
  }
}
