import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { type BiometricKind, type BiometricPrompt, IDENTITY_VAULT } from '../device';
import { AuthenticateWithBioTokenClearCache } from '../security/biometric.action';

/** What a saver signs in with by face or fingerprint. */
export interface UserSession {
  username: string;
  /** Opens a session: never shown, never logged. */
  token: string;
}

/** Keeps the saver's biometric sign-in. After `unlock` it can be read, until the vault locks itself again. */
@Injectable({ providedIn: 'root' })
export class VaultService {
  private readonly vault = inject(IDENTITY_VAULT);
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  constructor() {
    const store = inject(Store);
    // what an unlock has opened closes with the vault
    this.vault.locked$.subscribe(() => store.dispatch(new AuthenticateWithBioTokenClearCache()));
  }

  /** Wait for it before the vault is read or unlocked. */
  ready(): Promise<void> {
    return this.vault.ready();
  }

  /** Whether the vault is locked or not. */
  hasStoredSession(): Promise<boolean> {
    return this.vault.isFilled();
  }

  isBiometricsAvailable(): Promise<boolean> {
    return this.vault.isAvailable();
  }

  getBiometricType(): Promise<BiometricKind[]> {
    return this.vault.kinds();
  }

  login(userSession: UserSession): Promise<void> {
    return this.vault.store(JSON.stringify({ userSession }), this.prompt);
  }

  /** Rejects when the saver gives up or isn't recognised. */
  unlock(): Promise<void> {
    return this.vault.unlock(this.prompt);
  }

  /** Right after `unlock`; null when the vault is locked or empty. */
  async restoreSession(): Promise<UserSession | null> {
    const stored = this.vault.read();
    return stored === null ? null : (JSON.parse(stored) as { userSession: UserSession }).userSession;
  }

  clear(): Promise<void> {
    return this.vault.clear();
  }

  private get prompt(): BiometricPrompt {
    return {
      title: this.text('connexion.bio.title', 'Authentification'),
      description: this.text(
        'connexion.bio.description',
        'Merci d’utiliser le capteur biométrique afin de vérifier votre identité',
      ),
    };
  }

  /** A key without a text comes back as it is. */
  private text(key: string, otherwise: string): string {
    const text = this.glossim.translateKey(key);
    return text && text !== key ? text : otherwise;
  }
}
