/*
 * Tests that `EarlyAnswersInterceptor` answers a request from `window.earlyAnswers`, where a
 * response fetched ahead lies as a promise under its address. A good answer is used for one
 * request, with its body and headers; a refused or lost one leaves the request to the network.
 * `HttpTestingController` stands for that network, so a request it sees is one that the
 * interceptor passed on.
 */
import {
  HTTP_INTERCEPTORS,
  HttpClient,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { EarlyAnswersInterceptor } from './early-answers';

const page = window as { earlyAnswers?: Record<string, Promise<Response>> };
const ADDRESS = './public/config?uuid=1&platform=web';

describe('early answers', () => {
  let http: HttpClient;
  let network: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
        provideHttpClientTesting(),
        { provide: HTTP_INTERCEPTORS, useClass: EarlyAnswersInterceptor, multi: true },
      ],
    });
    http = TestBed.inject(HttpClient);
    network = TestBed.inject(HttpTestingController);
  });
  afterEach(() => delete page.earlyAnswers);

  // The key is the absolute address, though the request is made with the relative one. The empty
  // `catch` only marks a rejection as handled, so that the lost request doesn't fail the run; the
  // stored promise still rejects.
  const early = (answer: Promise<Response>) => {
    answer.catch(() => undefined);
    page.earlyAnswers = { [new URL(ADDRESS, document.baseURI).href]: answer };
  };

  it('serve the request that was sent with the first bytes, once', async () => {
    early(Promise.resolve(Response.json({ tcc: 'xiq' }, { headers: { 'X-secure-pwd': 'MUST_SECURE' } })));
    const answer = await firstValueFrom(http.get(ADDRESS, { observe: 'response' }));
    expect(answer.body).toEqual({ tcc: 'xiq' });
    expect(answer.headers.get('X-secure-pwd')).toBe('MUST_SECURE');

    // The same address again: the early answer has been used up, so `expectOne` must find this
    // request on the network.
    http.get(ADDRESS).subscribe();
    network.expectOne(ADDRESS);
  });

  it.each([
    ['was refused', () => Promise.resolve(new Response(null, { status: 503 }))],
    ['got lost', () => Promise.reject(new TypeError('no network'))],
  ])('leave a request that %s to be sent again', async (_what, answer) => {
    early(answer());
    const again = firstValueFrom(http.get(ADDRESS));
    // The request is passed on only after the early promise has settled, which takes a few turns.
    // `expectOne` throws until then, and `waitFor` tries again.
    await vi.waitFor(() => network.expectOne(ADDRESS).flush({ tcc: 'hux' }));
    expect(await again).toEqual({ tcc: 'hux' });
  });
});
