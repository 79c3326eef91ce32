import { inject, InjectionToken } from '@angular/core';
import { Actions, ofActionCompleted, ofActionSuccessful, Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type { Individu, IndividuProfil } from '@zuv/models';
import { BehaviorSubject, filter, map, merge, type Observable, switchMap, take } from 'rxjs';
import { GlobalReinit } from '../../app/app.action';
import {
  IndividuConfirmMobile,
  IndividuConfirmTelPortableSuccess,
  IndividuMajTelPortableRequest,
  IndividuMajTelPortableSucess,
  IndividuValidateTelPortableConfirmationSuccess,
} from '../individu.action';
import { IndividuState } from '../individu.state';
import { type PhonePrefix, phonePrefixes } from '../../utils/phone-prefixes';

/**
 * Another mobile number, in force once the code sent to it has come back. Failures are recorded under
 * `MAJ_TEL_MOBILE_ERROR` (406: the number is refused) and `VALIDATE_OP_ERROR` (401 or 422: a wrong code).
 */
export class MobileChangeProviderImpl {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  /** Kept here: the screen that tells it opens after the change. */
  private readonly recognized = new BehaviorSubject(false);

  constructor() {
    merge(
      this.actions.pipe(
        ofActionSuccessful(IndividuMajTelPortableSucess),
        map(({ domTelRecognized }) => domTelRecognized),
      ),
      this.actions.pipe(
        ofActionSuccessful(GlobalReinit),
        map(() => false),
      ),
    ).subscribe(this.recognized);
  }

  get flagTelPortableObligatoire(): boolean {
    return this.profile?.flagTelPortableObligatoire ?? false;
  }

  /** The number waits for its code. */
  get flagConfirmTelPortable(): boolean {
    return this.profile?.flagConfimTelPortable ?? false;
  }

  getPhonesPrefixes(): Observable<PhonePrefix[]> {
    return this.store.select(GlossimState.activeLng).pipe(map(phonePrefixes));
  }

  /** `hasToConfirm`: it is the number that waits for its code, and is sent another. */
  majTelPortable(mobile: string, hasToConfirm: boolean): void {
    const idMobile = hasToConfirm ? this.profile?.idPcoTelPortable : null;
    this.store.dispatch(new IndividuMajTelPortableRequest({ mobile, idMobile }));
  }

  /** Emits after each number that was accepted, once the record is loaded. */
  majSuccess(): Observable<unknown> {
    return this.actions.pipe(
      ofActionSuccessful(IndividuMajTelPortableSucess, IndividuConfirmTelPortableSuccess),
    );
  }

  getIndividu(): Observable<Individu> {
    return this.store.select(IndividuState.individu).pipe(filter(individu => !!individu));
  }

  /** The last number was entered as a French one and is known as one from overseas. */
  domTelRecognized(): Observable<boolean> {
    return this.recognized.asObservable();
  }

  validateOperation(code: string): void {
    const idPco = this.profile?.idPcoTelPortable ?? '';
    this.store.dispatch(new IndividuConfirmMobile({ code, idPco, isConfirmedMobile: true }));
  }

  /** Emits after each right code, once the reload of the record has ended, well or not. */
  operationSuccess(): Observable<unknown> {
    return this.actions.pipe(
      ofActionSuccessful(IndividuValidateTelPortableConfirmationSuccess),
      // the confirmation ends with the reload
      switchMap(() => this.actions.pipe(ofActionCompleted(IndividuConfirmMobile), take(1))),
    );
  }

  private get profile(): IndividuProfil | null | undefined {
    return this.store.selectSnapshot(IndividuState.individuProfilDto);
  }
}

export const MOBILE_CHANGE_PROVIDER = new InjectionToken<MobileChangeProviderImpl>('MOBILE_CHANGE_PROVIDER', {
  factory: () => new MobileChangeProviderImpl(),
});
