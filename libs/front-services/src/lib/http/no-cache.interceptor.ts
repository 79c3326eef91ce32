import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

@Injectable()
export class NoCacheInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const headers = request.headers
      .append('Cache-Control', 'max-age=0, no-cache, no-store, must-revalidate')
      .append('Pragma', 'no-cache');
    return next.handle(request.clone({ headers }));
  }
}
