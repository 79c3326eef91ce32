import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit, SaverReplaced } from '../app/app.action';
import { KeepPaiementCb, type PaiementCbEnCours } from './paiement-cb.action';
import { VersementRachatSaisie } from './versement-rachat.action';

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
    if (payload.choixOperation || !ctx.getState().enCours?.status) ctx.setState({});
  }

  @Action([GlobalReinit, SaverReplaced])
  forget(ctx: Context): void {
    ctx.setState({});
  }
}
