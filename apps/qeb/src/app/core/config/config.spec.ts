import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngxs/store';
import { FrontServicesModule } from '@zuv/services';
import { AppState } from '../app/app.state';
import { BackEndConfig } from '../app/back-end.config';
import { DeviceIdentity, PLATFORM } from '../device';
import { ErrorState } from '../error-handler/error.state';
import { ConfigError, ConfigRequest } from './config.action';
import { ConfigModule } from './config.module';
import { CONFIG_PROVIDER } from './config.provider';
import { type ConfigModel, ConfigState } from './config.state';

const config = { tcc: 'xiq', idTc: '0-XIQ1', labelTc: 'Brimora', appVersionMin: '9.0' };

describe('configuration', () => {
  const identifier = vi.fn();

  beforeEach(() => {
    sessionStorage.clear();
    identifier.mockReset().mockResolvedValue('device-1');
  });

  function setup(platform = 'web') {
    TestBed.configureTestingModule({
      imports: [ConfigModule, FrontServicesModule.forRoot(BackEndConfig)],
      providers: [
        provideStore([AppState, ConfigState, ErrorState], { developmentMode: true }),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: PLATFORM, useValue: platform },
        { provide: DeviceIdentity, useValue: { identifier } },
      ],
    });
    const store = TestBed.inject(Store);
    const network = TestBed.inject(HttpTestingController);
    /** Asks for the configuration and gives the requests that follow. */
    const ask = async (clearCache = false) => {
      store.dispatch(new ConfigRequest(clearCache));
      await Promise.resolve();
      return network.match(request => request.url === './public/config');
    };
    const error = () => store.selectSnapshot(ErrorState.getErrorByObject({ name: 'ConfigError' }));
    const pending = () => (store.snapshot() as { ConfigState: ConfigModel }).ConfigState.pending;
    return { store, ask, error, pending, facade: TestBed.inject(CONFIG_PROVIDER) };
  }

  it('is loaded once for this device, and again on demand', async () => {
    const { store, ask, facade, pending } = setup();
    store.dispatch(new ConfigRequest());
    const requests = await ask();
    expect(requests.map(({ request }) => request.urlWithParams)).toEqual([
      './public/config?uuid=device-1&platform=web',
    ]);
    requests[0]!.flush(config);
    expect(facade).toMatchObject({ configTCC: 'xiq', idTc: '0-XIQ1', deviceInfo: { uuid: 'device-1' } });
    expect(pending()).toBe(false);

    expect(await ask()).toHaveLength(0);
    expect(await ask(true)).toHaveLength(1);
    expect(identifier).toHaveBeenCalledOnce();
  });

  it('records a refusal that blocks the sign-in, and can be asked for again', async () => {
    const { ask, error, pending } = setup();
    const [request] = await ask();
    request!.flush(null, { status: 503, statusText: 'Closed' });
    expect(error()).toMatchObject({ blocking: true, status: 503, message: "Can't load config" });
    expect(pending()).toBe(false);
    expect(await ask()).toHaveLength(1);
  });

  it('fails in the same way on a device that can’t be named', async () => {
    const { ask, error, pending } = setup();
    identifier.mockRejectedValue(new Error('no storage'));
    expect(await ask()).toHaveLength(0);
    expect(error()).toMatchObject({ blocking: true, message: "Can't load config" });
    expect(pending()).toBe(false);
  });

  it('takes the failure that another store reports', () => {
    const { store, error } = setup();
    store.dispatch(new ConfigError({ error: { status: 500 } }));
    expect(error()).toMatchObject({ blocking: true, error: { status: 500 } });
  });

  it.each([
    ['ios', true],
    ['web', false],
  ])(
    'older than the back end allows, the application on %s is to be updated: %s',
    async (platform, toUpdate) => {
      const { store, ask } = setup(platform);
      (await ask())[0]!.flush(config);
      expect(store.selectSnapshot(AppState.appToUpdate)).toBe(toUpdate);
    },
  );

  it('knows whether the back end in use is on a host', () => {
    const { facade } = setup();
    expect([facade.hasHost(location.host), facade.hasHost('other.example')]).toEqual([true, false]);
  });
});
