/*
 * Sends requests through the whole chain of interceptors and looks at what reaches the testing
 * backend that stands in for the network. Every test gets a new client, network and store. Where
 * the outcome depends on the configuration, the action is dispatched before the request is sent,
 * since the interceptors read the state as the request passes.
 */
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngxs/store';
import { FrontServicesModule, HttpCancelService, keepOnNavigation } from '@zuv/services';
import { AppSetBaseUrl, GlobalReinit } from '../app/app.action';
import { AppState } from '../app/app.state';
import { BackEndConfig } from '../app/back-end.config';
import { EnableCaptcha } from '../config/config.action';
import { ConfigState } from '../config/config.state';
import { HttpUtilsModule } from './http-utils.module';

describe('a request on its way to the network', () => {
  let client: HttpClient;
  let network: HttpTestingController;
  let store: Store;

  beforeEach(() => {
    sessionStorage.clear();
    // provideHttpClientTesting replaces only the last step, the network, so the interceptors of
    // the module still run.
    TestBed.configureTestingModule({
      imports: [HttpUtilsModule, FrontServicesModule.forRoot(BackEndConfig)],
      providers: [provideStore([AppState, ConfigState]), provideHttpClientTesting()],
    });
    client = TestBed.inject(HttpClient);
    network = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
  });

  /** What leaves for the network. */
  const sent = (address: string, params = {}) => {
    // A request leaves only once somebody subscribes.
    client.get(address, { params }).subscribe();
    // The url excludes the params but includes a query typed into the address, so both kinds are
    // found by the address as given. expectOne fails unless exactly one request matches.
    return network.expectOne(request => request.url === address).request;
  };

  it('escapes in its parameters whatever a server could read as something else', () => {
    const params = { 'é&': 'a+b c/d', liste: ['x,y', 'a=b'] };
    // The key 'é&' becomes %C3%A9%26, the plus %2B and the space %20. A list repeats its key for
    // each value, so the comma inside 'x,y' has to be escaped to %2C.
    expect(sent('./api/x', params).urlWithParams).toBe(
      './api/x?%C3%A9%26=a%2Bb%20c%2Fd&liste=x%2Cy&liste=a%3Db',
    );
    // A query that is part of the address is left as it stands, comma included.
    expect(sent('./api/y?nom=A,B').urlWithParams).toBe('./api/y?nom=A,B');
  });

  it('is never answered from a cache', () => {
    expect(sent('./api/x').headers.get('Cache-Control')).toContain('no-store');
  });

  it.each([
    ['./api/individu', true],
    ['https://back.example/api/individu', true],
    ['https://back.example.evil.example/image.png', false],
    ['//images.example/image.png', false],
  ])('%s gets the session: %s', (address, withCredentials) => {
    // These rows need the back end on another origin than the page. The third address begins with
    // the back end's own text and still gets no session, because whole origins are compared, not
    // beginnings.
    if (address.startsWith('https')) {
      store.dispatch(new AppSetBaseUrl('https://back.example'));
    }
    expect(sent(address).withCredentials).toBe(withCredentials);
  });

  it.each([
    ['./public/login/virtualKeyboard', false, 'true'],
    ['./api/individu', false, null],
    ['./public/virtualKeyboard', true, null],
    ['./public/virtualKeyboard', undefined, null],
  ])('%s with the captcha switch at %s says "disableCaptcha": %s', (address, shown, said) => {
    // The row with undefined dispatches nothing and so tests the state before any configuration:
    // it expects no parameter, just as true does.
    if (shown !== undefined) {
      store.dispatch(new EnableCaptcha(shown));
    }
    expect(sent(address).params.get('disableCaptcha')).toBe(said);
  });

  it.each([
    ['./api/korvex/bilan', ['application/json', 'text/plain'], 'text'],
    ['./api/korvex/telecharger', ['text/plain'], 'text'],
    ['./api/individu', null, 'json'],
  ])('%s leaves with the content types %j', (address, types, responseType) => {
    const request = sent(address);
    // getAll gives null for a header that is absent, and otherwise the values in the order they
    // were appended.
    expect(request.headers.getAll('Content-Type')).toEqual(types);
    expect(request.responseType).toBe(responseType);
  });

  it('is cut when the saver goes elsewhere, unless it writes or everybody waits for it', () => {
    const heard: string[] = [];
    const listen = (name: string) => ({
      next: () => heard.push(`${name} answered`),
      error: (error: HttpErrorResponse) => heard.push(`${name} failed ${error.status}`),
      complete: () => heard.push(`${name} ended`),
    });
    client.get('./api/read').subscribe(listen('read'));
    client.get('./api/start', { context: keepOnNavigation() }).subscribe(listen('start'));
    client.post('./api/write', {}).subscribe(listen('write'));

    // Cuts only what is pending at this moment; 'later' is sent afterwards and gets its answer.
    TestBed.inject(HttpCancelService).cancelPendingRequests();
    client.get('./api/later').subscribe(listen('later'));
    expect(network.expectOne('./api/read').cancelled).toBe(true);
    // 'read' is left out, as the testing backend refuses to answer a cancelled request. Its caller
    // hears only the completion, neither a value nor an error.
    ['start', 'write', 'later'].forEach(name => network.expectOne(`./api/${name}`).flush({}));

    expect(heard).toEqual([
      'read ended',
      ...['start', 'write', 'later'].flatMap(name => [`${name} answered`, `${name} ended`]),
    ]);
  });

  it('brings nothing of a saver once he has signed out', () => {
    ['./api/individu', './public/config'].forEach(address => client.get(address).subscribe());
    client.post('./api/rachats', {}).subscribe();
    // Signing out goes further than navigation: the pending write is cut too, and only the public
    // configuration goes on.
    store.dispatch(new GlobalReinit());
    expect(network.expectOne('./api/rachats').cancelled).toBe(true);
    expect(network.expectOne('./api/individu').cancelled).toBe(true);
    expect(network.expectOne('./public/config').cancelled).toBe(false);
  });
});
