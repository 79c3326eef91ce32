import { inject, Injectable } from '@angular/core';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { map, mergeMap, type Observable, of, ReplaySubject, take, takeUntil } from 'rxjs';
import { IndividuState } from '../individu/individu.state';
import { AuthChangePassword, AuthChangePasswordSuccess } from './password.action';
import {
  AuthChangePasswordError,
  AuthChangePasswordSecurityError,
  AuthChangePasswordUnanswered,
} from './password-outcome.action';
import { PasswordFailures } from './password-failures';
import type { PasswordChange } from './security.model';

/**
 * The new password is refused, the current one was wrong too often, nobody knows whether the new one is in force, or
 * anything else went wrong: a wrong current password for one.
 */
export type PasswordChangeError =
  | 'AuthChangePasswordSecurityError'
  | 'AuthChangePasswordBlocked'
  | 'AuthChangePasswordUnanswered'
  | 'AuthChangePasswordError';

@Injectable({ providedIn: 'root' })
export class PasswordChangeProvider {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly failures = inject(PasswordFailures);

  /** Gives null as soon as the change is accepted: it is in force, however the reload that follows ends. */
  changePassword(
    change: Omit<PasswordChange, 'type' | 'dtNaissance'>,
  ): Observable<PasswordChangeError | null> {
    const dtNaissance = this.store.selectSnapshot(IndividuState.dtNaissance) ?? '';
    const ended = new ReplaySubject<void>(1);
    this.store
      .dispatch(new AuthChangePassword({ ...change, type: 'individu', dtNaissance }))
      .subscribe({ complete: () => ended.next() });
    return this.actions.pipe(
      ofActionDispatched(
        AuthChangePasswordSuccess,
        AuthChangePasswordSecurityError,
        AuthChangePasswordUnanswered,
        AuthChangePasswordError,
      ),
      map(errorOf),
      take(1),
      takeUntil(ended),
      mergeMap(error => (error === 'AuthChangePasswordError' ? this.orBlocked(error) : of(error))),
    );
  }

  private orBlocked(error: PasswordChangeError): Observable<PasswordChangeError> {
    return this.failures
      .areTooMany()
      .pipe(map(areTooMany => (areTooMany ? 'AuthChangePasswordBlocked' : error)));
  }
}

function errorOf(outcome: object): PasswordChangeError | null {
  if (outcome instanceof AuthChangePasswordSuccess) return null;
  if (outcome instanceof AuthChangePasswordSecurityError) return 'AuthChangePasswordSecurityError';
  return outcome instanceof AuthChangePasswordUnanswered
    ? 'AuthChangePasswordUnanswered'
    : 'AuthChangePasswordError';
}
