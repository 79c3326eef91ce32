import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { AppShowSnackBar } from '../app/app.action';
import {
  type BiometricKind,
  type BiometricPrompt,
  IDENTITY_VAULT,
  PREFERENCES,
  type UnlockFailure,
} from '../device';
import { AuthenticateWithBioTokenClearCache } from '../security/biometric.action';

/** What a saver signs in with by face or fingerprint. */
export interface UserSession {
  username: string;
  /** Opens a session: never shown, never logged. */
  token: string;
}

/** Whose sign-in the vault holds: the vault itself says so only once it is open. */
const OWNER = 'biometricLogin';

/** Keeps the saver's biometric sign-in. After `unlock` it can be read, until the vault locks itself again. */
@Injectable({ providedIn: 'root' })
export class VaultService {
  private readonly vault = inject(IDENTITY_VAULT);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly preferences = inject(PREFERENCES);
  private readonly store = inject(Store);

  constructor() {
    // what an unlock has opened closes with the vault
    this.vault.locked$.subscribe(() => this.store.dispatch(new AuthenticateWithBioTokenClearCache()));
  }

  /** Wait for it before the vault is read or unlocked. */
  ready(): Promise<void> {
    return this.vault.ready();
  }

  /** Whether the vault is locked or not. An iPhone keeps what a removed application has left: that is nobody's. */
  async hasStoredSession(): Promise<boolean> {
    return (await this.owner()) !== null;
  }

  /** The identifier of the saver whom the vault signs in, locked or not; null when it is empty. */
  async owner(): Promise<string | null> {
    return (await this.vault.isFilled()) ? this.preferences.get(OWNER) : null;
  }

  isBiometricsAvailable(): Promise<boolean> {
    return this.vault.isAvailable();
  }

  getBiometricType(): Promise<BiometricKind[]> {
    return this.vault.kinds();
  }

  async login(userSession: UserSession): Promise<void> {
    await this.vault.store(JSON.stringify({ userSession }), this.prompt);
    await this.preferences.set(OWNER, userSession.username);
  }

  /** Rejects when the saver gives up or isn't recognised. In the second case he reads what helps. */
  async unlock(): Promise<void> {
    this.store.dispatch(new AppShowSnackBar()); // what an earlier attempt has told
    try {
      await this.vault.unlock(this.prompt);
    } catch (failure) {
      if (!(failure as UnlockFailure).isCancelled) {
        const what = (await this.hasStoredSession()) ? 'refus' : 'fin';
        const message = `connexion#connexion.bio-${what}`;
        this.store.dispatch(new AppShowSnackBar({ message, action: 'OK', opts: { duration: 10_000 } }));
      }
      throw failure;
    }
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
      cancel: this.text('ui.button.cancel', 'Annuler'),
    };
  }

  /** A key without a text comes back as it is. */
  private text(key: string, otherwise: string): string {
    const text = this.glossim.translateKey(key);
    return text && text !== key ? text : otherwise;
  }
}
