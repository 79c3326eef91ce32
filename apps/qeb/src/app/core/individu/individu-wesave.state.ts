/*
 * Fetches the amount held at the partner and the token that opens its service. The amount is kept
 * in the state for the selector, while the token is only passed on in its success action. Failures
 * are not caught here, so they reach whoever dispatched the request.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { IndividuWesaveService } from '@zuv/services';
import { mergeMap, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import {
  IndividuWesaveAmountRequest,
  IndividuWesaveAmountSuccess,
  IndividuWesaveCreateAccessEvent,
  IndividuWesaveTokenRequest,
  IndividuWesaveTokenSuccess,
} from './individu-wesave.action';

interface IndividuWesaveModel {
  /** 0 until it is loaded. */
  externalAmount: number;
}

const INITIAL_STATE: IndividuWesaveModel = { externalAmount: 0 };

/** What the saver holds at the savings-aggregation partner, and his way there. */
@State<IndividuWesaveModel>({ name: 'IndividuWesaveState', defaults: INITIAL_STATE })
@Injectable()
export class IndividuWesaveState {
  private readonly wesave = inject(IndividuWesaveService);

  @Selector()
  static externalAmount({ externalAmount }: IndividuWesaveModel): number {
    return externalAmount;
  }

  @Action(IndividuWesaveTokenRequest)
  tokenRequest(ctx: StateContext<IndividuWesaveModel>) {
    // The token is never written to the state; a page that needs it has to listen for the success
    // action.
    return this.wesave
      .getSsoToken()
      .pipe(mergeMap(answer => ctx.dispatch(new IndividuWesaveTokenSuccess(answer))));
  }

  @Action(IndividuWesaveAmountRequest)
  amountRequest(ctx: StateContext<IndividuWesaveModel>) {
    // Stored before the success is announced, so listeners already find the new amount in the
    // state. A failed call leaves the former amount.
    return this.wesave.getEncour().pipe(
      tap(externalAmount => ctx.patchState({ externalAmount })),
      mergeMap(amount => ctx.dispatch(new IndividuWesaveAmountSuccess(amount))),
    );
  }

  @Action(IndividuWesaveCreateAccessEvent)
  createAccessEvent() {
    // Returned so that NGXS subscribes to it and the dispatch ends with the call; no state
    // changes.
    return this.wesave.postAccess();
  }

  @Action(GlobalReinit)
  globalReinit(ctx: StateContext<IndividuWesaveModel>): void {
    ctx.setState(INITIAL_STATE);
  }
}
