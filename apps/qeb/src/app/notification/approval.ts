import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { AuthState } from '../core/security/auth.state';
import { AuthenticateWithBioTokenClearCache } from '../core/security/biometric.action';
import { SecurityService } from '../core/security/security.service';
import { SignOut } from '../core/security/sign-out';
import { VaultService } from '../core/vault/vault.service';
import { dialogOpener } from '../shared/dialog/dialog-opener';

/** Answers a sign-in elsewhere, with what proves on this phone that the answer is the saver's. */
@Injectable()
export class Approval {
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly security = inject(SecurityService);
  private readonly signOut = inject(SignOut);
  private readonly store = inject(Store);
  private readonly vault = inject(VaultService);
  private readonly dialog = dialogOpener();

  /** The phone can recognise the saver, and keeps his biometric sign-in. */
  readonly usesBiometrics = signal(false);
  private hasStoredSession = false;
  /** This page has opened a session that the application knows nothing of. */
  private hasOpened = false;

  async start(): Promise<void> {
    this.hasStoredSession = await this.vault.hasStoredSession();
    await this.check();
  }

  /**
   * Gives the answer that was sent. Null when none was: the saver gave up, or has to sign in first.
   * Fails when the back end didn't take it.
   */
  async answer(jti: string, valid: boolean): Promise<boolean | null> {
    if (!(await this.check())) {
      return this.send(jti, valid);
    }
    await this.vault.ready();
    if (!(await this.check())) {
      await this.explainIncoherence();
      return this.send(jti, false);
    }
    const token = await this.openSession();
    return token === null ? null : this.send(jti, valid, token);
  }

  /** Whoever takes the phone next must not find it signed in. */
  async end(): Promise<void> {
    if (this.hasOpened) {
      this.hasOpened = false;
      this.store.dispatch(new AuthenticateWithBioTokenClearCache());
      await firstValueFrom(this.signOut.end());
    }
  }

  /** Without a token the answer relies on the application's own session. */
  private async send(jti: string, valid: boolean, token?: string): Promise<boolean | null> {
    if (!token && !this.app.isAuthenticated) {
      return null;
    }
    this.app.setLoading(true);
    await firstValueFrom(this.app.complete2FALogin(jti, valid, token));
    await this.end();
    return valid;
  }

  private async check(): Promise<boolean> {
    const canBeUsed = this.hasStoredSession && (await this.vault.isBiometricsAvailable());
    this.usesBiometrics.set(canBeUsed);
    return canBeUsed;
  }

  /** Null when the saver gives up, undefined when the application's own session has to do. */
  private async openSession(): Promise<string | null | undefined> {
    try {
      await this.vault.unlock();
    } catch {
      await this.start(); // too many wrong fingers empty the vault
      return null;
    }
    const stored = await this.vault.restoreSession();
    const session = this.store.selectSnapshot(AuthState.authentication);
    // the session of another saver would take the place of the one that is open
    if (!stored || (session && session.login !== stored.username)) {
      return undefined;
    }
    this.app.setLoading(true);
    try {
      const uuid = this.config.deviceInfo?.uuid ?? '';
      const { token } = await firstValueFrom(this.security.authenticateWithBioToken(stored.token, uuid));
      this.hasOpened = !session;
      return token;
    } catch (failure) {
      if (failure instanceof HttpErrorResponse && failure.status === 401) {
        this.hasStoredSession = false; // withdrawn
        this.usesBiometrics.set(false);
        return undefined;
      }
      throw failure;
    }
  }

  private async explainIncoherence(): Promise<void> {
    const dialog = this.dialog.open(() =>
      import('../shared/securisation/biometrics-incoherence/biometrics-incoherence.component').then(
        m => m.BiometricsIncoherenceComponent,
      ),
    );
    await firstValueFrom(dialog.closed, { defaultValue: undefined });
  }
}
