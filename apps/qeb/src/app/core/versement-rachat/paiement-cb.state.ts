import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit, SaverReplaced } from '../app/app.action';
import { announce } from '../store/own-answer';
import {
  CallPrestaCBJyxRequest,
  CallPrestaCBJyxSuccess,
  CallPrestaCBRequest,
  CallPrestaCBSuccess,
  EtatCbRequest,
  EtatCbSuccess,
  KeepPaiementCb,
  type PaiementCbEnCours,
} from './paiement-cb.action';
import { PrestaCbService } from './presta-cb.service';
import { VersementRachatSaisie } from './versement-rachat.action';

export interface PaiementCbModel {
  enCours?: PaiementCbEnCours;
}

type Context = StateContext<PaiementCbModel>;

/** A payment by card on its way. This slice is copied to the session storage: no account, code or file goes in. */
@State<PaiementCbModel>({ name: 'PaiementCbState', defaults: {} })
@Injectable()
export class PaiementCbState {
  private readonly service = inject(PrestaCbService);

  @Selector()
  static enCours({ enCours }: PaiementCbModel): PaiementCbEnCours | undefined {
    return enCours;
  }

  @Action(CallPrestaCBRequest)
  callPrestaCB(ctx: Context, action: CallPrestaCBRequest) {
    return announce(ctx, action, CallPrestaCBSuccess, this.service.callPrestaCB(action.payload));
  }

  @Action(CallPrestaCBJyxRequest)
  callPrestaCBJyx(ctx: Context, action: CallPrestaCBJyxRequest) {
    return announce(ctx, action, CallPrestaCBJyxSuccess, this.service.callPrestaCBJyx(action.payload));
  }

  @Action(EtatCbRequest)
  getEtat(ctx: Context, action: EtatCbRequest) {
    return announce(ctx, action, EtatCbSuccess, this.service.getEtat(action.payload));
  }

  @Action(KeepPaiementCb)
  keep(ctx: Context, { payload }: KeepPaiementCb): void {
    ctx.setState(payload ? { enCours: payload } : {});
  }

  /** Once the saver answers a step again, the entries kept are no longer his. */
  @Action([VersementRachatSaisie, GlobalReinit, SaverReplaced])
  forget(ctx: Context): void {
    ctx.setState({});
  }
}
