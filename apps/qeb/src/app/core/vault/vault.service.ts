import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { type BiometricKind, IDENTITY_VAULT } from '../device';
import { AuthenticateWithBioTokenClearCache } from '../security/biometric.actions';

/** What a saver signs in with by face or fingerprint. */
export interface UserSession {
  username: string;
  /** Opens a session: never shown, never logged. */
  token: string;
}

const ENTRY = 'userSession';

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

  hasStoredSession(): Promise<boolean> {
    return this.vault.has(ENTRY);
  }

  isBiometricsAvailable(): Promise<boolean> {
    return this.vault.isAvailable();
  }

  getBiometricType(): Promise<BiometricKind[]> {
    return this.vault.kinds();
  }

  login(userSession: UserSession): Promise<void> {
    return this.vault.set(ENTRY, JSON.stringify(userSession));
  }

  /** Rejects when the saver gives up or isn't recognised. */
  unlock(): Promise<void> {
    return this.vault.unlock({
      title: this.text('connexion.bio.title', 'Authentification'),
      description: this.text(
        'connexion.bio.description',
        "Merci d'utiliser le capteur biométrique afin de vérifier votre identité",
      ),
    });
  }

  async restoreSession(): Promise<UserSession | null> {
    const stored = await this.vault.get(ENTRY);
    return stored === null ? null : (JSON.parse(stored) as UserSession);
  }

  clear(): Promise<void> {
    return this.vault.clear();
  }

  /** A key without a text comes back as it is. */
  private text(key: string, otherwise: string): string {
    const text = this.glossim.translateKey(key);
    return text && text !== key ? text : otherwise;
  }
}
