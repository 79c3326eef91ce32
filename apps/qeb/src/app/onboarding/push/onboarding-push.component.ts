/*
 * Enrols the phone in hand as approver of sign-ins, or passes the saver on to the SMS step. The
 * device list is read first; then the step shows, unless push has been bypassed. Saving runs
 * `enrol`, which has three outcomes: true leads to the success dialog and the dashboard, false to
 * the SMS step, and an error leaves the saver here, with a dialog of its own for a conflict. Every
 * way to the SMS step goes through `chooseSms`, which records the bypass.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { defer, firstValueFrom } from 'rxjs';
import { PUSH_MESSAGES } from '../../core/device';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { PUSH_PROVIDER } from '../../core/push/push.provider';
import { log } from '../../core/utils/log';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { SwitchComponent } from '../../shared/forms/switch.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { isActivePhone } from '../devices/device-rules';
import { notice } from '../frame/notice';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

/** Lets the phone in hand approve the saver's sign-ins elsewhere. */
@Component({
  selector: 'app-onboarding-push',
  imports: [FailureNoteComponent, QuestionComponent, SwitchComponent, TradComponent],
  templateUrl: './onboarding-push.component.html',
  styles: 'app-switch { border-block: 1px solid var(--qeb-line); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingPushComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  private readonly errors = inject(ERROR_PROVIDER);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly messages = inject(PUSH_MESSAGES);
  private readonly push = inject(PUSH_PROVIDER);
  private readonly dialog = dialogOpener();

  protected readonly work = stepWork();
  /**
   * Turns true when the device list has been read, or has failed, and push isn't bypassed; set
   * back to false just before leaving.
   */
  protected readonly display = signal(false);
  protected readonly flagObligation2fa = this.onboarding.flagObligation2fa;
  protected readonly smsActive = this.onboarding.individuType2FA === 'SMS';
  /**
   * Feeds the switch below. Under the obligation and with no active phone, approval is proposed:
   * true && !false gives true. With an active phone, the current device's own `is2FAActive`
   * decides, and no device counts as false.
   */
  protected readonly has2faDevice = computed(() => this.onboarding.devices().some(isActivePhone));
  /** Notifications and approval go together. It is proposed anew when the devices have changed in this. */
  protected readonly is2FAActive = linkedSignal(
    () => (this.flagObligation2fa && !this.has2faDevice()) || !!this.onboarding.facts.device?.is2FAActive,
  );

  constructor() {
    // Without a new list, the one that the guard has read will do.
    const show = () => {
      // `show` also serves as the failure callback, so the failure is cleared before the step goes
      // on.
      this.work.clear();
      if (this.onboarding.isPushBypassed) this.chooseSms();
      else this.display.set(true);
    };
    // Passed twice on purpose: success and failure both continue with `show`.
    this.work.send(() => this.onboarding.getDevices(), show, show);
  }

  protected save(): void {
    // With the switch off nothing is sent; declining is the same as choosing SMS.
    if (!this.is2FAActive()) return this.chooseSms();
    // `defer` turns the promise into an observable, so a rejection in `enrol` becomes a failure of
    // the work. Its plain `Error` has no status, so it isn't 409 and opens no conflict dialog.
    this.work.send(
      () => defer(() => this.enrol()),
      isEnrolled => (isEnrolled ? this.tellSuccess() : this.chooseSms()),
      ({ status }) => status === 409 && this.tellConflict(),
    );
  }

  /** No SMS step follows on a phone: its guard ends the wizard. */
  protected chooseSms(): void {
    // Recorded before the SMS step is opened, so that its guard already finds push settled.
    this.onboarding.bypassPushNotification();
    this.onboarding.open(OnboardingRoutes.SMS);
  }

  protected help(): void {
    this.dialog.modal(notice('onboarding#ui.page.onboarding.push.help'));
  }

  /** False when the saver doesn't allow notifications: he has been told what he does without. */
  private async enrol(): Promise<boolean> {
    // An observable that completes without a value would make `firstValueFrom` reject; with the
    // default it gives undefined, which the next check handles.
    const token = await firstValueFrom(this.onboarding.initPushNotification(), { defaultValue: undefined });
    // No token without the permission is the saver's decision, hence false. No token despite the
    // permission is a fault, and runs on to the error below.
    if (!token && (await this.messages.permission()) !== 'granted') return false;
    const device = token && (await firstValueFrom(this.onboarding.getDevice(token.payload.uuid)));
    // Catches three cases at once: no token, no device for the uuid, and a device without a
    // registered token. Approval switched on for any of them would send requests that can't
    // arrive.
    if (!device?.hasFcmToken) throw new Error('This phone is not registered for push messages');
    log.info(`[FIREBASE] device ${device.id} hasFcmToken: true`);
    // Without the permission a phone gets a token too, and never shows a question.
    if (!(await this.push.isAllowed())) return false;
    // Comes last, once token, registration and permission are established, and is awaited, so that
    // a 409 rejects `enrol` and reaches `save`.
    await firstValueFrom(
      this.onboarding.updateDevice({
        id: device.id,
        isNotificationActive: true,
        is2FAActive: true,
        type2FA: 'PUSH',
      }),
    );
    // Reached only when the update has succeeded; after a failure push isn't marked as bypassed
    // and the saver can try again.
    this.onboarding.bypassPushNotification();
    return true;
  }

  private tellSuccess(): void {
    // Leaving waits for the dialog to close, so that the navigation doesn't cut off the message.
    this.dialog
      .modal({ ...notice('ui.page.connexion.modal.push2fa.title'), title: 'ui.page.pagetitle.security' })
      .closed.subscribe(() => {
        log.info('[FIREBASE] Display');
        this.display.set(false);
        log.info('[FIREBASE] Done with onboarding...');
        // Stands before `leave`, so that the wizard counts as finished when the next page is
        // opened.
        this.onboarding.doneWithOnboarding();
        log.info(`[FIREBASE] Navigating to ${OnboardingRoutes.DASHBOARD}`);
        this.onboarding.leave(OnboardingRoutes.DASHBOARD);
      });
  }

  /**
   * The conflict is explained in its own dialog, so the step's failure and the app-wide error are
   * both cleared first; otherwise it would be reported more than once. Nothing follows the closing
   * of the dialog: the saver stays on the step.
   */
  private tellConflict(): void {
    this.work.clear();
    this.errors.clearError({ name: ErrorSecurityEnum.SECURITY_DEVICE_CONFLICT });
    this.dialog.open(
      () =>
        import('../../shared/securisation/push-dialogs/push-authorize-notification.component').then(
          m => m.PushAuthorizeNotificationComponent,
        ),
      {
        message: this.glossim.translateKey('default#ui.page.connexion.modal.push2fa.conflict'),
        ok: this.glossim.translateKey('default#ui.page.connexion.modal.push2fa.ok'),
      },
      { disableClose: true },
    );
  }
}
