/*
 * Holds one list of plans in an NGXS slice. The list is only ever replaced whole, by the one
 * dispatched last or by the empty initial one, so a reader gets an array at any time.
 */
import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit } from '../../app/app.action';
import { AddActiveDispo, RemoveActiveDispo } from './bo.action';
import { ACTIVEDISPO_INITIAL_STATE, type ActiveDispo, type ActiveDisposStateModel } from './bo.model';

type Context = StateContext<ActiveDisposStateModel>;

/** The plans that the saver invests a bonus in, in the order in which he fills them. */
@State<ActiveDisposStateModel>({ name: 'ActiveDispoState', defaults: ACTIVEDISPO_INITIAL_STATE })
@Injectable()
export class ActiveDisposState {
  @Selector()
  static getactiveDispos({ activeDispos }: ActiveDisposStateModel): ActiveDispo[] {
    return activeDispos;
  }

  @Action(AddActiveDispo)
  add(ctx: Context, { payload }: AddActiveDispo): void {
    // Takes the place of what was held instead of adding to it: PEG and then PERCOL leaves PERCOL
    // alone, so the payload must name each plan.
    ctx.setState({ activeDispos: payload });
  }

  @Action(RemoveActiveDispo)
  remove(ctx: Context): void {
    ctx.setState(ACTIVEDISPO_INITIAL_STATE);
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(ACTIVEDISPO_INITIAL_STATE);
  }
}
