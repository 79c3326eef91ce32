import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit, SaverReplaced } from '../app/app.action';
import { browserStorage } from '../utils/browser-storage';
import { KeepPaiementCb, type PaiementCbEnCours } from './paiement-cb.action';
import { VersementRachatSaisie } from './versement-rachat.action';

/**
 * What this slice can't know. The browser's Back leads to a page that was left before: Firefox gives it its old session
 * storage, even when it loads anew.
 */
export const lasting = browserStorage('localStorage');
/** The last operation that a card has paid. */
export const PAID = 'zuv.cbPaye';
/** The last one whose card payment the saver has given up, to pay otherwise. */
export const DROPPED = 'zuv.cbAbandonne';

export interface PaiementCbModel {
  enCours?: PaiementCbEnCours;
}

type Context = StateContext<PaiementCbModel>;

/** A payment by card on its way. This slice is copied to the session storage: no account, code or file goes in. */
@State<PaiementCbModel>({ name: 'PaiementCbState', defaults: {} })
@Injectable()
export class PaiementCbState {
  @Selector()
  static enCours({ enCours }: PaiementCbModel): PaiementCbEnCours | undefined {
    return enCours;
  }

  @Action(KeepPaiementCb)
  keep(ctx: Context, { payload }: KeepPaiementCb): void {
    ctx.setState(payload ? { enCours: payload } : {});
  }

  /**
   * Once the saver answers a step again, the entries kept are no longer his. What a card has paid ends with a new goal
   * alone: whoever goes back to his amounts would pay it again.
   */
  @Action(VersementRachatSaisie)
  answered(ctx: Context, { payload }: VersementRachatSaisie): void {
    const { reference, status } = ctx.getState().enCours ?? {};
    if (reference && !status) lasting.setItem(DROPPED, reference);
    if (payload.choixOperation || !status) ctx.setState({});
  }

  @Action([GlobalReinit, SaverReplaced])
  forget(ctx: Context): void {
    ctx.setState({});
  }
}
