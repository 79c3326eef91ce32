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
  template: '<zuv-dialog />',
  providers: [{ provide: DIALOG_DATA, useFactory: incoherence }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BiometricsIncoherenceComponent {}

function incoherence(): DialogModalConfig {
  const data = inject<BiometricsIncoherenceData | null>(DIALOG_DATA, { skipSelf: true });
  const ref = inject<DialogRef<BiometricsIncoherenceResult>>(DialogRef);
  const vault = inject(IDENTITY_VAULT);
  return new DialogModalConfig({
    title: 'ui.component.biometrics_incoherence.title',
    msg: 'ui.component.biometrics_incoherence.body',
    primaryBtn: {
      label: 'ui.component.biometrics_incoherence.settings',
      do: () => void vault.openSettings(),
    },
    secondaryBtn: data?.canDisableBiometrie
      ? {
          label: 'ui.component.biometrics_incoherence.disable',
          do: () => ref.close({ disableBiometrics: true }),
        }
      : undefined,
  });
}
