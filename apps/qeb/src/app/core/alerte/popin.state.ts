import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit, SaverReplaced } from '../app/app.action';
import { AcquittePopin } from './alerte.action';

interface PopinModel {
  closed?: true;
}

/** The pop-in of the home page. Once closed it stays so until the sign-out, reloads included. */
@State<PopinModel>({ name: 'PopinState', defaults: {} })
@Injectable()
export class PopinState {
  @Selector()
  static mayOpen({ closed }: PopinModel): boolean {
    return !closed;
  }

  @Action(AcquittePopin)
  close(ctx: StateContext<PopinModel>): void {
    ctx.setState({ closed: true });
  }

  @Action([GlobalReinit, SaverReplaced])
  reinit(ctx: StateContext<PopinModel>): void {
    ctx.setState({});
  }
}
