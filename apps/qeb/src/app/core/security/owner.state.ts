import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit, SaverReplaced } from '../app/app.action';
import { AuthLoginSuccess, CheckSessionSuccess } from './auth.action';

interface OwnerModel {
  login?: string;
}

/** Whose window this is: of the last saver who signed in, until he signs out. His session may have ended since. */
@State<OwnerModel>({ name: 'OwnerState', defaults: {} })
@Injectable()
export class OwnerState {
  @Selector()
  static login({ login }: OwnerModel): string | undefined {
    return login;
  }

  @Action([AuthLoginSuccess, CheckSessionSuccess])
  enter(ctx: StateContext<OwnerModel>, { payload: { login } }: AuthLoginSuccess) {
    const before = ctx.getState().login;
    ctx.setState({ login });
    return before && before !== login ? ctx.dispatch(new SaverReplaced()) : undefined;
  }

  @Action(GlobalReinit)
  reinit(ctx: StateContext<OwnerModel>): void {
    ctx.setState({});
  }
}
