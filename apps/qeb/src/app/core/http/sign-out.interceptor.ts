import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { type Observable, takeUntil } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { Logout } from '../security/auth.action';

/** What a saver has asked for and that comes after his sign-out must not reach the stores of the next one. */
@Injectable()
export class SignOutInterceptor implements HttpInterceptor {
  private readonly signedOut$ = inject(Actions).pipe(ofActionDispatched(Logout, GlobalReinit));

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer = next.handle(request);
    return request.url.includes('/api/') && request.method === 'GET'
      ? answer.pipe(takeUntil(this.signedOut$))
      : answer;
  }
}
