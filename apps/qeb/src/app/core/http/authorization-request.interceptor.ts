/*
 * Splits requests by origin: those for the back end leave as a changed copy, the others go on as
 * they came.
 */
import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { BackEndRequests } from './back-end-requests';

/** Sends the session's cookie, and the credentials of a site that stands behind a basic authentication. */
@Injectable()
export class AuthorizationRequestInterceptor implements HttpInterceptor {
  private readonly backEnd = inject(BackEndRequests);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    if (!this.backEnd.includes(request)) {
      return next.handle(request);
    }
    const { basicAuth } = environment;
    // Requests are immutable, hence the clone. Without withCredentials a browser sends no cookie
    // to another origin. When basicAuth is empty, no header is set and one given by the caller
    // stays.
    return next.handle(
      request.clone({
        withCredentials: true,
        setHeaders: basicAuth ? { Authorization: `Basic ${btoa(basicAuth)}` } : {},
      }),
    );
  }
}
