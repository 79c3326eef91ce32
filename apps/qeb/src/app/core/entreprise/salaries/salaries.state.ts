/*
 * Keeps the saver's employments in one slice, filled by two requests. `SalarieContributionRequest`
 * is content with a list already held, whereas `SalarieRequest` always fetches. Each announces its
 * own success action, and a single handler stores the answer of both.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { Salarie } from '@zuv/models';
import { mergeMap } from 'rxjs';
import { GlobalReinit } from '../../app/app.action';
import {
  SalarieContributionRequest,
  SalarieContributionSuccess,
  SalarieRequest,
  SalarieSuccess,
} from './salaries.action';
import { SalariesService } from './salaries.service';

export interface SalarieModel {
  /** Absent until loaded. */
  salarieDto?: Salarie[];
}

type Context = StateContext<SalarieModel>;

/** Where the saver works and has worked. */
@State<SalarieModel>({ name: 'SalarieState', defaults: {} })
@Injectable()
export class SalarieState {
  private readonly service = inject(SalariesService);

  @Selector()
  static salarieDto({ salarieDto }: SalarieModel): Salarie[] | undefined {
    return salarieDto;
  }

  @Action(SalarieContributionRequest)
  salarieContributionRequest(ctx: Context, { reload }: SalarieContributionRequest) {
    // An empty list counts as held, so only `reload` fetches it again. While a first load is still
    // under way nothing is held, and a second dispatch sends a request of its own.
    if (ctx.getState().salarieDto && !reload) {
      return;
    }
    return this.service
      .getSalaries()
      .pipe(mergeMap(answer => ctx.dispatch(new SalarieContributionSuccess(answer))));
  }

  @Action(SalarieRequest)
  salarieRequest(ctx: Context) {
    return this.service.getSalaries().pipe(mergeMap(answer => ctx.dispatch(new SalarieSuccess(answer))));
  }

  /**
   * One handler can serve both actions because their payloads have the same shape; a change to one
   * payload has to be made to the other.
   */
  @Action([SalarieContributionSuccess, SalarieSuccess])
  salarieSuccess(ctx: Context, { payload: { salarieDto } }: SalarieSuccess): void {
    ctx.patchState({ salarieDto });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // Removes `salarieDto` altogether, so the next contribution request loads again.
    ctx.setState({});
  }
}
