import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { Affiliation, RepartitionCible } from '@zuv/models';
import { mergeMap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { OperationRecorded } from '../operation/operation-recorded.action';
import {
  PanachageGetAffiliations,
  PanachageGetAffiliationsSuccess,
  PanachageSaveRepartitionCible,
} from './panachage.action';
import { PanachageService } from './panachage.service';

export interface PanachageModel {
  /** Absent until loaded. */
  affiliations?: Affiliation[];
  repartitionCible?: RepartitionCible;
}

type Context = StateContext<PanachageModel>;

/** The saver's retirement contracts that mix a managed and a free part. */
@State<PanachageModel>({ name: 'PanachageState', defaults: {} })
@Injectable()
export class PanachageState {
  private readonly service = inject(PanachageService);

  @Selector()
  static affiliations({ affiliations }: PanachageModel): Affiliation[] | undefined {
    return affiliations;
  }

  @Selector()
  static repartitionCible({ repartitionCible }: PanachageModel): RepartitionCible | undefined {
    return repartitionCible;
  }

  @Action(PanachageGetAffiliations)
  getAffiliations(ctx: Context) {
    return this.service
      .getAffiliations()
      .pipe(mergeMap(affiliations => ctx.dispatch(new PanachageGetAffiliationsSuccess(affiliations))));
  }

  @Action(PanachageGetAffiliationsSuccess)
  getAffiliationsSuccess(ctx: Context, { affiliations }: PanachageGetAffiliationsSuccess): void {
    ctx.patchState({ affiliations });
  }

  @Action(PanachageSaveRepartitionCible)
  saveRepartitionCible(ctx: Context, { payload }: PanachageSaveRepartitionCible): void {
    ctx.patchState({ repartitionCible: payload });
  }

  @Action(OperationRecorded)
  operationRecorded(ctx: Context): void {
    ctx.patchState({ affiliations: undefined });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState({});
  }
}
