import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { Pays } from '@zuv/models';
import { mergeMap, of } from 'rxjs';
import { GlobalReinit } from '../../app/app.action';
import { GetPaysRequest, GetPaysSuccess } from './pays.action';
import { PaysService } from './pays.service';

export interface PaysModel {
  /** Absent until loaded. */
  pays?: Pays[];
}

type Context = StateContext<PaysModel>;

/** The countries that forms offer. */
@State<PaysModel>({ name: 'PaysState', defaults: {} })
@Injectable()
export class PaysState {
  private readonly service = inject(PaysService);

  @Selector()
  static pays({ pays }: PaysModel): Pays[] | undefined {
    return pays;
  }

  /** Whoever waits for the success gets it, also when the countries are held. */
  @Action(GetPaysRequest)
  getPaysRequest(ctx: Context) {
    const { pays } = ctx.getState();
    return (pays ? of(pays) : this.service.getPays()).pipe(
      mergeMap(countries => ctx.dispatch(new GetPaysSuccess(countries))),
    );
  }

  @Action(GetPaysSuccess)
  getPaysSuccess(ctx: Context, { payload }: GetPaysSuccess): void {
    ctx.patchState({ pays: payload });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState({});
  }
}
