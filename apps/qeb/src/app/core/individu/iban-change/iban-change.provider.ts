import { InjectionToken } from '@angular/core';
import type { BaseJuridique } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { BankDetails, ProofUpload, UploadKind, UploadProgress } from '../individu.model';
import { IbanChangeProviderImpl } from './iban-change-provider.impl';

/**
 * Another bank account, and proofs of any request. Failures are recorded under `CHECK_IBAN_ERROR`
 * (406: the account is refused), `GET_LOT_UPLOAD_ERROR` and `TELECHARGER_ERROR`.
 */
export interface IbanChangeProvider {
  /** What has to be proved for this sub-motive. Fails when that can't be loaded or isn't known. */
  getBaseJuridiqueDto(codeSousMotif: string): Observable<BaseJuridique>;
  /** Opens a batch of proofs; `payload` is its identifier. */
  getLotUpload(): Observable<{ payload: string }>;
  /** Emits once all files are there. */
  postTelecharger(proofs: ProofUpload[], kind?: UploadKind): Observable<unknown>;
  /** Undefined while nothing goes up. */
  getUploadProgress(): Observable<UploadProgress | undefined>;
  resetUploadProgress(): void;
  /** Emits when this account is accepted. */
  ibanVerification(account: BankDetails): Observable<unknown>;
  /** Emits after each account that was accepted. */
  ibanVerificationSuccess(): Observable<unknown>;
}

export const IBAN_PROVIDER = new InjectionToken<IbanChangeProvider>('IBAN_PROVIDER', {
  factory: () => new IbanChangeProviderImpl(),
});
