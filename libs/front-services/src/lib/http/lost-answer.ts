import {
  HttpContext,
  HttpContextToken,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import {
  catchError,
  defer,
  type Observable,
  of,
  type OperatorFunction,
  throwError,
  throwIfEmpty,
} from 'rxjs';
import { isUnanswered } from './unreadable-answer';

/**
 * For a write whose answer may get lost, though it was carried out. `look` reads the state anew: what it gives takes
 * the answer's place. When it gives nothing, or fails, the write has failed. A second attempt may be refused because the
 * first one was carried out: `look` follows the statuses `done` too.
 *
 *     this.http.put(url, code).pipe(whenLost(() => this.record().pipe(filter(isConfirmed))))
 */
export function whenLost<T, Found>(
  look: () => Observable<Found>,
  ...done: number[]
): OperatorFunction<T, T | Found> {
  return catchError((failure: { status?: number }) => {
    const failed = throwError(() => failure);
    return isUnanswered(failure) || done.includes(failure.status!)
      ? defer(look).pipe(
          throwIfEmpty(),
          catchError(() => failed),
        )
      : failed;
  });
}

const REPEATABLE = new HttpContextToken(() => false);

/** The context of a write that changes nothing when it arrives twice: it is sent again when its answer gets lost. */
export const repeatable = (): HttpContext => new HttpContext().set(REPEATABLE, true);

/**
 * Every deletion is repeatable too. What is gone is deleted: a 404 is its success. Where the first attempt found nothing,
 * the answer keeps that status, for a caller to whom it matters who deleted.
 */
@Injectable()
export class LostAnswerInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const isDeletion = request.method === 'DELETE';
    if (!isDeletion && !request.context.get(REPEATABLE)) return next.handle(request);
    const send = (whenGone: number) =>
      next
        .handle(request)
        .pipe(
          catchError((failure: { status?: number }) =>
            isDeletion && failure.status === 404
              ? of(new HttpResponse({ status: whenGone, url: request.url }))
              : throwError(() => failure),
          ),
        );
    return send(404).pipe(whenLost(() => send(204)));
  }
}
