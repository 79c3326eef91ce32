/*
 * Turns the steps of an e-mail change into store actions and reads the saver's profile for what
 * they need. `updateEmail` comes first, then `validateOperation` with the code. Subscribe to
 * `operationSuccess` before sending the code, as the action stream doesn't replay what has passed.
 */
import { inject } from '@angular/core';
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

export class EmailChangeProviderImpl {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly requests = inject(Requests);

  get mail(): string | null | undefined {
    return this.profile?.email;
  }

  get flagEmailconfirm(): boolean {
    return this.profile?.flagConfirmEmail ?? false;
  }

  get flagEmailObligatoire(): boolean {
    return this.profile?.flagAdresseMailObligatoire ?? false;
  }

  setEmailObligatoireValue(): void {
    this.store.dispatch(new SkipEmail(true));
  }

  /**
   * The identifier goes along only if the same address still waits for its code, and the success
   * awaited changes with it. Any other address is sent with null and ends with
   * `IndividuAddEmailSuccess`.
   */
  updateEmail(mail: string): Observable<unknown> {
    const idEmail = this.flagEmailconfirm && mail === this.mail ? this.profile?.idPcoEmail : null;
    return this.requests.ask(
      new IndividuAddEmail({ mail, idEmail }),
      idEmail ? IndividuConfirmEmailSuccess : IndividuAddEmailSuccess,
    );
  }

  /**
   * Follows the store, whereas `mail` reads it once.
   */
  getEmail(): Observable<string | null | undefined> {
    return this.store.select(IndividuState.individuEmail);
  }

  /**
   * Returns nothing: a right code shows through `operationSuccess`.
   */
  validateOperation(code: string): void {
    const idPco = this.profile?.idPcoEmail ?? '';
    this.store.dispatch(new IndividuConfirmMobile({ code, idPco, isConfirmedMail: true }));
  }

  /**
   * The success action comes while the confirmation is still running, hence the wait for its
   * completion. `ofActionCompleted` also emits when that action fails. `take(1)` ends each wait,
   * so that a later confirmation doesn't emit through an old one.
   */
  operationSuccess(): Observable<unknown> {
    return this.actions.pipe(
      ofActionSuccessful(IndividuValidateEmailConfirmationSuccess),
      // the confirmation ends with the reload
      switchMap(() => this.actions.pipe(ofActionCompleted(IndividuConfirmMobile), take(1))),
    );
  }

  /**
   * Read afresh at each access, so the getters above fall back to their defaults while no profile
   * is loaded.
   */
  private get profile(): IndividuProfil | null | undefined {
    return this.store.selectSnapshot(IndividuState.individuProfilDto);
  }
}
