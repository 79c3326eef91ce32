import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Observable, takeUntil } from 'rxjs';
import { HttpCancelService, KEEP_ON_NAVIGATION } from './http-cancel.service';

/**
 * Cuts the reads of a page that the saver has left: they end without an answer and without a failure.
 * Writes always end, since a payment that is cut half-way reports neither success nor failure.
 */
@Injectable()
export class HttpCancelInterceptor implements HttpInterceptor {
  private readonly cancel = inject(HttpCancelService);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer = next.handle(request);
    return request.method === 'GET' && !request.context.get(KEEP_ON_NAVIGATION)
      ? answer.pipe(takeUntil(this.cancel.onCancelPendingRequests()))
      : answer;
  }
}
