import { inject, Injectable } from '@angular/core';
import { Actions, type ActionType, ofActionSuccessful, Store } from '@ngxs/store';
import { AsyncSubject, filter, finalize, type Observable, type Subject, switchMap, take, tap } from 'rxjs';
import { told } from './unhandled-actions';

/** False in a production build, where the bundler drops the code that it guards. */
declare const ngDevMode: boolean;

type ActionClass<T> = (new (...args: never[]) => T) & { type: string };

/**
 * What a facade asks for. What several screens need is kept by a slice: `follow` it. What only this caller needs, the
 * facade asks a service itself: `send`.
 */
@Injectable({ providedIn: 'root' })
export class Requests {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);

  /** Has a slice load something, then follows what it keeps. It fails with the load, and nobody else is told. */
  follow<T>(request: object, selector: (...state: never[]) => T | null | undefined): Observable<T> {
    return this.store.dispatch(request).pipe(
      switchMap(() => this.store.select(selector as () => T | null | undefined)),
      filter(value => value !== undefined && value !== null),
    );
  }

  /**
   * Makes `call` at once, and once only, however many listen; gives its answer or fails with it. The store hears of
   * the request as it leaves and of the success with its answer: a slice may keep it, but can't make the call fail.
   */
  send<T>(request: object, call: Observable<T>, success: new (answer: T) => object): Observable<T> {
    const answer = new AsyncSubject<T>();
    this.tell(request);
    call.pipe(tap(value => this.tell(new success(value)))).subscribe(answer);
    return answer.asObservable();
  }

  /** No slice need handle it. */
  private tell(action: object): void {
    if (ngDevMode) told.add(action);
    this.store.dispatch(action);
  }

  /**
   * For a request that a slice answers: dispatches it at once and gives the first `success` that follows, or fails
   * with it. What fails after the success, a reload for one, is no failure of the request. A refusal that the slice
   * records ends it without an answer. Two requests under way both get the first success, unless it names its `request`.
   */
  ask<T>(request: object, success: ActionClass<T>): Observable<T> {
    const answer = new AsyncSubject<T>();
    const listening = this.actions
      .pipe(
        ofActionSuccessful(success as ActionType),
        filter((action: { request?: object }) => (action.request ?? request) === request),
        take(1),
      )
      .subscribe(answer as Subject<unknown>);
    this.store
      .dispatch(request)
      .pipe(finalize(() => listening.unsubscribe()))
      .subscribe({ error: error => answer.error(error), complete: () => answer.complete() });
    return answer.asObservable();
  }
}
