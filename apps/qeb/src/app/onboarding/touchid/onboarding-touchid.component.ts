/*
 * Records whether the saver signs in by biometrics on this phone and brings the vault into line
 * with his answer. Both answers go through `save`: first the choice is stored, then the token is
 * requested or cleared, and after that the device step opens. Accepting is preceded by a check
 * that biometrics are still available; if not, a dialog offers to switch them off, which takes the
 * path of a refusal.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { defer, mergeMap, type Observable } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { log } from '../../core/utils/log';
import { VaultService } from '../../core/vault/vault.service';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import type { BiometricsIncoherenceResult } from '../../shared/securisation/biometrics-incoherence/biometrics-incoherence.component';
import { QuestionComponent } from '../frame/question.component';
import { stepWork } from '../frame/step-work';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

/** Whether this phone may sign the saver in by face or fingerprint. */
@Component({
  selector: 'app-onboarding-touchid',
  imports: [FailureNoteComponent, QuestionComponent, TradComponent],
  template: `
    <app-onboarding-question
      lead="onboarding#biometrics.lead"
      [icon]="kind() === 'faceid' ? 'face' : 'fingerprint'"
      [question]="'onboarding#biometrics.question.' + kind()"
    >
      <app-failure-note [text]="work.failure() ? 'onboarding#biometrics.failed' : ''" />
      <div class="answers">
        <button type="button" class="btn btn-main" (click)="useBiometrics()">
          <trad [key]="'onboarding#biometrics.use.' + kind()" />
        </button>
        <button type="button" class="btn btn-text" (click)="doNotUseBiometrics()">
          <trad key="onboarding#biometrics.refuse" />
        </button>
      </div>
    </app-onboarding-question>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingTouchidComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  private readonly vault = inject(VaultService);
  private readonly dialog = dialogOpener();

  protected readonly work = stepWork();
  /**
   * Ends up in the translation keys, so an unknown type gives
   * 'onboarding#biometrics.question.none'. For the icon, everything but 'faceid' counts as a
   * fingerprint.
   */
  protected readonly kind = computed(() => this.onboarding.biometricTypeInUse() ?? 'none');

  /**
   * Two pieces of work in a row: the save is sent from the success callback of the check, so no
   * choice is stored while the answer is open.
   */
  protected useBiometrics(): void {
    // They may have been switched off since the step opened.
    this.work.send(
      () => defer(() => this.vault.isBiometricsAvailable()),
      isAvailable =>
        isAvailable
          ? this.save(true, () => this.onboarding.dispatchBioTokenRequest())
          : this.tellIncoherence(),
    );
  }

  /**
   * Also reached from the incoherence dialog, so a refusal there has the same effect as the
   * button.
   */
  protected doNotUseBiometrics(): void {
    this.save(false, () => this.onboarding.dispatchClearBioTokenRequest());
  }

  /**
   * `inVault` is a function so that nothing touches the vault before the choice is stored:
   * `mergeMap` calls it when `saveBiometrics` has emitted. If that fails, no token is requested or
   * cleared.
   */
  private save(choice: boolean, inVault: () => Observable<unknown>): void {
    this.work.send(
      () => this.onboarding.saveBiometrics(choice).pipe(mergeMap(inVault)),
      () => {
        // Runs after both parts have succeeded. A failure in either leaves the step open with its
        // message, and both buttons can be used again.
        log.info(`${choice ? 'useBiometrics' : 'doNotUseBiometrics'} Completed...`);
        this.validateTouchId();
      },
    );
  }

  private validateTouchId(): void {
    // Marks the question as skipped before the next step is opened, so that the saver isn't asked
    // again on the way.
    this.app.skipTouchId();
    this.onboarding.open(OnboardingRoutes.DEVICE);
  }

  /**
   * The component is imported on demand, as few savers need it. A dialog closed without a result,
   * or without `disableBiometrics`, changes nothing: the saver is back at the question.
   */
  private tellIncoherence(): void {
    this.dialog
      .open<BiometricsIncoherenceResult>(
        () =>
          import('../../shared/securisation/biometrics-incoherence/biometrics-incoherence.component').then(
            m => m.BiometricsIncoherenceComponent,
          ),
        { canDisableBiometrie: true },
        { disableClose: true },
      )
      .closed.subscribe(result => result?.disableBiometrics && this.doNotUseBiometrics());
  }
}
