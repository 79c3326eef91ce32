/*
 * Checks `Requests` against a real store with one slice: `ask`, which waits for the slice's
 * success action, and `send`, which makes the call itself and only tells the store. All listeners
 * write to one shared log, so the expectations cover the order of values, ends and failures as
 * well as their content.
 */
import { ErrorHandler, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, provideStore, State, type StateContext } from '@ngxs/store';
import { catchError, defer, EMPTY, mergeMap, type Observable, of, throwError } from 'rxjs';
import { Requests } from './requests';

class Answered {
  static readonly type = 'answered';
  constructor(readonly payload: string) {}
}

class Asked {
  static readonly type = 'asked';
  constructor(readonly payload: string) {}
}

@State({ name: 'answers' })
@Injectable()
class Answers {
  @Action(Answered)
  keep(_ctx: StateContext<object>, { payload }: Answered) {
    // Makes the store fail on an answer that the call itself has given.
    if (payload === 'spoilt') throw new Error('not to be kept');
  }

  @Action(Asked)
  answer(ctx: StateContext<object>, { payload }: Asked) {
    const call = payload === 'refused' ? throwError(() => new Error()) : of(payload);
    return call.pipe(
      mergeMap(answer => ctx.dispatch(new Answered(answer))),
      catchError(() => EMPTY),
    );
  }
}

describe('a request to the store', () => {
  let requests: Requests;
  const heard: string[] = [];
  const listen = (name: string) => ({
    // `ask` gives the success action and `send` the bare answer, so a string, which has no
    // `payload`, is logged as it is.
    next: (answer: unknown) => heard.push(`${name}: ${(answer as Answered).payload ?? answer}`),
    error: () => heard.push(`${name} failed`),
    complete: () => heard.push(`${name} ended`),
  });

  beforeEach(() => {
    // Emptied in place, since `listen` writes to this same array in each test.
    heard.length = 0;
    TestBed.configureTestingModule({ providers: [provideStore([Answers])] });
    requests = TestBed.inject(Requests);
  });

  it('ends without an answer when its refusal is recorded, and never hears that of the next attempt', () => {
    for (const attempt of ['refused', 'accepted']) {
      requests.ask(new Asked(attempt), Answered).subscribe(listen(attempt));
    }
    expect(heard).toEqual(['refused ended', 'accepted: accepted', 'accepted ended']);
  });

  it('sent by its facade leaves once, and holds whatever the store makes of the answer', async () => {
    let calls = 0;
    // `defer` counts subscriptions to the call: two listeners on 'one' and one on 'two' must still
    // make 2 calls, not 3.
    const call = (answer: Observable<string>) => defer(() => (calls++, answer));
    const failing = TestBed.inject(ErrorHandler);
    vi.spyOn(failing, 'handleError').mockReturnValue();
    const accepted = requests.send(new Asked('one'), call(of('spoilt')), Answered);
    accepted.subscribe(listen('first'));
    accepted.subscribe(listen('second'));
    requests.send(new Asked('two'), call(throwError(() => new Error())), Answered).subscribe(listen('lost'));
    expect(calls).toBe(2);
    expect(heard).toEqual(['first: spoilt', 'first ended', 'second: spoilt', 'second ended', 'lost failed']);
    // Only 'spoilt' gets here, through the slice's throw; the failed call of 'two' goes to its
    // listener instead. The report may come after the synchronous part of the test, hence the
    // wait.
    await vi.waitFor(() => expect(failing.handleError).toHaveBeenCalledOnce());
  });
});
