/*
 * Asks for a name for this phone and whether to trust it. A yes goes through `CodeDialogs`, which
 * gets a code and calls back with the proof; a no or a delay is sent directly. Both ways save with
 * `saveDevice` and end in `goOn`, which opens the push step unless a failure was reported during
 * the save. `hasStumbled` carries that report from the error subscription to `goOn`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { ConfirmOperationEnum, type DeviceUpdate } from '@zuv/models';
import { catchError, EMPTY, type Observable } from 'rxjs';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { DEVICE_UPDATE_ERROR } from '../../core/individu/devices.action';
import { Session } from '../../core/security/session';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { FieldComponent } from '../../shared/forms/field.component';
import { ReadAsDirective } from '../../shared/forms/read-as.directive';
import { SharedModule } from '../../shared/shared.module';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';
import { CodeDialogs } from './code-dialogs';
import { proposedName } from './device-rules';

/** Whether the phone in hand becomes a trusted one. A yes takes the saver's second factor. */
@Component({
  selector: 'app-onboarding-devices',
  imports: [
    FailureNoteComponent,
    FieldComponent,
    QuestionComponent,
    ReactiveFormsModule,
    ReadAsDirective,
    SharedModule,
  ],
  templateUrl: './onboarding-devices.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingDevicesComponent {
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  private readonly mayAnswer = inject(Session).permissions.includes('individuOperation.valider');
  protected readonly work = stepWork();
  /**
   * Has to stand below `work`, which it takes: fields are initialised from top to bottom.
   */
  private readonly codes = new CodeDialogs(this.work);

  /** The guard has seen to it. */
  private readonly device = this.onboarding.facts.device!;
  protected readonly isNotFirstDevice = this.onboarding.hasSomeDeviceConfiance();
  protected readonly flagObligation2fa = this.onboarding.flagObligation2fa;
  /**
   * The proposed name is validated like a typed one: one of 51 characters starts out invalid and
   * keeps `isOff` true until it is shortened.
   */
  protected readonly nomTerminal = new FormControl(proposedName(this.device), {
    nonNullable: true,
    validators: [Validators.required, Validators.maxLength(50)],
  });
  /**
   * Brings the control's status into a signal, so that `isOff` follows it. `statusChanges` doesn't
   * emit on subscription, so without the initial value the status would be undefined, and `isOff`
   * true, until the first edit.
   */
  private readonly status = toSignal(this.nomTerminal.statusChanges, {
    initialValue: this.nomTerminal.status,
  });
  protected readonly isOff = computed(
    () => this.work.pending() || this.status() !== 'VALID' || !this.mayAnswer,
  );

  /** The save was sent again after a failure: the saver is asked once more. */
  private hasStumbled = false;
  protected readonly asksAgain = signal(false);

  constructor() {
    // Listens for as long as the component lives, because the report comes through the error
    // provider and not as a failure of the save itself.
    const stumbles = inject(ERROR_PROVIDER).getErrors([{ name: DEVICE_UPDATE_ERROR }]);
    stumbles.pipe(takeUntilDestroyed()).subscribe(() => (this.hasStumbled = true));
  }

  protected yes(): void {
    this.codes.ask({
      kind: ConfirmOperationEnum.DEVICE_CONFIANCE,
      // The proof adds `code` and `idEvt` to the answer, so trust and its proof travel in the same
      // update.
      save: proof => this.saveDevice({ isConfiance: true, ...proof }),
      done: () => this.goOn(),
    });
  }

  protected no(): void {
    this.answer({ isConfiance: false });
  }

  /**
   * Sends the name alone: with `isConfiance` left out, the update carries neither a yes nor a no.
   */
  protected askLater(): void {
    this.answer({});
  }

  private answer(answer: Partial<DeviceUpdate>): void {
    this.work.send(
      () => this.saveDevice(answer),
      () => this.goOn(),
    );
  }

  /**
   * Clears the marks of the attempt before, so that `goOn` judges this save only. Without the
   * reset, one failure would keep the saver on this step after each later success.
   */
  private saveDevice(answer: Partial<DeviceUpdate>): Observable<unknown> {
    this.hasStumbled = false;
    this.asksAgain.set(false);
    return this.onboarding.updateDevice({
      id: this.device.id,
      nomTerminal: this.nomTerminal.value,
      ...answer,
    });
  }

  /**
   * Registering for push runs beside the navigation, which doesn't wait for it; its failure is
   * swallowed and can't hold the saver up.
   */
  private goOn(): void {
    if (this.device.is2FAActive) {
      this.onboarding
        .initPushNotification()
        .pipe(catchError(() => EMPTY)) // the next start registers it again
        .subscribe();
    }
    // Stays on this step and leaves the device unignored, so that the saver can answer again.
    if (this.hasStumbled) return this.asksAgain.set(true);
    this.onboarding.ignoreDevice();
    this.onboarding.open(OnboardingRoutes.PUSH);
  }
}
