import { InjectionToken } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';

/** What a device can recognise its owner by. */
export type BiometricKind = 'face' | 'fingerprint' | 'iris';

/** How the phone asks for face or fingerprint. */
export interface BiometricPrompt {
  title: string;
  description: string;
  /** Label of the button that puts the question away. */
  cancel: string;
}

/** Why the vault stays shut. */
export interface UnlockFailure {
  /** The saver has put the phone's question away. */
  isCancelled: boolean;
}

/** Keeps one secret behind face or fingerprint. */
export interface IdentityVault {
  /** Resolves when the vault can be used. */
  ready(): Promise<void>;
  /** Biometrics are enrolled and switched on. */
  isAvailable(): Promise<boolean>;
  kinds(): Promise<BiometricKind[]>;
  /** Whether a secret is stored, locked or not. */
  isFilled(): Promise<boolean>;
  /** Some phones ask for face or fingerprint here too. */
  store(secret: string, prompt: BiometricPrompt): Promise<void>;
  /** Rejects with an `UnlockFailure`. Too many wrong fingers or faces empty the vault, and so does a lost key. */
  unlock(prompt: BiometricPrompt): Promise<void>;
  /** What the last unlock has opened; null once the vault is locked again. */
  read(): string | null;
  clear(): Promise<void>;
  /** Shows where the phone's biometrics are switched on. A browser has no such page. */
  openSettings(): Promise<void>;
  readonly locked$: Observable<void>;
}

/** A browser recognises nobody. It holds what it gets until the page closes. */
export class PageVault implements IdentityVault {
  private secret: string | null = null;
  readonly locked$: Observable<void> = NEVER;

  ready = () => Promise.resolve();
  isAvailable = () => Promise.resolve(false);
  kinds = () => Promise.resolve<BiometricKind[]>([]);
  isFilled = () => Promise.resolve(this.secret !== null);
  store = (secret: string) => Promise.resolve(void (this.secret = secret));
  unlock = () => Promise.resolve();
  read = () => this.secret;
  clear = () => Promise.resolve(void (this.secret = null));
  openSettings = () => Promise.resolve();
}

export const IDENTITY_VAULT = new InjectionToken<IdentityVault>('IDENTITY_VAULT', {
  providedIn: 'platform',
  factory: () => new PageVault(),
});
