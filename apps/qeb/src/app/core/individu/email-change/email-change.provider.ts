import { inject, InjectionToken } from '@angular/core';
import { Actions, ofActionCompleted, ofActionSuccessful, Store } from '@ngxs/store';
import type { IndividuProfil } from '@zuv/models';
import { type Observable, switchMap, take } from 'rxjs';
import { SkipEmail } from '../../app/app.action';
import {
  IndividuAddEmail,
  IndividuAddEmailSuccess,
  IndividuConfirmEmailSuccess,
  IndividuConfirmMobile,
  IndividuValidateEmailConfirmationSuccess,
} from '../individu.action';
import { IndividuState } from '../individu.state';
import { Requests } from '../../store/requests';

/**
 * Another e-mail address, in force once the code sent to it has come back. Failures are recorded under
 * `MAJ_EMAIL_ERROR` and `VALIDATE_OP_ERROR` (401 or 422: a wrong code).
 */
export class EmailChangeProviderImpl {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly requests = inject(Requests);

  get mail(): string | null | undefined {
    return this.profile?.email;
  }

  /** The address waits for its code. */
  get flagEmailconfirm(): boolean {
    return this.profile?.flagConfirmEmail ?? false;
  }

  get flagEmailObligatoire(): boolean {
    return this.profile?.flagAdresseMailObligatoire ?? false;
  }

  /** The saver goes on without an address. */
  setEmailObligatoireValue(): void {
    this.store.dispatch(new SkipEmail(true));
  }

  /** Emits once the address is accepted. The one that waits for its code is sent another. */
  updateEmail(mail: string): Observable<unknown> {
    const idEmail = this.flagEmailconfirm && mail === this.mail ? this.profile?.idPcoEmail : null;
    return this.requests.ask(
      new IndividuAddEmail({ mail, idEmail }),
      idEmail ? IndividuConfirmEmailSuccess : IndividuAddEmailSuccess,
    );
  }

  getEmail(): Observable<string | null | undefined> {
    return this.store.select(IndividuState.individuEmail);
  }

  validateOperation(code: string): void {
    const idPco = this.profile?.idPcoEmail ?? '';
    this.store.dispatch(new IndividuConfirmMobile({ code, idPco, isConfirmedMail: true }));
  }

  /** Emits after each right code, once the record with the new address is loaded. */
  operationSuccess(): Observable<unknown> {
    return this.actions.pipe(
      ofActionSuccessful(IndividuValidateEmailConfirmationSuccess),
      // the confirmation ends with the reload
      switchMap(() => this.actions.pipe(ofActionCompleted(IndividuConfirmMobile), take(1))),
    );
  }

  private get profile(): IndividuProfil | null | undefined {
    return this.store.selectSnapshot(IndividuState.individuProfilDto);
  }
}

export const EMAIL_PROVIDER = new InjectionToken<EmailChangeProviderImpl>('EMAIL_PROVIDER', {
  factory: () => new EmailChangeProviderImpl(),
});
