/*
 * Shows the biometrics setting of the current device and saves a flip of it. Switching on first
 * asks the vault whether biometrics are available; if they aren't, a dialog opens that can end in
 * switching off instead. The saving state disables the switch, so a second flip can't start during
 * a request.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { VaultService } from '../../core/vault/vault.service';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SwitchComponent } from '../../shared/forms/switch.component';
import type { BiometricsIncoherenceResult } from '../../shared/securisation/biometrics-incoherence/biometrics-incoherence.component';
import { IconComponent } from '../../shared/ui/icon/icon.component';
import { ProfilDevices } from '../devices/profil-devices';
import { toldSubmission } from '../frame/told-submission';

/**
 * Imported on call, so the dialog's code loads only when it is needed.
 */
const incoherence = () =>
  import('../../shared/securisation/biometrics-incoherence/biometrics-incoherence.component').then(
    m => m.BiometricsIncoherenceComponent,
  );

/** Whether this phone signs the saver in by face or fingerprint. Nothing shows on one that isn't registered. */
@Component({
  selector: 'app-biometrics-switch',
  imports: [IconComponent, SwitchComponent],
  template: `
    @if (device(); as device) {
      <div>
        <app-icon name="fingerprint" />
        <app-switch
          label="profil#menu.biometrie"
          [checked]="device.biometrics"
          [disabled]="sending.pending()"
          (flip)="setBiometrics($event)"
        />
      </div>
    }
  `,
  styles: `
    div {
      display: grid;
      grid-template-columns: auto 1fr;
      align-items: center;
      gap: 12px;
      border-top: 1px solid var(--qeb-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BiometricsSwitchComponent {
  private readonly devices = inject(ProfilDevices);
  private readonly vault = inject(VaultService);
  private readonly dialog = dialogOpener();

  /**
   * Undefined until the device is known, which keeps the template empty.
   */
  protected readonly device = toSignal(inject(APP_PROVIDER).getCurrentDevice());
  protected readonly sending = toldSubmission();

  protected async setBiometrics(enabled: boolean): Promise<void> {
    // Switching off needs no check, so it is saved at once. Only switching on waits for the vault.
    if (!enabled || (await this.vault.isBiometricsAvailable())) return this.save(enabled);
    // disableClose keeps Escape and a click outside from closing it. If the result is missing or
    // doesn't ask to disable, nothing is saved.
    this.dialog
      .open<BiometricsIncoherenceResult>(incoherence, { canDisableBiometrie: true }, { disableClose: true })
      .closed.subscribe(result => result?.disableBiometrics && this.save(false));
  }

  private save(enabled: boolean): void {
    this.sending.send(() => this.devices.saveBiometrics(enabled));
  }
}
