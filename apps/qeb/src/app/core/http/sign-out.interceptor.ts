import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { type Observable, takeUntil } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { Logout } from '../security/auth.action';

/** What a saver has asked for and that comes after his sign-out must not reach the stores of the next one. */
@Injectable()
export class SignOutInterceptor implements HttpInterceptor {
  private readonly actions = inject(Actions);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const isRead = request.method === 'GET';
    const answer = next.handle(request);
    // A write, as the sign-out itself is one, has until the stores are emptied.
    const end = isRead ? [Logout, GlobalReinit] : [GlobalReinit];
    return request.url.includes('/api/')
      ? answer.pipe(takeUntil(this.actions.pipe(ofActionDispatched(...end))))
      : answer;
  }
}
