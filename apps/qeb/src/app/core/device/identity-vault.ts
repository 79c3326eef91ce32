import { InjectionToken } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';

/** What a saver can be recognised by. */
export type BiometricKind = 'face' | 'fingerprint' | 'iris';

/** How the phone asks for face or fingerprint. */
export interface BiometricPrompt {
  title: string;
  description: string;
}

/** Keeps secrets behind face or fingerprint. It is locked until the saver has shown one of them. */
export interface IdentityVault {
  /** Resolves when the vault can be used. */
  ready(): Promise<void>;
  /** Whether something is stored, locked or not. */
  has(key: string): Promise<boolean>;
  /** Null when nothing is there; rejects while the vault is locked. */
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  clear(): Promise<void>;
  /** Rejects when the saver gives up or isn't recognised. */
  unlock(prompt: BiometricPrompt): Promise<void>;
  /** Biometrics are enrolled and switched on. */
  isAvailable(): Promise<boolean>;
  kinds(): Promise<BiometricKind[]>;
  readonly locked$: Observable<void>;
}

/** Holds what it gets until the page closes. A browser recognises nobody, so it never opens without a phone. */
class PageVault implements IdentityVault {
  private readonly entries = new Map<string, string>();
  readonly locked$ = NEVER;

  async ready(): Promise<void> {
    // it always is
  }

  async has(key: string): Promise<boolean> {
    return this.entries.has(key);
  }

  async get(key: string): Promise<string | null> {
    return this.entries.get(key) ?? null;
  }

  async set(key: string, value: string): Promise<void> {
    this.entries.set(key, value);
  }

  async clear(): Promise<void> {
    this.entries.clear();
  }

  async unlock(): Promise<void> {
    // nothing to ask
  }

  async isAvailable(): Promise<boolean> {
    return false;
  }

  async kinds(): Promise<BiometricKind[]> {
    return [];
  }
}

export const IDENTITY_VAULT = new InjectionToken<IdentityVault>('IDENTITY_VAULT', {
  providedIn: 'platform',
  factory: () => new PageVault(),
});
