import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { Affiliation, PanachagePerimetreEnum, RepartitionCible } from '@zuv/models';
import { GlobalReinit } from '../app/app.action';
import { OperationOutdated, OperationRecorded } from '../operation/operation-recorded.action';
import { withAnswer } from '../store/answers';
import * as actions from './panachage.action';

export interface PanachageModel {
  /** Absent until loaded. */
  affiliations?: Affiliation[];
  /** An operation was recorded since. A journey under way goes on with them; the next one reads them anew. */
  isOutdated?: boolean;
  choixPerimetre?: PanachagePerimetreEnum;
  repartitionCible?: RepartitionCible;
}

type Context = StateContext<PanachageModel>;

/** The saver's retirement contracts that mix a managed and a free part, and what he is entering for one of them. */
@State<PanachageModel>({ name: 'PanachageState', defaults: {} })
@Injectable()
export class PanachageState {
  @Selector()
  static affiliations({ affiliations }: PanachageModel): Affiliation[] | undefined {
    return affiliations;
  }

  @Selector()
  static isOutdated({ isOutdated }: PanachageModel): boolean {
    return !!isOutdated;
  }

  @Selector()
  static choixPerimetre({ choixPerimetre }: PanachageModel): PanachagePerimetreEnum | undefined {
    return choixPerimetre;
  }

  @Selector()
  static repartitionCible({ repartitionCible }: PanachageModel): RepartitionCible | undefined {
    return repartitionCible;
  }

  @Action(actions.PanachageGetAffiliationsSuccess)
  getAffiliationsSuccess(ctx: Context, { affiliations }: actions.PanachageGetAffiliationsSuccess): void {
    ctx.patchState({ affiliations, isOutdated: false });
  }

  @Action(actions.PanachageSavePerimetre)
  savePerimetre(ctx: Context, { choixPerimetre }: actions.PanachageSavePerimetre): void {
    ctx.setState(withAnswer(ctx.getState(), ['choixPerimetre', 'repartitionCible'], { choixPerimetre }));
  }

  @Action(actions.PanachageSaveRepartitionCible)
  saveRepartitionCible(ctx: Context, { payload }: actions.PanachageSaveRepartitionCible): void {
    ctx.patchState({ repartitionCible: payload });
  }

  @Action([OperationRecorded, OperationOutdated])
  operationRecorded(ctx: Context): void {
    ctx.patchState({ isOutdated: true });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState({});
  }
}
