import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import { EmailChangeProviderImpl } from './email-change-provider.impl';

/**
 * Another e-mail address, in force once the code sent to it has come back. Failures are recorded under
 * `MAJ_EMAIL_ERROR` and `VALIDATE_OP_ERROR` (401 or 422: a wrong code).
 */
export interface EmailChangeProvider {
  readonly mail: string | null | undefined;
  /** The address waits for its code. */
  readonly flagEmailconfirm: boolean;
  readonly flagEmailObligatoire: boolean;
  /** The saver goes on without an address. */
  setEmailObligatoireValue(): void;
  /** Emits once the address is accepted. The one that waits for its code is sent another. */
  updateEmail(mail: string): Observable<unknown>;
  getEmail(): Observable<string | null | undefined>;
  validateOperation(code: string): void;
  /** Emits after each right code, once the record with the new address is loaded. */
  operationSuccess(): Observable<unknown>;
}

export const EMAIL_PROVIDER = new InjectionToken<EmailChangeProvider>('EMAIL_PROVIDER', {
  factory: () => new EmailChangeProviderImpl(),
});
