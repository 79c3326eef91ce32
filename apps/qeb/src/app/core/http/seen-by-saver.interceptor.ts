import {
  HttpContext,
  HttpContextToken,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { type Observable, of } from 'rxjs';
import { AuthState } from '../security/auth.state';

const SEEN_BY_SAVER = new HttpContextToken(() => false);

/** Marks a request that reports what the saver has seen or acknowledged. */
export const seenBySaver = (): HttpContext => new HttpContext().set(SEEN_BY_SAVER, true);

/** An adviser uses up nothing that is meant for the saver: his reports end here, as if the back end had taken them. */
@Injectable()
export class SeenBySaverInterceptor implements HttpInterceptor {
  private readonly store = inject(Store);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return request.context.get(SEEN_BY_SAVER) && this.store.selectSnapshot(AuthState.isAgentCloneur)
      ? of(new HttpResponse({ status: 204 }))
      : next.handle(request);
  }
}
