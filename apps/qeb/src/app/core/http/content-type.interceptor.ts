/*
 * Rewrites the requests whose address contains 'api/korvex' and passes the others on untouched.
 */
import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

/** The partner of the retirement assessment wants both content types, and answers in text. */
@Injectable()
export class ContentTypeInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    if (!request.url.includes('api/korvex')) {
      return next.handle(request);
    }
    const isUpload = request.url.includes('telecharger');
    // Appending keeps earlier values: an ordinary request ends up with application/json, then
    // text/plain, while one for 'telecharger' gets text/plain alone. The text answer goes back as
    // a string, not as parsed JSON.
    const headers = isUpload ? request.headers : request.headers.append('Content-Type', 'application/json');
    return next.handle(
      request.clone({ responseType: 'text', headers: headers.append('Content-Type', 'text/plain') }),
    );
  }
}
