import { registerPlugin } from '@capacitor/core';
import type { PrivacyScreenPlugin } from '@capacitor/privacy-screen';
import type { AccessControl, BiometryType, NativeBiometricPlugin } from '@capgo/capacitor-native-biometric';
import { type Observable, Subject } from 'rxjs';
import { log } from '../utils/log';
import type { BiometricKind, BiometricPrompt, IdentityVault, UnlockFailure } from './identity-vault';
import { openPhoneSettings } from './phone-settings';

/** Registered by name: importing the packages would bundle their browser fallbacks too. */
const Biometric = registerPlugin<NativeBiometricPlugin>('NativeBiometric');
const PrivacyScreen = registerPlugin<PrivacyScreenPlugin>('PrivacyScreen');

const KEY = 'k9rw';
/** A finger or a face that is enrolled later opens nothing: the phone forgets the secret. */
const CURRENT_BIOMETRICS: AccessControl = 1;
const LOCKS_AFTER = 5000;
/** Too many wrong fingers or faces: the phone asks for none until it has its own code. After fewer it takes a pause. */
const LOCKED_OUT = 2;
/** What Android says of a secret without its key: a backup has brought it from another phone. */
const WITHOUT_KEY = 'Biometric crypto object unavailable';
/** By the phone itself, which doesn't wait for ever, or by the saver. */
const CANCELLED = [15, 16];

const KINDS: Partial<Record<BiometryType, BiometricKind[]>> = {
  1: ['fingerprint'],
  2: ['face'],
  3: ['fingerprint'],
  4: ['face'],
  5: ['iris'],
  6: ['fingerprint', 'face'],
};

/** The phone keeps the secret, encrypted, and decrypts it for the face or finger of its owner alone. */
export class PhoneVault implements IdentityVault {
  private readonly locked = new Subject<void>();
  /** Hides the screen in the phone's application switcher. */
  private readonly screenHidden = PrivacyScreen.enable().catch(error =>
    log.error('[VAULT] Error in Vault', error),
  );
  private opened: string | null = null;
  private leftAt = Infinity;

  readonly locked$ = this.locked.asObservable();

  constructor(active$: Observable<boolean>) {
    active$.subscribe(active => {
      if (!active) {
        this.leftAt = Date.now();
      } else if (Date.now() - this.leftAt >= LOCKS_AFTER) {
        this.lock();
      }
    });
  }

  async ready(): Promise<void> {
    await this.screenHidden;
  }

  /** Only strong biometrics count: weaker kinds can unlock a phone, but not its key store. */
  async isAvailable(): Promise<boolean> {
    return (await Biometric.isAvailable()).strongBiometryIsAvailable;
  }

  async kinds(): Promise<BiometricKind[]> {
    return KINDS[(await Biometric.isAvailable()).biometryType] ?? [];
  }

  async isFilled(): Promise<boolean> {
    return (await Biometric.isDataSaved({ key: KEY })).isSaved;
  }

  async store(value: string, { title, cancel }: BiometricPrompt): Promise<void> {
    await Biometric.setData({
      key: KEY,
      value,
      title,
      negativeButtonText: cancel,
      accessControl: CURRENT_BIOMETRICS,
    });
  }

  async unlock({ title, description, cancel }: BiometricPrompt): Promise<void> {
    try {
      const { value } = await Biometric.getSecureData({
        key: KEY,
        title,
        description,
        reason: description,
        negativeButtonText: cancel,
      });
      this.opened = value;
      log.info('[VAULT] Vault unlocked');
    } catch (error) {
      const code = Number((error as { code?: string }).code);
      log.warn(`[VAULT] Error in Vault ${code}`);
      const isCancelled = CANCELLED.includes(code);
      const isOver = async () =>
        (error as Error).message === WITHOUT_KEY ||
        // iOS says so only when it is asked
        [code, (await Biometric.isAvailable()).errorCode].includes(LOCKED_OUT);
      if (!isCancelled && (await isOver())) await this.clear();
      throw Object.assign(error as Error, { isCancelled } satisfies UnlockFailure);
    }
  }

  read(): string | null {
    return this.opened;
  }

  async clear(): Promise<void> {
    this.lock();
    await Biometric.deleteData({ key: KEY });
  }

  openSettings(): Promise<void> {
    return openPhoneSettings('security');
  }

  private lock(): void {
    this.opened = null;
    this.locked.next();
    log.info('[VAULT] Vault locked');
  }
}
