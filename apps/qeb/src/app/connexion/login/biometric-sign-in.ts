import { inject, signal } from '@angular/core';
import { Store } from '@ngxs/store';
import { parseRedirectUrl } from '@zuv/utils';
import { filter, firstValueFrom } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { AuthState } from '../../core/security/auth.state';
import { AuthenticateWithBioTokenRequest } from '../../core/security/biometric.action';
import { BiometricsEnvironment } from '../../core/vault/biometrics-environment';
import { VaultService } from '../../core/vault/vault.service';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { deceased } from '../password/notices';

/** What opened the application may still be moving the saver on its own. */
const DEEP_LINK_MS = 500;

/** The sign-in by face or fingerprint. Phones alone load this file; create it in an injection context. */
export class BiometricSignIn {
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly environment = inject(BiometricsEnvironment);
  private readonly store = inject(Store);
  private readonly vault = inject(VaultService);

  /** The identifier of the saver whom this phone can sign in. */
  readonly owner = signal<string | null>(null);

  /** Whether this phone can sign somebody in. `login` is whom it remembers: not always the `owner`. */
  async processBiometrics(): Promise<{ login: string | null; isOffered: boolean }> {
    await firstValueFrom(this.connexion.getConfig().pipe(filter(Boolean)));
    await this.environment.setBiometricsEnvironment();
    const login = await firstValueFrom(this.connexion.getStorageLogin());
    const { isBiometricsAvailable, hasStoredSession, isTouchIdEnabled } = this.app;
    const isOffered = isBiometricsAvailable && hasStoredSession && isTouchIdEnabled && !!login;
    if (isOffered) this.owner.set(await this.vault.owner());
    return { login, isOffered };
  }

  /** A link to another sign-in page, such as a new password, has opened the application: it goes there. */
  async followDeepLink(): Promise<void> {
    await new Promise(resolve => setTimeout(resolve, DEEP_LINK_MS));
    const { redirectUrl } = this.app;
    if (redirectUrl?.startsWith('/connexion')) {
      const { url, queryParams } = parseRedirectUrl(redirectUrl);
      // once: he must be able to come back here
      this.app.setRedirectUrl(null);
      this.app.navigate([url], queryParams);
    }
  }

  /** A cancelled or failed unlock leaves the saver on the identifier page. */
  async unlock(): Promise<void> {
    this.app.setLoading(true);
    try {
      await this.vault.ready();
      await this.vault.unlock();
      const stored = await this.vault.restoreSession();
      if (stored) {
        await firstValueFrom(this.store.dispatch(new AuthenticateWithBioTokenRequest(stored.token)));
        const session = this.store.selectSnapshot(AuthState.authentication);
        if (session && !(await firstValueFrom(this.connexion.enter(session)))) {
          this.dialog.modal(deceased(this.config.configTCC));
        }
      }
    } catch {
      this.owner.set(await this.vault.owner()); // too many wrong fingers empty the vault
    } finally {
      this.app.setLoading(false);
    }
  }
}
