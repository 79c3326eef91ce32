/*
 * Fills in the steps of `TwoStepRecovery` for a lost device. Validation and confirmation both send
 * the identity with the joined number, and the confirmation adds the code and its event. At the
 * end a notice comes up, and the sign-in page follows when it is closed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { Observable } from 'rxjs';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import type { RecoveryEvent, RecoveryIdentity } from './recovery.model';
import { RECOVERY_IMPORTS, TwoStepRecovery } from './two-step-recovery';

/** Takes the second factor away from a saver who has lost the device that approves his sign-ins. */
@Component({
  selector: 'app-connexion-multifactor-recovery',
  imports: [RECOVERY_IMPORTS],
  templateUrl: './two-step-recovery.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionMultifactorRecoveryComponent extends TwoStepRecovery {
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly dialog = dialogOpener();

  protected readonly slice = 'MultifactorRecoveryForms';
  protected readonly titleKey = 'connexion#connexion.double-auth-titre';
  protected readonly introKey = 'connexion#connexion.double-auth-intro';

  protected validate(): Observable<RecoveryEvent> {
    return this.connexion.deviceRecoveryValidation(this.identity);
  }

  protected openStep2(idEvenement: string, numeroOperation: number): void {
    this.connexion.resetMultiFactorConfirmationForm(idEvenement, numeroOperation);
  }

  protected confirm(): Observable<unknown> {
    return this.connexion.deviceRecoveryConfirmation({
      ...this.identity,
      ...this.connexion.multiFactorConfirmationForm,
    });
  }

  protected conclude(): void {
    // The way to the sign-in page hangs on `closed`, so the notice can be read first, however it
    // is then dismissed.
    this.dialog
      .modal({
        title: this.glossim.translateKey('connexion#ui.mfa.reinit.title'),
        htmlContent: this.glossim.translateKey('connexion#ui.mfa.reinit.content'),
      })
      .closed.subscribe(() => this.app.navigate(['/connexion'], { logout: true }));
  }

  /** With the whole number; the form keeps it as it was typed. */
  private get identity(): RecoveryIdentity {
    // Read from the kept form at each call, so a correction made before a renewed code counts.
    // "+33" and "612345678" give "+33612345678".
    const form = this.connexion.multiFactorValidationForm;
    return { ...form, mobile: form.prefix + form.mobile };
  }
}
