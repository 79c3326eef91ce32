/*
 * Runs a small store whose one slice hands its actions to `lateAnswers`, and sends it one action
 * for each outcome: the late file has a handler, has none, or doesn't load. The load functions
 * stand in for dynamic imports.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, provideStore, State, type StateContext, Store } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { LateFiles } from '../app/late-files';
import { type Handlers, lateAnswers, on } from './late-answers';

class Known {
  static readonly type = 'known';
}
class Forgotten {
  static readonly type = 'forgotten';
}
class Lost {
  static readonly type = 'lost';
}

/**
 * `Forgotten` is left out of the map on purpose: its file loads, and the lookup by class then
 * finds nothing.
 */
const handlers: Handlers<string> = new Map([on(Known, ctx => ctx.setState('answered'))]);

@State({ name: 'slice', defaults: '' })
@Injectable()
class Slice {
  private readonly later = lateAnswers<string>();

  @Action([Known, Forgotten])
  answer(ctx: StateContext<string>, action: object) {
    return this.later(ctx, action, async () => ({ handlers }));
  }

  @Action(Lost)
  ask(ctx: StateContext<string>, action: object) {
    return this.later(ctx, action, () => Promise.reject(new Error('lost file')));
  }
}

it('an action succeeds only with its late handler', async () => {
  const tellMissing = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideStore([Slice]), { provide: LateFiles, useValue: { tellMissing } }],
  });
  const store = TestBed.inject(Store);
  const send = (action: object) => firstValueFrom(store.dispatch(action));

  await send(new Known());
  expect(store.selectSnapshot(state => state.slice)).toBe('answered');
  // The error is thrown after the load has succeeded, so `tellMissing` stays silent. This check
  // must come before `Lost`, whose rejected load calls it.
  await expect(send(new Forgotten())).rejects.toThrow('forgotten');
  expect(tellMissing).not.toHaveBeenCalled();
  await expect(send(new Lost())).rejects.toThrow('lost file');
  expect(tellMissing).toHaveBeenCalledOnce();
});
