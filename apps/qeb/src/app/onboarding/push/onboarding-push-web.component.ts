/*
 * Watches the saver's device list and ends the wizard as soon as an active phone approves
 * sign-ins. The list is read when the step opens and again at each refresh, and a computed signal
 * over it triggers the way home. The other ways out mark push as bypassed first, then either open
 * the SMS step or skip that too.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { approvesSignIns } from '../../core/onboarding/decisions';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { isActivePhone } from '../devices/device-rules';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

/** Asks the saver to switch push approval on in the phone application, and ends when he has. */
@Component({
  selector: 'app-onboarding-push-web',
  imports: [FailureNoteComponent, QuestionComponent, TradComponent],
  templateUrl: './onboarding-push-web.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingPushWebComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);

  protected readonly work = stepWork();
  /**
   * Read once when the step is created; a later change of the second factor doesn't alter the
   * wording.
   */
  protected readonly isSms = this.onboarding.individuType2FA === 'SMS';
  protected readonly smsBypassed = this.onboarding.isSmsBypassed;
  protected readonly flagObligation2fa = this.onboarding.flagObligation2fa;
  /** Each edition has its own wording. */
  protected readonly texts =
    `onboarding#ui.page.onboarding.push-web.${inject(CONFIG_PROVIDER).configTCC}` +
    (this.isSms ? '.sms' : '');

  /**
   * One and the same device has to meet both conditions. An active phone without approval plus an
   * inactive one with it gives false.
   */
  protected readonly isEnrolled = computed(() =>
    this.onboarding.devices().some(device => isActivePhone(device) && approvesSignIns(device)),
  );
  /**
   * True once a refresh has answered, so "not found yet" can be told from "not asked again". The
   * first reading doesn't set it.
   */
  protected readonly hasLookedAgain = signal(false);

  /**
   * The effect also covers a saver who is enrolled on arrival: it then goes home without a press.
   * `untracked` keeps signals read in `goHome` from becoming triggers of the effect.
   */
  constructor() {
    this.work.send(() => this.onboarding.getDevices());
    effect(() => this.isEnrolled() && untracked(() => this.goHome()));
  }

  protected refresh(): void {
    // Reset before the request, so that the answer to an earlier look doesn't stand while a new
    // one runs.
    this.hasLookedAgain.set(false);
    this.work.send(
      () => this.onboarding.getDevices(),
      () => this.hasLookedAgain.set(true),
    );
  }

  /** The SMS step shows if it is due. */
  protected later(): void {
    this.onboarding.bypassPushNotification();
    this.onboarding.open(OnboardingRoutes.SMS);
  }

  /**
   * Bypasses both steps before going home, as neither has been completed.
   */
  protected skipSms(): void {
    this.onboarding.bypassPushNotification();
    this.onboarding.bypassSmsNotification();
    this.goHome();
  }

  private goHome(): void {
    // The wizard is marked as done before the navigation, so that the state is settled when the
    // dashboard's guards run.
    this.onboarding.doneWithOnboarding();
    this.onboarding.leave(OnboardingRoutes.DASHBOARD);
  }
}
