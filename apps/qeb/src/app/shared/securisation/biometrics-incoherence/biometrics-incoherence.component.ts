import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IDENTITY_VAULT } from '../../../core/device';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { DialogModalConfig } from '../../dialog/dialog-modal.config';

export interface BiometricsIncoherenceData {
  /** Whoever opens the dialog can switch the biometric sign-in off. */
  canDisableBiometrie?: boolean;
}

/** Any other way out of the dialog gives no such flag. */
export interface BiometricsIncoherenceResult {
  disableBiometrics?: boolean;
}

/** The saver signs in by face or fingerprint, but his phone knows neither any more. */
@Component({
  selector: 'app-biometrics-incoherence',
  imports: [DialogModalComponent],
  template: '<zuv-dialog [config]="config" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BiometricsIncoherenceComponent {
  private readonly data = inject<BiometricsIncoherenceData | null>(DIALOG_DATA);
  private readonly ref = inject<DialogRef<BiometricsIncoherenceResult>>(DialogRef);
  private readonly vault = inject(IDENTITY_VAULT);

  protected readonly config = new DialogModalConfig({
    title: 'ui.component.biometrics_incoherence.title',
    msg: 'ui.component.biometrics_incoherence.body',
    primaryBtn: {
      label: 'ui.component.biometrics_incoherence.settings',
      do: () => void this.vault.openSettings(),
    },
    secondaryBtn: this.data?.canDisableBiometrie
      ? {
          label: 'ui.component.biometrics_incoherence.disable',
          do: () => this.disableBiometrics(),
        }
      : undefined,
  });

  private disableBiometrics(): void {
    this.ref.close({ disableBiometrics: true });
  }
}
