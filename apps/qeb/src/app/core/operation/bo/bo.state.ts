/*
 * Keeps the form in hand: successes are merged into it field by field, and one handler resets it
 * for both clearing actions. Until a success brings them, the bonus and its plans read as
 * undefined.
 */
import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit } from '../../app/app.action';
import { BoClearState, BoSuccess } from './bo.action';
import { type ActiveDispo, type Bo, BO_INITIAL_STATE, type BoModel } from './bo.model';

/** The bonus that the saver chooses for. */
@State<BoModel>({ name: 'BoState', defaults: BO_INITIAL_STATE })
@Injectable()
export class BoState {
  @Selector()
  static bo({ bo }: BoModel): Bo | undefined {
    return bo;
  }

  @Selector()
  static savedAmount({ bo }: BoModel): number | undefined {
    return bo?.savedAmount;
  }

  @Selector()
  static activeDispos({ activeDispos }: BoModel): ActiveDispo[] | undefined {
    return activeDispos;
  }

  @Action(BoSuccess)
  boSuccess(ctx: StateContext<BoModel>, { payload }: BoSuccess): void {
    // The merge is shallow: a new `bo` replaces the former one whole, with all four amounts.
    ctx.patchState(payload);
  }

  @Action([BoClearState, GlobalReinit])
  globalReinit(ctx: StateContext<BoModel>): void {
    // Patching would not do here: the initial state names only `pending`, so `bo` and
    // `activeDispos` would stay.
    ctx.setState(BO_INITIAL_STATE);
  }
}
