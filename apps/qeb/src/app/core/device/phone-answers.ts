import { HttpErrorResponse, type HttpInterceptor, HttpResponse } from '@angular/common/http';
import { catchError, map, throwError } from 'rxjs';

/** Capacitor sends every write itself, and takes the quotes off an answer that is a bare JSON text. */
export const phoneAnswers: HttpInterceptor = {
  intercept(request, next) {
    if (request.method === 'GET' || request.responseType !== 'json') return next.handle(request);
    return next.handle(request.clone({ responseType: 'text' })).pipe(
      map(event => (event instanceof HttpResponse ? event.clone({ body: asItWasMeant(event.body) }) : event)),
      catchError(({ headers, status, statusText, url, error }: HttpErrorResponse) =>
        throwError(
          () => new HttpErrorResponse({ headers, status, statusText, url: url!, error: asItWasMeant(error) }),
        ),
      ),
    );
  },
};

/** Android leaves the escapes inside a text, iOS has read them. No write is answered a number: digits are a text. */
function asItWasMeant(answer: unknown): unknown {
  if (typeof answer !== 'string') return answer;
  for (const json of [answer || 'null', `"${answer}"`]) {
    try {
      const value: unknown = JSON.parse(json);
      if (typeof value !== 'number') return value;
    } catch {
      // the next reading
    }
  }
  return answer;
}
