import type { HttpErrorResponse } from '@angular/common/http';
import { catchError, map, mergeMap, type Observable, of, type OperatorFunction } from 'rxjs';
import { AppShowSnackBar } from '../../app/app.action';
import { AddZuvError, toZuvError, type ZuvError, ZuvErrorType } from '../../error-handler/zuv-error';
import { IndividuRequest } from '../record.action';
import type { IndividuContext } from '../individu.model';

/**
 * Dispatches what follows an accepted call, or else what follows a refused one.
 * A failure further on, of the reload for one, is not taken for a refusal.
 */
export function settle<T>(
  ctx: IndividuContext,
  call: Observable<T>,
  accepted: (answer: T) => object[],
  refused: (failure: HttpErrorResponse) => object[],
): Observable<void> {
  return call.pipe(
    map(accepted),
    catchError((failure: HttpErrorResponse) => of(refused(failure))),
    mergeMap(actions => ctx.dispatch(actions)),
  );
}

/** Catches any earlier failure of the stream and dispatches an action in its place. */
export function recover<T>(
  ctx: IndividuContext,
  refused: (failure: HttpErrorResponse) => object[],
): OperatorFunction<T, T | void> {
  return catchError((failure: HttpErrorResponse) => ctx.dispatch(refused(failure)));
}

/** The record that screens look up by its name. It holds the failure too: the back end says why it has refused. */
export function errorOf(name: string, failure: HttpErrorResponse, more?: Partial<ZuvError>): AddZuvError {
  const error = { ...toZuvError(name, failure, ZuvErrorType.FONCTIONNELLE), error: failure, ...more };
  return new AddZuvError(error);
}

/** Has the slice read anew what a change has altered. The change holds, whether that succeeds or not. */
export const reread = (ctx: IndividuContext, request: object): Observable<void> =>
  ctx.dispatch(request).pipe(catchError(() => of(undefined)));

export const reload = (): IndividuRequest => new IndividuRequest(true);

/** Stays until it is dismissed when it has no duration. */
export const warning = (message: string, duration = 10_000): AppShowSnackBar =>
  new AppShowSnackBar({ message, action: 'OK', opts: { duration } });

export const acceptedMessage = (): AppShowSnackBar =>
  new AppShowSnackBar({ message: 'ui.page.error.demande_acceptee', opts: { duration: 5000 } });
