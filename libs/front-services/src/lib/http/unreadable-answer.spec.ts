import { HttpErrorResponse, HttpRequest, HttpResponse } from '@angular/common/http';
import { firstValueFrom, of, throwError } from 'rxjs';
import { expecting, oneOf, optional, type Shape, UnreadableAnswerInterceptor } from './unreadable-answer';

const POINTS: Shape = { points: [{ montant: 'number' }] };

it.each<[string, number, unknown, Shape | undefined, number]>([
  ['GET', 200, null, undefined, 502],
  ['GET', 200, 0, undefined, 200],
  ['GET', 204, null, undefined, 204],
  ['PUT', 200, null, undefined, 200],
  ['GET', 200, null, optional(POINTS), 200],
  ['GET', 200, { points: [{ montant: 0 }], more: 1 }, POINTS, 200],
  ['GET', 200, { points: {} }, POINTS, 502],
  ['GET', 200, { points: [null] }, POINTS, 502],
  ['POST', 204, null, POINTS, 502],
  ['POST', 200, { jti: 'J' }, oneOf({ token: 'string' }, { jti: 'string' }), 200],
  ['POST', 200, 'ok', oneOf({ token: 'string' }, { jti: 'string' }), 502],
])('%s answered %i with %j, wanted as %j, counts as %i', async (method, status, body, shape, result) => {
  const request = new HttpRequest(method, '/api/x', null, { context: shape && expecting(shape) });
  const answer = new UnreadableAnswerInterceptor().intercept(request, {
    handle: () => of(new HttpResponse({ status, body })),
  });
  expect(await firstValueFrom(answer).catch((failure: unknown) => failure)).toMatchObject({ status: result });
});

const PAGE = '<html><h1>Not Found</h1></html>';

it.each<[string, 'json' | 'text', number, unknown, number]>([
  ['POST', 'json', 403, 'Forbidden', 503],
  ['POST', 'json', 403, { code: 403 }, 403],
  ['POST', 'json', 409, null, 409],
  ['POST', 'json', 413, PAGE, 413],
  ['GET', 'json', 404, PAGE, 503],
  ['GET', 'text', 404, PAGE, 404],
  ['DELETE', 'json', 404, PAGE, 503],
  ['DELETE', 'json', 404, { message: 'no route' }, 503],
  ['DELETE', 'json', 404, { code: 404 }, 404],
])('%s for %s refused %i with %j counts as %i', async (method, responseType, status, error, result) => {
  const request = new HttpRequest(method, '/api/x', null, { responseType });
  const answer = new UnreadableAnswerInterceptor().intercept(request, {
    handle: () => throwError(() => new HttpErrorResponse({ status, error })),
  });
  await expect(firstValueFrom(answer)).rejects.toMatchObject({ status: result });
});
