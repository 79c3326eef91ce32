/*
 * Confirms by a code that SMS messages reach the saver, then stores SMS as the second factor of
 * the current device. The device comes from the known facts or, failing that, from a fresh list,
 * and is settled before any code is asked for. `CodeDialogs` runs the exchange and calls back to
 * save and to finish. Without a usable mobile number the step can only be passed over.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ConfirmOperationEnum } from '@zuv/models';
import { filter, map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TextAlign } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { CodeDialogs } from '../devices/code-dialogs';
import { notice } from '../frame/notice';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

/** Makes a code by SMS the saver's second factor, once he has shown that such a code reaches him. */
@Component({
  selector: 'app-onboarding-sms',
  imports: [FailureNoteComponent, QuestionComponent, TradComponent],
  template: `
    <app-onboarding-question
      icon="sms"
      question="onboarding#sms.question"
      [lead]="hasMobile ? 'onboarding#sms.lead' : 'onboarding#sms.lead.no_mobile'"
      [interpolation]="{ telephone }"
    >
      <app-failure-note [text]="work.message()" />
      <div class="answers">
        @if (hasMobile) {
          <button type="button" class="btn btn-main" (click)="activate()">
            <trad key="onboarding#sms.activate" />
          </button>
        } @else {
          <button type="button" class="btn btn-main" (click)="continue()">
            <trad key="ui.button.continuer" />
          </button>
        }
        <button type="button" class="btn btn-text" (click)="help()"><trad key="onboarding#help" /></button>
      </div>
    </app-onboarding-question>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingSmsComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  private readonly dialog = dialogOpener();
  protected readonly work = stepWork();
  /**
   * Shares the step's `work`, so it must be declared after it: field initialisers run in order.
   */
  private readonly codes = new CodeDialogs(this.work);

  /**
   * Decides once, on creation, whether the step offers to activate codes or merely to continue.
   */
  protected readonly hasMobile = this.onboarding.hasUsableMobile();
  /** "56 78" */
  protected readonly telephone = this.onboarding.individuMobile?.replace(/^.*(..)(..)$/, '$1\u00a0$2');

  /**
   * Three cases in turn: nothing left to activate, a device already known, a device still to be
   * found. Only the last one needs a request before the code dialog.
   */
  protected activate(): void {
    const { onboarding } = this;
    // A bypassed step or a factor that is already SMS needs no code, so the wizard simply ends.
    if (onboarding.isSmsBypassed || onboarding.individuType2FA === 'SMS') {
      onboarding.doneWithOnboarding();
      onboarding.leave();
      return;
    }
    const { device } = onboarding.facts;
    if (device) this.confirm(device.id);
    // The list may have failed at the sign-in. No code is sent that could not be used.
    else
      this.work.send(
        () => this.findDevice(),
        id => this.confirm(id),
      );
  }

  /**
   * The bypass is recorded as well as the end of the wizard, since no second factor has been set
   * up here.
   */
  protected continue(): void {
    this.onboarding.bypassSmsNotification();
    this.onboarding.doneWithOnboarding();
    this.onboarding.leave();
  }

  protected help(): void {
    this.dialog.modal(notice('onboarding#ui.page.onboarding.sms.help'));
  }

  private findDevice() {
    // The list is requested for its effect on the app's state: the id is read from `currentDevice`
    // afterwards, not from the list that is emitted. If the current device is still unknown, the
    // filter lets nothing through, so `confirm` isn't called with an undefined id.
    return this.onboarding.getDevices().pipe(
      map(() => this.app.currentDevice?.id),
      filter(id => id !== undefined),
    );
  }

  /**
   * Both callers pass an id that they have checked, because the save below needs it.
   */
  private confirm(id: string): void {
    this.codes.ask({
      kind: ConfirmOperationEnum.LOGIN_SMS,
      insists: true,
      // The proof is spread before `type2FA`, so 'SMS' holds even if the proof had a field of that
      // name.
      save: proof => this.onboarding.updateDevice({ id, ...proof, type2FA: 'SMS' }),
      done: () => this.tellSuccess(),
    });
  }

  /**
   * The wizard is marked as done before the dialog opens, as the factor is already stored; only
   * the navigation waits for the closing.
   */
  private tellSuccess(): void {
    // With SMS in place the push step is settled too.
    this.onboarding.bypassPushNotification();
    this.onboarding.doneWithOnboarding();
    const key = this.app.isSsoZere ? '' : 'onboarding#ui.page.connexion.modal.sms.msg';
    // `leave` gets no target here, unlike in the push step: the saver goes on to the page that he
    // first wanted.
    this.dialog
      .modal({
        title: 'onboarding#ui.page.connexion.modal.sms.title',
        msg: { key, align: TextAlign.Center },
        primaryBtn: { label: 'onboarding#ui.page.connexion.modal.sms.understand' },
      })
      .closed.subscribe(() => this.onboarding.leave());
  }
}
