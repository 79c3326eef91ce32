import { createEnvironmentInjector, EnvironmentInjector, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  Action,
  provideStates,
  provideStore,
  State,
  type StateContext,
  Store,
  withNgxsPlugin,
} from '@ngxs/store';
import { GlobalReinit } from './app.action';
import { sessionCopy } from './session-copy.plugin';

class Fill {
  static readonly type = '[Test] Fill';
}

@State({ name: 'GlossimState', defaults: { activeLng: 'fr-FR' } })
@Injectable()
class KeptState {
  @Action(Fill)
  fill(ctx: StateContext<object>) {
    ctx.setState({ activeLng: 'en-GB' });
  }
}

@State({ name: 'SecretState', defaults: { iban: '' } })
@Injectable()
class SecretState {
  @Action(Fill)
  fill(ctx: StateContext<object>) {
    ctx.setState({ iban: 'FR76' });
  }
}

@State({ name: 'LateState', defaults: { montant: 0 } })
@Injectable()
class LateState {}

const stored = () => JSON.parse(sessionStorage.getItem('@@STATE') ?? 'null') as unknown;

function start() {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      provideStore([KeptState, SecretState], withNgxsPlugin(sessionCopy(['GlossimState', 'LateState']))),
    ],
  });
  return TestBed.inject(Store);
}

describe('the copy of the store in the session storage', () => {
  beforeEach(() => sessionStorage.clear());

  it('holds the listed slices alone, and gives them back after a reload', () => {
    start().dispatch(new Fill());
    expect(stored()).toEqual({ GlossimState: { activeLng: 'en-GB' } });
    expect(start().snapshot()).toEqual({ GlossimState: { activeLng: 'en-GB' }, SecretState: { iban: '' } });
  });

  it('keeps the slice of an area that isn’t loaded yet, until the saver leaves', () => {
    sessionStorage.setItem('@@STATE', '{"LateState":{"montant":12},"SecretState":{"iban":"FR00"}}');
    const store = start();
    store.dispatch(new Fill());
    createEnvironmentInjector([provideStates([LateState])], TestBed.inject(EnvironmentInjector));
    expect(store.snapshot()).toMatchObject({ LateState: { montant: 12 }, SecretState: { iban: 'FR76' } });

    start().dispatch(new GlobalReinit());
    expect(stored()).toEqual({ GlossimState: { activeLng: 'en-GB' } });
  });

  it('leaves a slice alone that another page has stored since', () => {
    const store = start();
    createEnvironmentInjector([provideStates([LateState])], TestBed.inject(EnvironmentInjector));
    sessionStorage.setItem('@@STATE', '{"LateState":{"montant":12}}');
    store.dispatch(new Fill());
    expect(stored()).toEqual({ GlossimState: { activeLng: 'en-GB' }, LateState: { montant: 12 } });
  });

  it('starts without it when it can’t be read', () => {
    sessionStorage.setItem('@@STATE', '{"GlossimState":');
    expect(start().snapshot()).toMatchObject({ GlossimState: { activeLng: 'fr-FR' } });
  });
});
