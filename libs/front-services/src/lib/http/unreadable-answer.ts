import {
  HttpContext,
  HttpContextToken,
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, type Observable, tap, throwError } from 'rxjs';

/** What the callers of a request rely on: a type, a list of one shape, some fields of a record, or a test. */
export type Shape =
  | 'string'
  | 'number'
  | 'boolean'
  | readonly [Shape]
  | { readonly [field: string]: Shape }
  | ((value: unknown) => boolean);

const SHAPE = new HttpContextToken<Shape | undefined>(() => undefined);

/**
 * The context of a request that fails unless its answer has this shape:
 *
 *     this.http.get<Pays[]>(url, { context: expecting([{ codeIso3: 'string' }]) });
 */
export function expecting(shape: Shape, context = new HttpContext()): HttpContext {
  return context.set(SHAPE, shape);
}

/** The same shape, or nothing at all. */
export function optional(shape: Shape): Shape {
  return value => value === null || value === undefined || fits(value, shape);
}

export function oneOf(...shapes: Shape[]): Shape {
  return value => shapes.some(shape => fits(value, shape));
}

/**
 * Whether nobody knows if a request was carried out: the connection was cut, a gateway stopped waiting, or the answer
 * can't be read. A write that ends so may be recorded: who sent it looks at the state anew before it offers a retry.
 */
export function isUnanswered({ status }: { status?: number }): boolean {
  return !status || status < 400 || [408, 502, 504].includes(status);
}

function fits(value: unknown, shape: Shape): boolean {
  if (typeof shape === 'string') return typeof value === shape;
  if (typeof shape === 'function') return shape(value);
  if (Array.isArray(shape)) return Array.isArray(value) && value.every(item => fits(item, shape[0]));
  if (!value || typeof value !== 'object') return false;
  return Object.entries(shape).every(([name, field]) =>
    fits((value as Record<string, unknown>)[name], field),
  );
}

/** The refusals that screens explain, or take for an outcome: "wrong code", "cancelled already". */
const EXPLAINED = [403, 404, 406, 409, 410, 412, 422, 428, 429];

/**
 * Turns a good status with a useless body into a failed request (502), which every caller deals with already.
 * Without a shape, only a read that is answered 200 with `null` is useless: "nothing" is a 204.
 *
 * A refusal that isn't the back end's word counts as "closed" (503): a firewall knows no password, and a server that is
 * still starting has deleted nothing.
 */
@Injectable()
export class UnreadableAnswerInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request).pipe(
      tap(event => {
        if (event instanceof HttpResponse && !isReadable(event, request)) {
          throw new HttpErrorResponse({ status: 502, statusText: 'Unreadable answer', url: request.url });
        }
      }),
      catchError((failure: HttpErrorResponse) =>
        throwError(() =>
          isRefusedOnTheWay(failure, request)
            ? new HttpErrorResponse({ status: 503, statusText: 'Refused on the way', url: request.url })
            : failure,
        ),
      ),
    );
  }
}

/** Who asks for a page, a text or a file may be refused with a page. */
function isRefusedOnTheWay({ status, error }: HttpErrorResponse, request: HttpRequest<unknown>): boolean {
  if (request.method === 'DELETE' && status === 404)
    return (error as { code?: unknown } | null)?.code !== 404;
  const isText = typeof error === 'string' && /^\s*[^\s{]/.test(error);
  return isText && request.responseType === 'json' && EXPLAINED.includes(status);
}

function isReadable({ body, status }: HttpResponse<unknown>, request: HttpRequest<unknown>): boolean {
  const shape = request.context.get(SHAPE);
  if (shape) return fits(body, shape);
  return body !== null || status !== 200 || request.method !== 'GET' || request.responseType !== 'json';
}
