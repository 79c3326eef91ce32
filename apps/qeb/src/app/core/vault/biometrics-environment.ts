import { inject, Injectable } from '@angular/core';
import { DevicePlatform } from '@zuv/models';
import { APP_PROVIDER } from '../app/app.provider';
import { PLATFORM } from '../device';
import { VaultService } from './vault.service';

@Injectable({ providedIn: 'root' })
export class BiometricsEnvironment {
  private readonly app = inject(APP_PROVIDER);
  private readonly platform = inject(PLATFORM);
  private readonly vault = inject(VaultService);

  /** Tells the application what this phone recognises its owner by, and whether it holds a sign-in. */
  async setBiometricsEnvironment(): Promise<void> {
    await this.vault.ready();
    const isAvailable = await this.vault.isBiometricsAvailable();
    const hasStoredSession = await this.vault.hasStoredSession();
    const kinds = await this.vault.getBiometricType();
    const hasFaceId = this.platform === DevicePlatform.IOS && kinds.includes('face');
    const kind = hasFaceId ? 'faceid' : kinds.includes('fingerprint') ? 'touchid' : 'none';
    this.app.setBiometricsAvailable(isAvailable, kind, hasStoredSession);
  }
}
