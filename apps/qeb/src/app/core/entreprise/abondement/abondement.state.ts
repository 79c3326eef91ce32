/*
 * Keeps the latest matching answers in one slice and serves them through selectors. A request
 * handler calls the service and returns the observable, so that NGXS counts the request as done
 * only when the answer is in the slice; `AbondementProvider` reads its snapshot on the strength of
 * that. Two handlers patch directly, while the optimisation goes through a success action that
 * others can listen to. Each dispatch asks the back end again.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { Abondement, DispositifAbondable, OptimisationVersement } from '@zuv/models';
import { mergeMap, tap } from 'rxjs';
import { GlobalReinit } from '../../app/app.action';
import {
  AbondementRequest,
  GetDispositifsAbondablesReq,
  PostOptimisationVersement,
  PostOptimisationVersementSuccess,
} from './abondement.action';
import { AbondementService } from './abondement.service';

/** Each field is about the company asked for last. */
export interface AbondementModel {
  abondement?: Abondement;
  dispositifsAbondables?: DispositifAbondable[];
  optimisationVersement?: OptimisationVersement;
}

type Context = StateContext<AbondementModel>;

/** What the company adds to the saver's payments. */
@State<AbondementModel>({ name: 'AbondementState', defaults: {} })
@Injectable()
export class AbondementState {
  private readonly service = inject(AbondementService);

  @Selector()
  static abondement({ abondement }: AbondementModel): Abondement | undefined {
    return abondement;
  }

  /** Still to be had this year. */
  @Selector()
  static abondementRestant({ abondement }: AbondementModel): number | undefined {
    // Undefined means not loaded yet, while 0 means that nothing is left; a test for truthiness
    // would mix up the two.
    return abondement?.abondementRestant;
  }

  @Selector()
  static dispositifsAbondables({
    dispositifsAbondables,
  }: AbondementModel): DispositifAbondable[] | undefined {
    return dispositifsAbondables;
  }

  @Selector()
  static optimisationVersement({
    optimisationVersement,
  }: AbondementModel): OptimisationVersement | undefined {
    return optimisationVersement;
  }

  @Action(AbondementRequest)
  abondementRequest(ctx: Context, { payload: idEnt }: AbondementRequest) {
    // `patchState` replaces this one field and leaves the others. Until the answer arrives, the
    // field still holds the previous one, which may be about another company.
    return this.service.getAbondement(idEnt).pipe(tap(abondement => ctx.patchState({ abondement })));
  }

  @Action(GetDispositifsAbondablesReq)
  getDispositifsAbondablesReq(ctx: Context, { payload: idEnt }: GetDispositifsAbondablesReq) {
    return this.service
      .getDispositifsAbondables(idEnt)
      .pipe(tap(dispositifsAbondables => ctx.patchState({ dispositifsAbondables })));
  }

  @Action(PostOptimisationVersement)
  postOptimisationVersement(ctx: Context, { payload }: PostOptimisationVersement) {
    // `mergeMap` waits for the inner dispatch, so the request completes after
    // `postOptimisationVersementSuccess` has patched the slice. With a bare `tap` it could
    // complete without regard to how that dispatch ended.
    return this.service
      .postOptimisation(payload.idEnt, payload.idOpeInd, payload.parameters)
      .pipe(mergeMap(answer => ctx.dispatch(new PostOptimisationVersementSuccess(answer))));
  }

  @Action(PostOptimisationVersementSuccess)
  postOptimisationVersementSuccess(ctx: Context, { payload }: PostOptimisationVersementSuccess): void {
    ctx.patchState({ optimisationVersement: payload });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // `setState` replaces the whole slice; `patchState({})` would keep all the old answers.
    ctx.setState({});
  }
}
