import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { START_PATHS } from '@zuv/models';
import { type Observable, tap } from 'rxjs';
import { CheckSessionRequest } from '../security/auth.action';
import { AuthState } from '../security/auth.state';
import { BackEndRequests } from './back-end-requests';

/**
 * Failures reach their caller as they are. A 401 can mean that the session has ended, but also that a code
 * was wrong: the session check finds out, and signs out if need be.
 */
@Injectable()
export class HttpExceptionInterceptor implements HttpInterceptor {
  private readonly store = inject(Store);
  private readonly backEnd = inject(BackEndRequests);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request).pipe(
      tap({
        error: (failure: unknown) => {
          if (failure instanceof HttpErrorResponse && failure.status === 401 && this.mayHaveEnded(request)) {
            this.store.dispatch(new CheckSessionRequest());
          }
        },
      }),
    );
  }

  private mayHaveEnded(request: HttpRequest<unknown>): boolean {
    return (
      !!this.store.selectSnapshot(AuthState.token) &&
      this.backEnd.includes(request) &&
      !request.url.endsWith(START_PATHS.session)
    );
  }
}
