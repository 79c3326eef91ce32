import { InjectionToken } from '@angular/core';
import type { Individu } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { PhonePrefix } from '../../utils/phone-prefixes';
import { MobileChangeProviderImpl } from './mobile-change-provider.impl';

/**
 * Another mobile number, in force once the code sent to it has come back. Failures are recorded under
 * `MAJ_TEL_MOBILE_ERROR` (406: the number is refused) and `VALIDATE_OP_ERROR` (401 or 422: a wrong code).
 */
export interface MobileChangeProvider {
  readonly flagTelPortableObligatoire: boolean;
  /** The number waits for its code. */
  readonly flagConfirmTelPortable: boolean;
  getPhonesPrefixes(): Observable<PhonePrefix[]>;
  /** `hasToConfirm`: it is the number that waits for its code, and is sent another. */
  majTelPortable(mobile: string, hasToConfirm: boolean): void;
  /** Emits after each number that was accepted, once the record is loaded. */
  majSuccess(): Observable<unknown>;
  getIndividu(): Observable<Individu>;
  /** The last number was entered as a French one and is known as one from overseas. */
  domTelRecognized(): Observable<boolean>;
  validateOperation(code: string): void;
  /** Emits after each right code, once the reload of the record has ended, well or not. */
  operationSuccess(): Observable<unknown>;
}

export const MOBILE_CHANGE_PROVIDER = new InjectionToken<MobileChangeProvider>('MOBILE_CHANGE_PROVIDER', {
  factory: () => new MobileChangeProviderImpl(),
});
