import {
  type HttpEvent,
  type HttpHandler,
  HttpHeaders,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, from, type Observable } from 'rxjs';

/** What index.html asked for with the page's first bytes, by address. */
type EarlyAnswers = Record<string, Promise<Response> | undefined>;

const absolute = (address: string) => new URL(address, document.baseURI).href;

/** The answer to a request that is already on its way. It serves once. */
export function takeEarlyAnswer(address: string): Promise<Response> | undefined {
  const answers = (globalThis as { earlyAnswers?: EarlyAnswers }).earlyAnswers;
  const name = absolute(address);
  const answer = answers?.[name];
  if (answers && answer) {
    delete answers[name];
  }
  return answer;
}

async function asResponse(answer: Promise<Response>, responseType: string): Promise<HttpEvent<unknown>> {
  const response = await answer;
  if (!response.ok) {
    throw new Error(`status ${response.status}`);
  }
  const { status, statusText, url } = response;
  const body: unknown = responseType === 'json' ? await response.json() : await response.text();
  return new HttpResponse({ body, status, statusText, url, headers: new HttpHeaders(response.headers) });
}

/** Stands last in the chain, where addresses are complete. What failed early is simply asked again. */
@Injectable()
export class EarlyAnswersInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer = request.method === 'GET' ? takeEarlyAnswer(request.urlWithParams) : undefined;
    return answer
      ? from(asResponse(answer, request.responseType)).pipe(catchError(() => next.handle(request)))
      : next.handle(request);
  }
}
