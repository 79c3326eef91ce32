import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { OptionsPaiement } from '@zuv/models';
import { mergeMap } from 'rxjs';
import { GlobalReinit } from '../../app/app.action';
import { OptionsPaiementRequest, OptionsPaiementSuccess } from './options-paiement.action';
import { OptionsPaiementService } from './options-paiement.service';

export interface OptionsPaiementModel {
  optionsPaiement?: OptionsPaiement;
}

type Context = StateContext<OptionsPaiementModel>;

/** How the bonus that the saver chooses for may be paid out. */
@State<OptionsPaiementModel>({ name: 'OptionsPaiementState', defaults: {} })
@Injectable()
export class OptionsPaiementState {
  private readonly service = inject(OptionsPaiementService);

  @Selector()
  static optionsPaiement({ optionsPaiement }: OptionsPaiementModel): OptionsPaiement | undefined {
    return optionsPaiement;
  }

  @Action(OptionsPaiementRequest)
  optionsPaiementRequest(ctx: Context, { payload: { idEnt, parameters } }: OptionsPaiementRequest) {
    return this.service
      .getOptionsPaiement(idEnt, parameters)
      .pipe(mergeMap(options => ctx.dispatch(new OptionsPaiementSuccess(options))));
  }

  @Action(OptionsPaiementSuccess)
  optionsPaiementSuccess(ctx: Context, { payload }: OptionsPaiementSuccess): void {
    ctx.patchState({ optionsPaiement: payload });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState({});
  }
}
