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
import { type Observable, tap } from 'rxjs';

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

/**
 * Turns a good status with a useless body into a failed request (502), which every caller deals with already.
 * Without a shape, only a read that is answered 200 with `null` is useless: "nothing" is a 204.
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
    );
  }
}

function isReadable({ body, status }: HttpResponse<unknown>, request: HttpRequest<unknown>): boolean {
  const shape = request.context.get(SHAPE);
  if (shape) return fits(body, shape);
  return body !== null || status !== 200 || request.method !== 'GET' || request.responseType !== 'json';
}
