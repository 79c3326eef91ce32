import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, provideStore, State, type StateContext } from '@ngxs/store';
import { catchError, EMPTY, mergeMap, of, throwError } from 'rxjs';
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
  it('ends without an answer when it fails, and never hears that of the next attempt', () => {
    TestBed.configureTestingModule({ providers: [provideStore([Answers])] });
    const requests = TestBed.inject(Requests);
    const heard: string[] = [];
    for (const attempt of ['refused', 'accepted']) {
      requests.ask(new Asked(attempt), Answered).subscribe({
        next: ({ payload }) => heard.push(`${attempt}: ${payload}`),
        complete: () => heard.push(`${attempt} ended`),
      });
    }
    expect(heard).toEqual(['refused ended', 'accepted: accepted', 'accepted ended']);
  });
});
