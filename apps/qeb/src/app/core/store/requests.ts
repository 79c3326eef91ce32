import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, type ActionType, ofActionSuccessful, Store } from '@ngxs/store';
import { AsyncSubject, filter, finalize, type Observable, type Subject, switchMap, take } from 'rxjs';
import { requestFailed } from '../error-handler/global-error-handler';

type ActionClass<T> = (new (...args: never[]) => T) & { type: string };

const answers = (asked: object) => (success: { request?: object }) => (success.request ?? asked) === asked;

/** Asks a store for one answer. */
@Injectable({ providedIn: 'root' })
export class Requests {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly errors = inject(ErrorHandler);

  /**
   * Dispatches `request` at once and gives the first `success` that follows.
   * It listens before it dispatches: some answers come immediately.
   * A request that fails ends without an answer: a later success belongs to the next attempt.
   * Two requests under way both get the first success, whoever asked for it, unless the success names
   * its `request`. For an answer by identifier, dispatch, then select by that identifier.
   */
  ask<T>(request: object, success: ActionClass<T>): Observable<T> {
    const answer = new AsyncSubject<T>();
    const listening = this.actions
      .pipe(ofActionSuccessful(success as ActionType), filter(answers(request)), take(1))
      .subscribe(answer as Subject<unknown>);
    const end = () => {
      listening.unsubscribe();
      answer.complete();
    };
    this.store.dispatch(request).pipe(finalize(end)).subscribe();
    return answer.asObservable();
  }

  /** Like `ask`, for a change: a refusal is an error, but a reload that fails after the success is not. */
  change<T>(request: object, success: ActionClass<T>): Observable<T> {
    const answer = new AsyncSubject<T>();
    const listening = this.actions
      .pipe(ofActionSuccessful(success as ActionType), filter(answers(request)), take(1))
      .subscribe(answer as Subject<unknown>);
    this.store
      .dispatch(request)
      .pipe(finalize(() => listening.unsubscribe()))
      .subscribe({ error: error => answer.error(error), complete: () => answer.complete() });
    return answer.asObservable();
  }

  /** The same for what a page shows and can load again: it fails with the request, and nobody else is told. */
  load<T>(request: object, success: ActionClass<T>): Observable<T> {
    const answer = new AsyncSubject<T>();
    const listening = this.actions
      .pipe(ofActionSuccessful(success as ActionType), filter(answers(request)), take(1))
      .subscribe(action => answer.next(action as T));
    this.store
      .dispatch(request)
      .pipe(finalize(() => listening.unsubscribe()))
      .subscribe({ error: error => answer.error(error), complete: () => answer.complete() });
    return answer.asObservable();
  }

  /** Waits for this very request, then follows the store. It fails with the request, and nobody else is told. */
  follow<T>(request: object, selector: (...state: never[]) => T | null | undefined): Observable<T> {
    return this.store.dispatch(request).pipe(
      switchMap(() => this.store.select(selector as () => T | null | undefined)),
      filter(value => value !== undefined && value !== null),
    );
  }

  /** For an answer that is followed through a selector: the saver is told when it fails, since it will never come. */
  start(request: object): void {
    this.store.dispatch(request).subscribe({
      error: (error: unknown) => {
        if (error instanceof HttpErrorResponse) this.store.dispatch(requestFailed());
        else this.errors.handleError(error);
      },
    });
  }
}
