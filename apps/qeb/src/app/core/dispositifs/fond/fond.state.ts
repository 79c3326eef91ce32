/*
 * Keeps loaded funds by identifier, and the dates of their orders by day of announcement and then
 * by fund. A fund request goes to the back end only if the fund is not stored yet, and its answer
 * passes through GetFondSuccess into the state. Dates are asked for on each request that names a
 * fund, and merged into what is there.
 */
import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import type { DateVl, PositionFonds } from '@zuv/models';
import { mergeMap, tap } from 'rxjs';
import { GlobalReinit } from '../../app/app.action';
import { Loads } from '../../store/loads';
import { GetFondRequest, GetFondSuccess, GetFondVlRequest } from './fond.action';
import { FondService } from './fond.service';

export interface FondModel {
  fonds: Record<string, PositionFonds>;
  /** By day of the announcement ("" for the next orders), then by fund. */
  fondsVl: Record<string, Record<string, DateVl>>;
}

export const FOND_INITIAL_STATE: FondModel = { fonds: {}, fondsVl: {} };

type Context = StateContext<FondModel>;

@State<FondModel>({ name: 'FondState', defaults: FOND_INITIAL_STATE })
@Injectable()
export class FondState {
  private readonly service = inject(FondService);
  private readonly loads = new Loads();

  @Selector()
  static fonds({ fonds }: FondModel): FondModel['fonds'] {
    return fonds;
  }

  @Selector()
  static fondsVl({ fondsVl }: FondModel): FondModel['fondsVl'] {
    return fondsVl;
  }

  static getFondById(id: string) {
    return createSelector(
      [FondState.fonds],
      (fonds: FondModel['fonds']): PositionFonds | undefined => fonds[id],
    );
  }

  /** One record a fund, even if its identifier is named twice. */
  static getFondsVlByIds(ids: readonly string[], dateAnnonce?: string | null) {
    // A day or fund that is not loaded adds nothing, so the result may be shorter than the list:
    // F01, F02, F01 with F01 alone loaded gives one record.
    return createSelector([FondState.fondsVl], (fondsVl: FondModel['fondsVl']): DateVl[] =>
      [...new Set(ids)].flatMap(id => fondsVl[dateAnnonce ?? '']?.[id] ?? []),
    );
  }

  @Action(GetFondRequest)
  getFondRequest(ctx: Context, { payload: id }: GetFondRequest) {
    if (ctx.getState().fonds[id]) {
      return;
    }
    // The check above sees stored funds only; joining by identifier covers a second request made
    // while the first is still under way.
    return this.loads.join(id, () =>
      this.service.getFond(id).pipe(mergeMap(fond => ctx.dispatch(new GetFondSuccess(fond)))),
    );
  }

  @Action(GetFondSuccess)
  getFondSuccess(ctx: Context, { payload }: GetFondSuccess): void {
    ctx.patchState({ fonds: { ...ctx.getState().fonds, [payload.idFonds]: payload } });
  }

  @Action(GetFondVlRequest)
  getFondVlRequest(ctx: Context, { idsFond, dateAnnonce }: GetFondVlRequest) {
    if (!idsFond.length) {
      return;
    }
    return this.service.getFondsVl(idsFond, dateAnnonce).pipe(
      tap(dates => {
        const day = dateAnnonce ?? '';
        // Read once the answer is there, not before the request, so that dates stored in the
        // meantime are kept.
        const { fondsVl } = ctx.getState();
        const loaded = Object.fromEntries(dates.map(date => [date.fondsDto.id, date]));
        // Both levels are copied: loading F01 for a day leaves F02 of that day and all other days
        // in place, and replaces an older record of F01.
        ctx.patchState({ fondsVl: { ...fondsVl, [day]: { ...fondsVl[day], ...loaded } } });
      }),
    );
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(FOND_INITIAL_STATE);
  }
}
