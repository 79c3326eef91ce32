import { inject } from '@angular/core';
import { Actions, type ActionType, ofActionDispatched, type StateContext, Store } from '@ngxs/store';
import { mergeMap, Observable } from 'rxjs';

/** A success that names the request it answers. */
export abstract class Answer<T> {
  constructor(
    readonly payload: T,
    readonly request: object,
  ) {}
}

type AnswerClass<T> = (new (payload: T, request: object) => Answer<T>) & { type: string };

/** For a slice: announces what `call` gives as the answer to `request`. */
export function announce<T>(
  ctx: Pick<StateContext<unknown>, 'dispatch'>,
  request: object,
  success: AnswerClass<T>,
  call: Observable<T>,
): Observable<void> {
  return call.pipe(mergeMap(payload => ctx.dispatch(new success(payload, request))));
}

/**
 * For a facade, where several requests of one kind can be under way: gives the payload that answers this very
 * request, and fails with it. The request leaves when somebody listens. Call it in a field.
 */
export function answers() {
  const store = inject(Store);
  const actions = inject(Actions);
  return <T>(request: object, success: AnswerClass<T>): Observable<T> =>
    new Observable<T>(listener => {
      let answer: Answer<T> | undefined;
      listener.add(
        actions.pipe(ofActionDispatched(success as ActionType)).subscribe(action => {
          if ((action as Answer<T>).request === request) answer = action as Answer<T>;
        }),
      );
      return store.dispatch(request).subscribe({
        error: error => listener.error(error),
        complete: () => {
          if (answer) listener.next(answer.payload);
          listener.complete();
        },
      });
    });
}
