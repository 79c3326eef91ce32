import { DestroyRef, inject, type Signal, signal } from '@angular/core';
import { defer, type Observable, Subscription, take, throwIfEmpty } from 'rxjs';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { toZuvError, type ZuvError } from '../../core/error-handler/zuv-error';

export interface Submission {
  /** An answer is awaited. */
  readonly pending: Signal<boolean>;
  /** Why the last attempt failed, until the next one begins. */
  readonly failure: Signal<ZuvError | undefined>;
  /** Calls `request`, unless an earlier one is still under way, and hands its first answer to `done`. */
  send<T>(request: () => Observable<T>, done?: (answer: T) => void, failed?: (error: ZuvError) => void): void;
  /** Forgets the failure: the saver has changed what it was about. */
  clear(): void;
}

/**
 * What a form keeps while it sends something. Call it in a field, with the error records that its request can raise.
 *
 *     protected readonly sending = submission(ErrorIndividuEnum.MAJ_EMAIL_ERROR);
 *
 *     this.sending.send(() => this.provider.updateEmail(address), () => this.success.emit());
 *
 * An attempt fails with one of these records, with an error of its stream, or by ending without an answer.
 */
export function submission(...errorNames: string[]): Submission {
  const errors = errorNames.length ? inject(ERROR_PROVIDER) : undefined;
  const names = errorNames.map(name => ({ name }));
  const pending = signal(false);
  const failure = signal<ZuvError | undefined>(undefined);
  let attempt = Subscription.EMPTY;
  inject(DestroyRef).onDestroy(() => attempt.unsubscribe());

  const end = () => {
    // A refused attempt that went on listening would take the success of the next one for its own.
    attempt.unsubscribe();
    pending.set(false);
  };

  return {
    pending: pending.asReadonly(),
    failure: failure.asReadonly(),
    clear: () => failure.set(undefined),
    send(request, done, failed) {
      if (pending()) return;
      pending.set(true);
      failure.set(undefined);
      names.forEach(name => errors?.clearError(name));
      const current = (attempt = new Subscription());
      const fail = (error: ZuvError) => {
        if (current.closed) return;
        end();
        failure.set(error);
        failed?.(error);
      };
      current.add(errors?.getErrors(names).subscribe(fail));
      current.add(
        defer(request)
          .pipe(take(1), throwIfEmpty())
          .subscribe({
            next: answer => {
              if (current.closed) return;
              end();
              done?.(answer);
            },
            error: (error: unknown) => fail({ ...toZuvError(errorNames[0] ?? 'SUBMISSION', error), error }),
          }),
      );
    },
  };
}
